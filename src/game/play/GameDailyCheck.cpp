/*
 * Looks about every ten seconds whether a new day has begun, and leads from there to the daily
 * reward. CheckDay only sets flags; CheckDailyReward acts on them in this or a later frame, once
 * news may be told. A house sitter reports first, and FinishButler then opens the way to the
 * welcome. The reward card's callback stores the new day and streak.
 */
#include "game/play/GameDailyCheck.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/tutorial/Tutorial.h"
#include "online/ad/CrossPromotionalManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudDailyRewardDialogue.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/object/RubbishManager.h"

static constexpr double kfCheckInterval = 10, kfFirstWordAfter = 1;
static constexpr int32_t kiMicePerDay = 5;
// A streak from before the rewards were changed is explained first, and a long one is set back.
static constexpr int32_t kiStreakToExplain = 2, kiStreakCap = 9;

void GameDailyCheck::ForgetDay()
{
	m_bShowWelcome = m_bShowButlerWelcome = m_bButlerDone = m_bCapConsecutiveDays = false;
}

void GameDailyCheck::CheckDailyReward(double fSeconds)
{
	if (Tutorial::Instance()->Running())
		return;
	if (!m_bShowButlerWelcome) {
		m_dailyRewardTimer -= std::min(fSeconds, GameMain::kfLongestFrame);
		// m_bButlerDone holds the check back until the card is paid. The timer runs on below zero
		// meanwhile, so the next check may follow at once.
		if (m_dailyRewardTimer < 0 && !m_bButlerDone)
			CheckDay();
	}

	// Asked anew before each piece of news, since one that has just opened may keep the next
	// waiting.
	auto MayTell = [&] { return m_Game.GetGameUpTime() > kfFirstWordAfter && MayNow(Want::News); };
	if (m_bShowButlerWelcome && MayTell())
		FunctionalObjectManager::Instance()->ShowButler(Bind(&m_Game, &GameDailyCheck::FinishButler));
	if (m_bShowWelcome && MayTell())
		Welcome();
	if (m_bShowCrossPromotionalAward && MayTell()) {
		m_bShowCrossPromotionalAward = false;
		CrossPromotionalManager::Instance()->AwardPondTask();
	}
}

void GameDailyCheck::CheckDay()
{
	m_dailyRewardTimer = kfCheckInterval;
	PlayerStats* pPlayer = PlayerStats::Instance();
	const int32_t iDay = pPlayer->GetDayOfPlay();
	int32_t& iRewardDay = pPlayer->m_lastDailyRewardDay;
	int32_t& iDirtDay = pPlayer->m_lastDirtGenerationDay;

	// A reward that lies ahead comes of a clock that was changed.
	if (iRewardDay > iDay)
		iRewardDay = iDirtDay;
	// The test flag works once, and is used up even if the day turns out to be negative.
	bool bTesting = std::exchange(DebugSettings::TEST_DAILY_REWARD, false);
	if (iDay < 0)
		return;
	// The dirt day may lie ahead too. On day 5, with reward day 9 and dirt day 7, the reward day
	// becomes 7 and then 5, and nothing is due; with dirt day 4 one day is.
	iRewardDay = std::min(iRewardDay, iDay);

	if (int32_t iDaysAway = bTesting ? 1 : iDay - iRewardDay)
		BeginDay(iDaysAway);
	if (!m_bShowButlerWelcome && Inventory::Instance()->HasItem(InventoryItem::kiDailyRewardDue))
		m_bShowWelcome = true;
	// Dirt keeps its own day, so that an unpaid reward, which brings CheckDay back, does not
	// litter the house twice.
	if (iDirtDay != iDay) {
		RubbishManager::Instance()->FloodHouseWithRubbish();
		iDirtDay = iDay;
		m_Game.SaveGame();
	}
}

void GameDailyCheck::BeginDay(int iDaysAway)
{
	m_bShowButlerWelcome = Inventory::Instance()->HasItem(InventoryItem::kiHouseSitterService);
	m_bShowWelcome = !m_bShowButlerWelcome;
	if (m_bShowButlerWelcome)
		FunctionalObjectManager::Instance()->CalcButler(iDaysAway);
	PlayerStats::Instance()->m_iMiceRemaining = kiMicePerDay;
}

void GameDailyCheck::FinishButler()
{
	m_bShowButlerWelcome = false;
	// An account that does not reach today sends the day through CheckDay again, which can begin
	// another report.
	if (!FunctionalObjectManager::Instance()->AccountsForToday())
		return CheckDay();
	m_bButlerDone = m_bShowWelcome = true;
}

void GameDailyCheck::Welcome()
{
	int32_t iStreak = PlayerStats::Instance()->m_consecutiveDaysPlayed;
	if (iStreak < kiStreakToExplain || Inventory::Instance()->HasItem(InventoryItem::kiModifiedDailyReward))
		return ShowWelcomeDialogue();

	m_bCapConsecutiveDays = iStreak >= kiStreakCap;
	// While another tip waits for its turn, this one is asked for again.
	m_bShowWelcome = !Ghost::Instance()->ShowMessage(
		m_bCapConsecutiveDays ? Ghost::kiMessageDailyRewardChange10 : Ghost::kiMessageDailyRewardChange,
		{.fDelay = 0, .onEnded = Bind(&m_Game, &GameDailyCheck::ShowWelcomeDialogue)});
}

void GameDailyCheck::ShowWelcomeDialogue()
{
	m_bShowWelcome = false;
	m_bButlerDone = true; // the day is not looked at again before its reward is paid
	PlayerStats* pPlayer = PlayerStats::Instance();
	// Fixed when the card opens: if it is paid after midnight, the new day is still found by the
	// next check.
	const int32_t iDay = pPlayer->GetDayOfPlay();
	// A streak of 4 becomes 5, while a capped one of 12 becomes 9 with nothing added.
	const int32_t iStreak =
		std::exchange(m_bCapConsecutiveDays, false) ? kiStreakCap : pPlayer->m_consecutiveDaysPlayed + 1;
	// Whoever leaves the game in front of the card is welcomed again.
	const auto onPaid = [this, pPlayer, iDay, iStreak] {
		m_bButlerDone = false;
		if (Inventory::Instance()->HasItem(InventoryItem::kiDailyRewardDue))
			Inventory::Instance()->SetItem(InventoryItem::kiDailyRewardDue, 0);
		pPlayer->m_consecutiveDaysPlayed = iStreak;
		pPlayer->m_lastDailyRewardDay = iDay;
		AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_LOGGED_IN,
													 Value{{"consecutiveDays", iStreak}});
	};
	New<HudDailyRewardDialogue>(iStreak, onPaid)->Show();
}
