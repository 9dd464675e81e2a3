/*
 * Takes a player through absences, new days and restarts, and checks that rent, dirt, gifts and
 * daily rewards come once and in their order. The scripts set a date, wait for the windows it
 * brings and close them, because a later window can depend on an earlier one being gone. A restart
 * in between shows what had been saved by then and what is not given a second time.
 */
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "online/facebookUtil/GiftHandler.h"
#include "tests/game/play/AtHome.h"

using GameDayTest = AtHome;

TEST_F(GameDayTest, TheRentOfAnAbsenceIsCappedAtADayUnlessAHouseSitterIsThere)
{
	// What is left of the half hour tells how much time went by.
	constexpr int kiHour = 3600, kiHalfHour = PlayerStats::BANK_DEPOSIT_TIME;
	// The cap of 24 hours is 48 half hours and leaves a remainder of 0; the sitter lets the extra
	// 100 seconds through. Since remainder() is used below, 0 and a full half hour count as equal.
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
		// The game ends before the clock moves, so the jump is an absence and not time in play.
		Loop::EndGame();
		Clock::SetNow(Clock::Now() + c.iAway * 1000.0);
		RestartToPlay();
		// Time in play has been added to it since.
		EXPECT_NEAR(std::remainder(Player().m_fBankDepositTimer - c.iLeft, kiHalfHour), 0, 4) << c.iAway;
		Play("wait 2");
	}
}

TEST_F(GameDayTest, WhatTheBackgroundLeavesOfAHalfHourOfRentIsThereAtTheNextStart)
{
	Player().ForceBankDeposit();
	// 3290 and 10 make 3300 seconds: one half hour is over, 1500 seconds of the second are gone
	// and 300 remain.
	Play("background 3290\nwait 10");
	RestartToPlay();
	EXPECT_NEAR(Player().m_fBankDepositTimer, 2 * PlayerStats::BANK_DEPOSIT_TIME - 3300, 4);
}

TEST_F(GameDayTest, ADayThatBeginsInPlayIsRewardedOnceAndOnlyOnAFreeScreen)
{
	Player().m_iMiceRemaining = 0;
	Game().HoldPlay(GameMain::kiDialogHelp);
	// 05:59 plus 50 seconds is still the old day; 21 more pass six o'clock. The dirt comes under
	// the held screen, the reward does not.
	Play("date 2026-03-02 05:59\nwait 50\nexpect day 0\nwait 21\nexpect streak 0");
	EXPECT_EQ(Player().m_iMiceRemaining, 5);
	Game().ResumePlay();
	Play("wait 0.1\nexpect \"5 Quill Jewels!\"\ntouch \"OK\"\nwait 25\nexpect streak 1");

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
	// The day in the window is one more than the streak: Day 11 goes with a streak of 10.
	Play("wait for \"Day 10\"\ntouch \"OK\"\ndate 2026-03-03 08:00\nwait for \"Day 11\"\ntouch "
		 "\"OK\"\nexpect streak 10");
}

TEST_F(GameDayTest, AGiftThatTheServiceIsSlowToConfirmWaitsForTheEndOfTheWelcome)
{
	Play("date 2026-03-15 08:00");
	RestartToPlay();
	// The delay keeps the gift unconfirmed while the welcome opens; its message may then come only
	// after the OK.
	Play("service delay CC_CG 1 3000");
	GiftHandler::Instance()->AddNotificationGift("2:20:9");
	Play("wait for \"5 Quill Jewels!\"\nwait 5");
	EXPECT_FALSE(Game().MenuShowing());
	Play("touch \"OK\"\nwait for \"You have been awarded 20 Jewels.\" 3");
}

TEST_F(GameDayTest, AGameLeftOpenSeesEveryNewDayWithAHouseSitterToo)
{
	Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterService, 3);
	// The sitter's report has to be closed before the welcome appears. Day 2 brings a streak of 1,
	// day 4 one of 3.
	for (int iDay : {2, 3, 4})
		Play("date 2026-03-0" + std::to_string(iDay) + " 08:00\n" + R"(
			wait for "I took the liberty of collecting"
			wait 1
			touch "OK"
			wait for "Welcome Back!"
			wait 12
			touch "OK"
			wait 2
			expect streak )" +
			 std::to_string(iDay - 1));
}

TEST_F(GameDayTest, AGameThatEndsBetweenTheSittersReportAndTheWelcomeLosesNothing)
{
	Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterService, 3);
	Play("date 2026-03-02 08:00\nwait for \"I took the liberty of collecting\"\nwait 1\ntouch \"OK\"");
	// Counted after the report is closed, so the rent it announced must survive both restarts
	// without being paid again.
	const int32_t iCoins = Player().GetNumCoins();
	RestartToPlay();
	Play("wait for \"5 Quill Jewels!\" 5\nexpect no \"I took the liberty\"\nwait 1\ntouch \"OK\"\nwait 1");
	RestartToPlay();
	Play("wait 15\nexpect no \"Welcome Back!\"\nexpect streak 1\nexpect jewels 55");
	EXPECT_EQ(Player().GetNumCoins(), iCoins);
}

TEST_F(GameDayTest, EveryKindOfRewardIsPaidOnceAndSavedWhateverBecomesOfItsPicture)
{
	// The list mixes good entries with ones that must add nothing: energy goes from 10 to 12
	// despite the 50, "Coins" with a capital is not paid, and null is passed over.
	GameConfig::DailyRewards =
		Value::parse(R"([{"day": 2, "desc": "A hamper", "filename": "../gone.png", "items": [
		{"type": "jewels", "amount": 7}, {"type": "coins", "amount": 30}, {"type": "xp", "amount": 4},
		{"type": "energy", "amount": 2}, {"type": "energy", "amount": 50}, {"type": "Insta-grow", "amount": 3},
		{"type": "background", "index": 500}, {"type": "costume", "male_index": 1, "female_index": 2},
		{"type": "Coins", "amount": 1000}, null]}])");
	Play(R"(
		coins 0
		jewels 0
		date 2026-03-02 08:00
		wait for "A hamper"
		energy 10
		touch 568 570
		touch 568 570
		expect coins 30
		expect jewels 7
		expect xp 4
		expect energy 12
		wait 1)");
	// The second touch paid nothing more, and neither may the new start.
	RestartToPlay();
	Play("wait 12\nexpect streak 1\nexpect coins 30\nexpect jewels 7");
	Inventory& items = *Inventory::Instance();
	EXPECT_EQ(items.GetNumItem(InventoryItem::kiItemGrowSpray), 3);
	EXPECT_TRUE(items.GetRoomUpgradeItem(500));
	for (int32_t iCostume :
		 {InventoryItem::kMaleClothingCostumeOffset + 1, InventoryItem::kFemaleClothingCostumeOffset + 2})
		EXPECT_EQ(items.GetNumItem(iCostume, InventoryItem::kiOwnerWardrobe), 1);
}
