/*
 * Lays out a challenge's stamp book on a 740 by 517 board and runs the stamp ceremonies on it.
 * Setup must come first, because it makes the exit button, the panels and the host that the later
 * steps use. A ceremony hides the exit button while the stamp falls; when it lands, StampLanded
 * notes the prize in m_ePrizeOnExit and shows the button again. Exit then reads that note to
 * choose between closing the page and opening a prize card.
 */
#include "goals/challenge/screens/SeasonalChallengeMenu.h"

#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/SpeechBubble.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UISpriteButton.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/challenge/SeasonalChallenge.h"
#include "goals/challenge/screens/ChallengePicture.h"
#include "goals/challenge/screens/SeasonalChallengeAwardMenu.h"
#include "goals/challenge/screens/SeasonalChallengeAwardPrizeMenu.h"
#include "goals/challenge/screens/SeasonalChallengePanel.h"
#include "platform/base/Members.h"
#include "screens/dialogs/DialogBase.h"

SeasonalChallengeMenu::SeasonalChallengeMenu() : BaseMenu(ksName) {}
SeasonalChallengeMenu::~SeasonalChallengeMenu() = default;

void SeasonalChallengeMenu::Setup(SeasonalChallenge* pChallenge, const ChallengePageOptions& options)
{
	// AddPanels, AddCurrentTask and Exit all read this pointer, so it is set before anything is
	// built.
	m_Challenge = pChallenge;
	// Rounding keeps the page on whole pixels when the margin is odd.
	setPosition(std::round((QMR::kiScreenWidth - BACKGROUND_WIDTH) / 2),
				std::round((QMR::kiScreenHeight - BACKGROUND_HEIGHT) / 2));
	AddBlackBackground();
	Put(New<Sprite>(), 0, 0)->LoadSprite("hud/challenge/STAMP_BOOK.png");
	m_pExitButton = Put(New<UISpriteButton>(Bind(this, &SeasonalChallengeMenu::Exit), "hud", "CloseButton",
											UISpriteButtonOptions{.bShadow = false}),
						BACKGROUND_WIDTH - 50, -14);
	AddPanels(options.bCeremony);
	if (!pChallenge->IsDecided())
		AddCurrentTask();
	if (!pChallenge->CurrentTaskComplete())
		LetHostSay(TextOf(pChallenge->GetChallengeObject(), "CharacterText"));
}

bool SeasonalChallengeMenu::Shows(const SeasonalChallenge* pChallenge) const
{
	// After Destroy the pointer is null, so a closed page matches no real challenge.
	return m_Challenge.get() == pChallenge;
}

void SeasonalChallengeMenu::AddPanels(bool bCeremony)
{
	// Six slots make a column, 350 apart, with rows 72 apart. Slot 7 is column 1, row 1, so it
	// lands at 50 + 350 = 400 and 44 + 72 = 116.
	auto PutInSlot = [this](const Ref<SeasonalChallengePanel>& panel, int iSlot) {
		return Put(panel, 50 + iSlot / 6 * 350, 44 + iSlot % 6 * 72);
	};
	for (int i = 0; i < m_Challenge->GetNumTasks(); ++i) {
		SeasonalChallengePanel* pPanel = PutInSlot(New<SeasonalChallengePanel>(*m_Challenge, i), i);
		// Task indices start at 0 and the active number at 1, so index 2 is week 3. The week in
		// ceremony gets its stamp from the animation alone; ShowStamp as well would put two stamps
		// in the box.
		if (bCeremony && i + 1 == m_Challenge->GetActiveTaskNumber())
			Stamp(pPanel, Prize::Gift);
		else if (m_Challenge->IsTaskComplete(i))
			pPanel->ShowStamp();
	}
	// The summary's slot comes from the longest challenge, not this one's length, so it stays in
	// the same place when there are fewer weeks.
	m_finalChallengePanel =
		PutInSlot(New<SeasonalChallengePanel>(*m_Challenge), SeasonalChallenge::kiMostWeeks);
}

static std::string CurrentTaskText(const SeasonalChallenge& challenge)
{
	const std::string sLeft = challenge.GetActiveTaskTimeLeft();
	if (challenge.CurrentTaskAwarded())
		return "You've already earned a stamp this week! Well done! Your next challenge starts in " + sLeft +
			   ".";
	return "Week " + std::to_string(challenge.GetActiveTaskNumber()) + " Challenge: You have " + sLeft +
		   " left to complete the current challenge. You have harvested " +
		   std::to_string(challenge.GetActiveTaskXPGained()) + " / " +
		   std::to_string(challenge.GetActiveTaskXPTarget()) + " XP so far.";
}

void SeasonalChallengeMenu::AddCurrentTask()
{
	// This is 491, so the 80 high box hangs over the lower edge of the 517 high board.
	constexpr double kfTop = BACKGROUND_HEIGHT - 26;
	Put(New<RoundedBox>(720, 80, 18, 0xF6DDB0, 3, TextLook::kuiOutline), 10, kfTop);
	AddText(CurrentTaskText(*m_Challenge), 22, {26, kfTop + 8, 690, 66}, "left");
}

void SeasonalChallengeMenu::LetHostSay(const std::string& sLine)
{
	// The host and his bubble are one sprite, so disposing of it removes the old line before the
	// new one is drawn in the same place.
	if (Ref<Sprite> before = m_pHost.Lock())
		before->dispose();
	m_pHost = Put(New<Sprite>(), 0, -56);
	m_pHost->setTouchable(false);

	auto bubble = New<SpeechBubble>(SPEECH_BUBBLE_TYPE_CHALLENGE);
	bubble->setScale(0.75);
	bubble->setX(60);
	auto head = New<ChallengePicture>(ksHostPicture, 124);
	head->setPosition(-2, 66);
	m_pHost->addChild(bubble);
	m_pHost->addChild(head);
	Ref<TextObject> line = DialogBase::CreateCardText(sLine, 18, {120, 6, 520, 70}, "center", 12);
	line->GetTextField()->setVAlign(display::VAlign::Centre);
	m_pHost->addChild(line);
}

// ---- Ceremonies

void SeasonalChallengeMenu::Stamp(SeasonalChallengePanel* pPanel, Prize ePrize)
{
	// Leaving by the button before the stamp lands would find no prize noted, and the page would
	// close without its card.
	m_pExitButton->setVisible(false);
	pPanel->StartCeremony(Bind(this, &SeasonalChallengeMenu::StampLanded, ePrize));
}

void SeasonalChallengeMenu::StampLanded(Prize ePrize)
{
	// The landing is reported only when the animation ends, and the page may have closed by then.
	if (!IsOpen())
		return;
	m_ePrizeOnExit = ePrize;
	m_pExitButton->setVisible(true);
}

void SeasonalChallengeMenu::RunClosingCeremony()
{
	// The flag stays set until Destroy, so a repeated call neither stamps twice nor ends the
	// challenge twice.
	if (std::exchange(m_bClosing, true))
		return;
	// A won challenge isn't ended here, as Exit still hands it to the prize card.
	if (m_Challenge->CompletedChallenge()) {
		Stamp(m_finalChallengePanel, Prize::Grand);
		LetHostSay("You’ve done it! You’ve won my GRAND PRIZE!");
		SeasonalChallenge::Log("Grand Prize Awarded");
		return;
	}
	LetHostSay(
		"My summer challenge is over now, but look out for more challenges soon. I hope you win the grand "
		"prize next time!");
	m_Challenge->EndChallenge();
	SeasonalChallenge::Log("Challenge Failed");
}

void SeasonalChallengeMenu::Exit()
{
	// Taking the prize out as it is read means that the next Exit, once the card is gone, simply
	// closes the page.
	const Prize ePrize = std::exchange(m_ePrizeOnExit, Prize::None);
	if (ePrize == Prize::None || !m_Challenge)
		return Close();
	ChallengePrizeCard* pCard = GetMenu<SeasonalChallengeAwardMenu>();
	if (ePrize == Prize::Grand)
		pCard = GetMenu<SeasonalChallengeAwardPrizeMenu>();
	if (RunMenu(pCard->GetMenuName()))
		pCard->Setup(m_Challenge);
}

void SeasonalChallengeMenu::Destroy()
{
	// Clears what one opening left behind, so that the next can hold its own closing ceremony and
	// starts with no prize waiting.
	m_Challenge = nullptr;
	m_ePrizeOnExit = Prize::None;
	m_bClosing = false;
	BaseMenu::Destroy();
}
