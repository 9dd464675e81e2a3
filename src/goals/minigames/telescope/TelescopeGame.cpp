/*
 * Runs a repeat-the-pattern game as a small state machine, stepped by Update. Start leads from
 * idle to the ceremony, then demonstration and play alternate, the pattern growing by one each
 * round, until a wrong tap or a long pause leads to the lost state. EndGame then pays coins, goes
 * back to idle and opens a chain of texts: the loss, the best score, and the Leaderboard's own,
 * after which the board and EXIT return. m_Timer and m_Index are shared by the states and start
 * from zero in each.
 */
#include "goals/minigames/telescope/TelescopeGame.h"

#include "engine/utility/MathsHelper.h"
#include "engine/widgets/TextObject.h"
#include "game/QMR.h"
#include "goals/minigames/telescope/CelestialBody.h"
#include "goals/minigames/telescope/Leaderboard.h"
#include "goals/minigames/telescope/NightSky.h"
#include "screens/ghost/Ghost.h"
#include "world/collectable/CollectableManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/Telescope.h"
#include "world/functionalObject/wishes/WishManager.h"

static constexpr double kfCeremonyInterval = 0.15, kfCeremonyToPlayInterval = 2.25,
						kfDemonstrationInterval = 0.875, kfSelectionInterval = 10;

TelescopeGame::TelescopeGame() : BaseMenu(ksName) {}
TelescopeGame::~TelescopeGame() = default;

void TelescopeGame::Create()
{
	// Board and buttons keep clear of the five bodies, which can be touched before the game.
	constexpr int kiBoardRight = 50, kiBoardY = 196, kiButtonsY = 458;
	const int iMiddle = QMR::kiScreenWidth / 2;
	const double fButtonsX = iMiddle - MenuButton{}.fWidth / 2;
	m_pSky = Put(New<NightSky>(), 0, 0);
	m_GetReadyText = Put(New<TextObject>("Copy the pattern! Start with one...", 0, 0,
										 TextOptions{.iSize = 36, .iWidth = 800, .iHeight = 60}),
						 iMiddle - 400, QMR::kiScreenHeight / 2 - 50);
	m_Leaderboard = Put(New<Leaderboard>("telescopeLeaderboard", 5), iMiddle + kiBoardRight, kiBoardY);
	m_pStart = AddButton({"START", Bind(this, &TelescopeGame::Start), UITextButton::kiButtonColourOrange},
						 fButtonsX, kiButtonsY);
	m_pExit = AddButton({"EXIT", Bind(this, &BaseMenu::Close), UITextButton::kiButtonColourBlue}, fButtonsX,
						kiButtonsY + 76);
	m_Sequence.clear();
	ExtendPattern();
	SetState(STATE_IDLE);
}

void TelescopeGame::Start()
{
	// The telescope starts to rest when the game begins, not when it ends.
	FunctionalObjectManager::Instance()->m_pTelescope->BeginRest();
	m_pStart->setVisible(false);
	ShowBoard(false);
	SetState(STATE_CEREMONY);
}

void TelescopeGame::ShowBoard(bool bShow)
{
	m_Leaderboard->setVisible(bShow);
	m_pExit->setVisible(bShow);
}

void TelescopeGame::SetState(State eState)
{
	m_State = eState;
	m_Timer = m_Index = 0;
	m_GetReadyText->setVisible(eState == STATE_CEREMONY);
	m_pSky->SetRocking(eState != STATE_CEREMONY);
}

void TelescopeGame::ExtendPattern()
{
	m_Sequence.push_back(MathsHelper::RandomInt(0, NightSky::kiNumBodies - 1));
}

void TelescopeGame::Update(double fSeconds)
{
	m_pSky->Update(fSeconds);
	m_Timer += fSeconds;
	// Taken in every state, so taps made during the ceremony or demonstration are thrown away and
	// cannot count as the first move of play.
	const std::vector<int> aTouched = m_pSky->TakeTouches();
	switch (m_State) {
	case STATE_IDLE:
		for (int iBody : aTouched)
			m_pSky->GetBody(iBody).Flair();
		break;
	case STATE_CEREMONY:
		return UpdateCeremony();
	case STATE_DEMONSTRATION:
		return UpdateDemonstration();
	case STATE_PLAY:
		return UpdatePlay(aTouched);
	case STATE_LOST:
		// EndGame has something to say, so it waits until the ghost is free.
		if (!Ghost::Instance()->Active())
			EndGame();
	}
}

// A sweep over all five, and a breath.
void TelescopeGame::UpdateCeremony()
{
	if (m_Index < NightSky::kiNumBodies && m_Timer > kfCeremonyInterval) {
		// Subtracting keeps the remainder, so the sweep holds its pace: five flairs in about 0.75
		// seconds, then 2.25 more of waiting.
		m_Timer -= kfCeremonyInterval;
		m_pSky->GetBody(m_Index++).Flair();
	} else if (m_Timer > kfCeremonyToPlayInterval)
		SetState(STATE_DEMONSTRATION);
}

void TelescopeGame::UpdateDemonstration()
{
	if (m_Index == std::ssize(m_Sequence))
		SetState(STATE_PLAY);
	else if (m_Timer > kfDemonstrationInterval) {
		m_Timer = 0;
		m_pSky->GetBody(m_Sequence[m_Index++]).Flair();
	}
}

void TelescopeGame::UpdatePlay(const std::vector<int>& aTouched)
{
	// Set anew in each frame of play; its last value tells DescribeLoss the cause. The ten seconds
	// are for a single tap, since a right one resets the timer.
	m_bTimedOut = m_Timer > kfSelectionInterval;
	if (m_bTimedOut)
		return SetState(STATE_LOST);
	if (aTouched.empty())
		return;
	// If several were touched in one frame, only the lowest id counts.
	m_pSky->GetBody(aTouched.front()).Flair();
	if (aTouched.front() != m_Sequence[m_Index])
		return SetState(STATE_LOST);
	m_Timer = 0;
	if (++m_Index < std::ssize(m_Sequence))
		return;
	ExtendPattern();
	SetState(STATE_DEMONSTRATION);
	WishManager::Instance()->UpdateWishProgress(Wish::REWARD_TRIGGER_TELESCOPE_GAME, 1);
}

void TelescopeGame::EndGame()
{
	FunctionalObjectManager::Instance()->m_pTelescope->SetDirty();
	// The last pattern was not completed: losing at a length of 4 scores 3, which is worth 60
	// coins.
	m_Score = int(m_Sequence.size()) - 1;
	m_Sequence.clear();
	m_pSky->Dim();
	// Leaving the lost state keeps Update from ending the game twice.
	SetState(STATE_IDLE);
	Ghost::Instance()->ShowText(
		DescribeLoss(), {.onDismissed = Bind(this, &TelescopeGame::TellBestScore),
						 .iEmotion = m_Score > 0 ? Ghost::kiEmotionBeaming : Ghost::kiEmotionThinking});
	if (m_Score > 0)
		CollectableManager::Instance()->SpawnCoins(QMR::kiScreenWidth / 2, QMR::kiScreenHeight / 2,
												   m_Score * SCORE_TO_COIN_RATIO);
}

std::string TelescopeGame::DescribeLoss() const
{
	const std::string sLoss = m_bTimedOut ? "Oh no! You took too long to copy the pattern.\n"
										  : "Oh no! That wasn't the right pattern.";
	if (m_Score == 0)
		return sLoss;
	const std::string sScore = "You got as far as " + std::to_string(m_Score);
	return sLoss + (m_bTimedOut ? sScore + " objects" : "\nAlthough " + sScore + " points") + ".\nYou win " +
		   std::to_string(m_Score * SCORE_TO_COIN_RATIO) + " coins!";
}

void TelescopeGame::TellBestScore()
{
	// The panel may be gone by the time the text is dismissed.
	if (!m_Leaderboard)
		return;
	const Action done = Bind(this, &TelescopeGame::ShowBoard, true);
	// The board has not heard of this score yet, hence the larger of the two.
	Ghost::Instance()->ShowText(
		"Your best score this week is " + std::to_string(std::max(m_Score, m_Leaderboard->GetMyScore())) +
			" objects!",
		{.onDismissed = Bind(m_Leaderboard.Lock(), &Leaderboard::CheckForHighScore, m_Score, done),
		 .iEmotion = Ghost::kiEmotionThinking});
}
