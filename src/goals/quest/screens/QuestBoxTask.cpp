/*
 * Shows one task of a quest page as a row with icon, text, count, tick and buttons, and lets the
 * player skip it for jewels or ask friends for items. The row is a small state machine: Enter sets
 * the state and redraws everything from it, and the buttons and Update do little more than choose
 * the next state. Skipping takes two presses, by way of ConfirmingSkip. A task that is completed
 * while the box is open is noticed by Update, which polls it.
 */
#include "goals/quest/screens/QuestBoxTask.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/SharedQuestItem.h"
#include "engine/sprite/SSSprite.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/screens/QuestMenu.h"
#include "goals/quest/screens/TaskButton.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/display/Stage.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/menu/social/FriendsGridMenu.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/browser/TilePicture.h"

static constexpr double kfTaskButtonX = 344, kfUpperButtonY = 3, kfOnlyButtonY = 20, kfLowerButtonY = 38;

QuestBoxTask::QuestBoxTask(QuestTask* pTask, double x, double y)
	: TaskBox(TASK_BOX_TYPE_2_PART), m_pTask(pTask)
{
	setPosition(x, y);
	// A fee of 0 turns skipping off: the button is grey during the tutorial. A finished task needs
	// no new fee, since its buttons are hidden.
	if (Tutorial::Instance()->Running())
		pTask->m_iSkipFee = 0;
	else if (!pTask->IsDone())
		pTask->CalculateQuestSkipFee();

	AddIcon();
	addChild(m_TaskText = DialogBase::CreateCardText(GetText(), 16, {80, 3, 246, 70}, "left", 10));
	// The count stands below the icon at 47, or at 25 when there is none.
	addChild(m_ProgressText =
				 DialogBase::CreateCardText("", 15, {2, pTask->GetIconPath().empty() ? 25.0 : 47.0, 80, 26}));
	addChild(m_pCompleteIcon = New<SSSprite>("hud", "Tick_1"));
	m_pCompleteIcon->setPosition(374, 6);
	AddButtons();
	// Comes last, because Enter touches the text, the count, the tick and the buttons made above.
	Enter(pTask->IsDone() ? State::Finished : State::Open);
}

QuestBoxTask::~QuestBoxTask() = default;

void QuestBoxTask::AddIcon()
{
	constexpr double kfSize = 46;
	const std::string sPath = m_pTask->GetIconPath();
	// m_pIcon then stays null, which Enter checks for.
	if (sPath.empty())
		return;
	auto icon = New<TilePicture>(sPath, TilePictureOptions{.fWidth = kfSize, .fHeight = kfSize});
	icon->setX(19);
	addChild(m_pIcon = icon);
	icon->Load();
}

void QuestBoxTask::AddButtons()
{
	addChild(m_pButtons = New<Sprite>());
	auto add = [this](const char* sPlate, const char* sLabel, ClickCallback onClick) {
		auto button = New<TaskButton>(sPlate, sLabel, std::move(onClick));
		// All of them start in the upper place. Ask Friends and Cancel share it, as Enter never
		// shows both, and Skip is moved by Enter.
		button->setPosition(kfTaskButtonX, kfUpperButtonY);
		m_pButtons->addChild(button);
		return button;
	};
	// Other kinds of task leave m_AskButton null, so it is tested before each use.
	if (m_pTask->m_iTaskType == QuestTask::kiQuestTaskTypeRequest)
		m_AskButton = add(TaskButton::ksGreen, "Ask Friends", Bind(this, &QuestBoxTask::AskFriends));
	m_CancelButton = add(TaskButton::ksRed, "Cancel", Bind(this, &QuestBoxTask::Enter, State::Open));
	m_SkipButton = add(TaskButton::ksGreen, "", Bind(this, &QuestBoxTask::Skip));
	m_SkipButton->SetIsGreyed(m_pTask->m_iSkipFee <= 0);

	constexpr const char* ksHelp = "HelpButton_1";
	auto help = New<UIButton>(Bind(this, &QuestBoxTask::Help), ksHelp, ksHelp, ksHelp);
	help->setScale(0.6);
	help->setPosition(471, 16);
	help->SetIsGreyed(m_pTask->m_sHelpTextString.empty());
	m_pButtons->addChild(help);
}

// All that the row shows follows from its state.
void QuestBoxTask::Enter(State eState)
{
	// The state has to be set first, since GetText reads it.
	m_eState = eState;
	const bool bConfirming = eState == State::ConfirmingSkip;
	m_TaskText->SetText(GetText());
	m_TaskText->SetTextSize(16);
	m_TaskText->GetTextField()->setVAlign(display::VAlign::Centre);
	m_ProgressText->SetText(GetProgress());
	if (m_pIcon)
		m_pIcon->setY(GetProgress().empty() ? 13 : 5); // or the count stands below it

	m_pCompleteIcon->setVisible(eState == State::Finishing || eState == State::Finished);
	// The fade starts from nothing; Update raises it.
	m_pCompleteIcon->setAlpha(eState == State::Finishing ? 0 : 1);
	m_pButtons->setVisible(eState != State::Finished);
	// While the tick fades in, the buttons are still seen fading out but can't be pressed.
	m_pButtons->setTouchable(eState != State::Finishing);
	m_CancelButton->setVisible(bConfirming);
	if (m_AskButton)
		m_AskButton->setVisible(!bConfirming);
	// With Ask Friends or Cancel above it at 3, Skip goes down to 38; alone it stands at 20.
	m_SkipButton->setY(m_AskButton || bConfirming ? kfLowerButtonY : kfOnlyButtonY);
	if (const int iFee = m_pTask->m_iSkipFee; bConfirming || iFee <= 0)
		m_SkipButton->SetLabel(bConfirming ? "Confirm" : "Skip"); // grey when there is no price
	else
		m_SkipButton->SetSkipLabel(iFee);
}

std::string QuestBoxTask::GetText() const
{
	const int iFee = m_pTask->m_iSkipFee;
	if (m_eState == State::ConfirmingSkip)
		return "Are you sure you wish to skip this task? It will cost you " + std::to_string(iFee) +
			   (iFee > 1 ? " quill jewels." : " quill jewel.");
	return m_eState == State::ShowingHelp ? m_pTask->GetHelpText() : m_pTask->GetText();
}

std::string QuestBoxTask::GetProgress() const
{
	const int iTarget = m_pTask->m_iTargetVariable;
	if (m_pTask->isSkipped())
		return "Skipped";
	if (m_pTask->m_bCounterDisabled || iTarget <= 0)
		return "";
	// A completed task shows the full count whatever its counter says: with a target of 5 and a
	// counter of 3 it reads "5/5". For an open one the counter is held within 0 and the target, so
	// 7 reads "5/5" too.
	const int iDone = m_pTask->m_bComplete ? iTarget : std::clamp(m_pTask->m_iCurrentCounter, 0, iTarget);
	return std::to_string(iDone) + "/" + std::to_string(iTarget);
}

void QuestBoxTask::SetPerformFinishedAnimation() { Enter(State::Finishing); }

void QuestBoxTask::Update(double fSeconds)
{
	constexpr double kfFadeSeconds = 2;
	// Tested before IsDone, because a finishing task is done already and the next branch would cut
	// the fade short.
	if (m_eState == State::Finishing) {
		// A frame of 0.1 seconds adds 0.05, so the fade takes two seconds. The cap at exactly 1.0
		// is what makes the comparison with 1 below reliable.
		const double fShown = std::min(m_pCompleteIcon->alpha() + fSeconds / kfFadeSeconds, 1.0);
		m_pCompleteIcon->setAlpha(fShown);
		m_pButtons->setAlpha(1 - fShown);
		if (fShown == 1)
			Enter(State::Finished);
	} else if (!IsFinished() && m_pTask->IsDone())
		Enter(State::Finished);
	else if (std::string sProgress = GetProgress(); sProgress != m_ProgressText->text())
		m_ProgressText->SetText(sProgress);
}

// ---- The buttons

void QuestBoxTask::Help() { Enter(m_eState == State::ShowingHelp ? State::Open : State::ShowingHelp); }

// For what the ghost has to say, or the shop to sell.
static void CloseQuestScreens()
{
	GetMenu<QuestMenu>()->closeCallback();
	Quests().closeQuestBox();
}

void QuestBoxTask::Skip()
{
	// The price is read anew at each press. FinishSkipped is handed over as the delivery, so the
	// row is finished by the purchase and not by this method.
	const Purchase skip{.price = ShopPrice::Jewels(m_pTask->m_iSkipFee),
						.sReason = "Purchase Quest Task Skip",
						.bInSecondHome = true,
						.deliver = Bind(this, &QuestBoxTask::FinishSkipped)};
	// Remembered before the purchase, because FinishSkipped changes the state. Read afterwards, it
	// would no longer be ConfirmingSkip, and the row would ask for confirmation again.
	const bool bSure = m_eState == State::ConfirmingSkip;
	// The first press only asks whether the price can be paid; the second one pays. If either
	// fails, the quest screens close.
	if (bSure ? !skip.Complete() : !skip.Affordable())
		CloseQuestScreens();
	else if (!bSure) {
		stage()->dropTapsUntilRest(); // a double tap is no "yes, I am sure"
		Enter(State::ConfirmingSkip);
	}
}

bool QuestBoxTask::FinishSkipped()
{
	// QuestBox::Exit reads this to bring the list of quests up to date.
	m_bSkipHappened = true;
	// Has to come before Enter, which writes the task's new progress into the row.
	m_pTask->Skip();
	Enter(State::Finished);
	Quests().UpdateQuestSaveList();
	return true;
}

void QuestBoxTask::AskFriends()
{
	FriendsGridMenu* pGrid = FriendsGridMenu::OpenForNeighbours(CloseQuestScreens);
	// Without a grid there is nothing to set up, and the row stays as it is.
	if (!pGrid)
		return;
	const SharedQuestItem& item = *Inventory::Instance()->GetSharedQuestItem(m_pTask->m_iTargetItem);
	// The target is the number wanted, so 1 takes the singular name and 2 or more the plural.
	pGrid->SetItemRequestMode(m_pTask->m_iTargetVariable > 1 ? item.itemNamePlural : item.itemName,
							  m_pTask->m_iTargetItem);
}
