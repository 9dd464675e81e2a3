/*
 * Puts a page of a quest on the HUD as a card with a row for each task, and takes it away again.
 * ShowBox builds the card, locks the character and, if asked, starts the fading in of the last
 * tick. Update drives the rows and notices when that fade is over, which frees the buttons and
 * calls the callback. Exit undoes what ShowBox did. Whether the box shows is decided by m_pCard
 * alone, so the card must be set and cleared together with the rest.
 */
#include "goals/quest/screens/QuestBox.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/UIButton.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/screens/QuestBoxTask.h"
#include "goals/quest/screens/QuestCard.h"
#include "goals/quest/screens/QuestMenu.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"

static constexpr double kfQuestBoxHeight = 563, kfQuestBoxVolume = 0.15;

QuestBox::QuestBox() = default;
QuestBox::~QuestBox() = default;

void QuestBox::ShowBox(QuestData* pPage, int iIconType, int iOwnerID, const QuestBoxOptions& options)
{
	if (IsShowing())
		return;
	m_pActiveQuest = pPage;
	BuildCard();
	HudManager::Instance()->addChild(m_pCard);
	if (iIconType == QuestIcon::kiIconTypeGhost)
		m_pCard->ShowGhost(Ghost::kiEmotionSmile, 98);
	else
		m_pCard->AddPortrait(iOwnerID, -20, 130);
	SoundManager::PlaySound("PopUpOpen.mp3", kfQuestBoxVolume);
	LockCharacter(true);
	if (options.bAnimateCompletion)
		BeginCompleteAnimation();
}

void QuestBox::BuildCard()
{
	m_pCard = New<QuestCard>(kfQuestBoxHeight);
	// At index 0 the darkness lies beneath all else on the card.
	m_pCard->addChildAt(QuestCard::CreateDarkness(), 0);
	m_pCard->Add(
		DialogBase::CreateCardText(m_pActiveQuest->m_sQuestTitle, 30, {76, 28, 560, 50}, "center", 20));
	m_pCard->Put(New<Grid9Sprite>("hud", "lightBrownFrame_Grid9", 510, 285, 31, 31), 150, 190);
	m_pCard->AddSpeech(m_pActiveQuest->m_sQuestText, 80, 80);
	// The task's ID sets the height of its row: task 0 stands at 204, task 2 at 204 + 180 = 384.
	for (QuestTask* pTask : m_pActiveQuest->GetTasks())
		m_pCard->Add(m_pBoxTasks.emplace_back(New<QuestBoxTask>(pTask, 165, 204 + 90 * pTask->m_iTaskID)));

	auto ok = New<UITextButton>(Bind(this, &QuestBox::Exit), UITextButton::kiButtonColourYellow,
								UITextButton::kiButtonTypeOK);
	m_OKButton = m_pCard->Put(ok, std::round((QuestCard::kfWidth - ok->width()) / 2), 480);
	constexpr const char* ksCross = "hud/CloseButton.png";
	m_ExitButton =
		m_pCard->Put(New<UIButton>(Bind(this, &QuestBox::Exit), ksCross, ksCross, ksCross), 644, 6);
}

void QuestBox::ShowBoxForQuestCompletion(QuestGroup* pGroup, GroupCallback onAnimated)
{
	// Tells Exit to dismiss the celebration's popup as well, which a box opened through ShowBox
	// alone must not do.
	m_bShowingQuestComplete = true;
	m_pQuestGroup = pGroup;
	m_pCompleteAnimationCallback = std::move(onAnimated);
	ShowBox(pGroup->GetCurrentQuest(), pGroup->m_iIconType, pGroup->m_iOwnerID);
}

void QuestBox::BeginCompleteAnimation()
{
	// There are three ways on. A task that was done by play gets its fade, and the end waits for
	// Update. A skipped one closes the box at once, and without a task there is nothing to wait
	// for; both of these go straight to the end.
	const QuestTask* pLast = m_pActiveQuest->GetTask(m_pActiveQuest->indexOfCompleteQuestTask());
	if (pLast && !pLast->isSkipped()) {
		// Rows are looked up by task ID, so the page's tasks must be listed in the order of their
		// IDs, starting from 0.
		m_pFinishingRow = m_pBoxTasks[pLast->m_iTaskID];
		m_pFinishingRow->SetPerformFinishedAnimation();
		return SetClosable(false);
	}
	if (pLast)
		Exit(); // the player has just seen it ticked
	EndCompleteAnimation();
}

void QuestBox::EndCompleteAnimation()
{
	m_pFinishingRow = nullptr;
	// After the Exit for a skipped task the card is gone, and its buttons must not be touched.
	if (IsShowing())
		SetClosable(true);
	// The call goes through a copy, so the callback may replace the member while it is running.
	if (GroupCallback callback = m_pCompleteAnimationCallback)
		callback(m_pQuestGroup);
}

void QuestBox::SetClosable(bool bClosable)
{
	// This holds back the two buttons only; a call of Exit from elsewhere still closes the box.
	m_OKButton->SetIsGreyed(!bClosable);
	m_ExitButton->setVisible(bClosable);
}

void QuestBox::Update(double fSeconds)
{
	for (QuestBoxTask* pRow : m_pBoxTasks)
		pRow->Update(fSeconds);
	// Stands after the loop because the callback may close the box, and Exit clears the rows that
	// the loop walks through.
	if (m_pFinishingRow && m_pFinishingRow->IsFinished())
		EndCompleteAnimation();
}

void QuestBox::Exit()
{
	// The ghost and the lock are released even when no box shows.
	Ghost::Instance()->HideGhost();
	LockCharacter(false);
	if (!IsShowing())
		return;
	SoundManager::PlaySound("PopUpClose.mp3", kfQuestBoxVolume);
	// From here on IsShowing is false, so a second Exit during the calls below returns early. The
	// local reference keeps the card until it is disposed of.
	const Ref<QuestCard> card = std::exchange(m_pCard, nullptr);
	// Must come before the rows are cleared, as they are what remembers a skip.
	if (std::ranges::any_of(m_pBoxTasks, &QuestBoxTask::DidSkipHappen))
		UpdateQuestMenu();
	if (std::exchange(m_bShowingQuestComplete, false))
		PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_QUEST_COMPLETE);
	m_pFinishingRow = nullptr;
	m_pBoxTasks.clear();
	card->dispose();
}

// The list beneath counts the skipped task, or makes way for the celebration.
void QuestBox::UpdateQuestMenu() const
{
	if (!GameMain::Instance()->QuestMenuShowing())
		return;
	// Skipped tasks count as done here if IsDone says so, and one open task is enough to keep the
	// list on the screen.
	if (std::ranges::all_of(m_pActiveQuest->GetTasks(), &QuestTask::IsDone))
		GetMenu<QuestMenu>()->Hide();
	else
		GetMenu<QuestMenu>()->Refresh();
}
