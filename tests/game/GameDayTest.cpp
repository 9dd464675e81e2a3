/*
 * Moves the clock around a furnished game and reads the rent timer, dirt, daily reward and streak
 * afterwards. Dates are set by script or, for an absence, with Clock::SetNow() while the game is
 * ended. A new day needs time in play to be noticed and a free screen to be rewarded, so the waits
 * between the steps matter.
 */
#include "game/Inventory.h"
#include "tests/game/AtHome.h"

using GameDayTest = AtHome;

TEST_F(GameDayTest, TheRentOfAnAbsenceIsCappedAtADayUnlessAHouseSitterIsThere)
{
	// What is left of the half hour tells how much time went by.
	constexpr int kiHour = 3600, kiHalfHour = PlayerStats::BANK_DEPOSIT_TIME;
	// Without a sitter, 30 hours and 100 seconds are cut to 24 hours, a whole number of half
	// hours, so the 100 seconds leave no trace.
	constexpr struct
	{
		int iAway;
		bool bHouseSitter;
		int iLeft;
	} kaCases[] = {
		{650, false, kiHalfHour - 650},
		{30 * kiHour + 100, false, 0},
		{30 * kiHour + 100, true, kiHalfHour - 100},
		{-kiHour, false, kiHalfHour},
	};
	for (const auto& c : kaCases) {
		Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterService, c.bHouseSitter);
		Player().ForceBankDeposit();
		Play("wait 0.1");
		Loop::EndGame();
		Clock::SetNow(Clock::Now() + c.iAway * 1000.0);
		RestartToPlay();
		// Time in play has been added to it since.
		EXPECT_NEAR(std::remainder(Player().m_fBankDepositTimer - c.iLeft, kiHalfHour), 0, 4) << c.iAway;
		Play("wait 2");
	}
}

TEST_F(GameDayTest, ADayThatBeginsInPlayIsRewardedOnceAndOnlyOnAFreeScreen)
{
	Player().m_iMiceRemaining = 0;
	Game().HoldPlay(GameMain::kiDialogHelp);
	// Six o'clock passes while play is held: the dirt comes at once, the streak waits for
	// ResumePlay().
	Play("date 2026-03-02 05:59\nwait 50\nexpect day 0\nwait 21\nexpect streak 0");
	EXPECT_EQ(Player().m_iMiceRemaining, 5);
	Game().ResumePlay();
	Play("wait 0.1\nexpect streak 1\nwait 25\nexpect streak 1");

	// A clock that is set back brings dirt, and no reward.
	Play("date 2026-03-01 12:00\nwait 11\nexpect streak 1");
	EXPECT_EQ(Player().m_lastDirtGenerationDay, 0);
	EXPECT_EQ(Player().m_lastDailyRewardDay, 0);
}

TEST_F(GameDayTest, AnOldLongStreakIsExplainedAndSetBackOnce)
{
	Player().m_consecutiveDaysPlayed = 12;
	Play("date 2026-03-02 08:00\nwait for \"OK\"\nexpect streak 12");
	for (int iPage = 0; iPage < 3; ++iPage)
		Play("wait 2\ntouch \"OK\"");
	Play("wait 1\nexpect streak 9\ndate 2026-03-03 08:00\nwait 11\nexpect streak 10\nexpect play free");
}
