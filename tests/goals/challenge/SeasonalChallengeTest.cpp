/*
 * Plays the seasonal garden contest on a real game, from a single week's win to the grand prize or
 * a farewell. The fixture opens the garden and sets up the challenges before walking in, and the
 * tests then win weeks through scripted harvests. Time and earlier stamps are not played but
 * written into the inventory, which holds both the contest's time stamp and its progress. The last
 * test also feeds broken definitions to the check that decides whether a challenge can be used.
 */
#include "goals/challenge/SeasonalChallenge.h"
#include "../../RunningGame.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "platform/base/Members.h"

namespace {
class GardenContest : public RunningGame
{
protected:
	static constexpr int kiWeek = 7 * 86400;

	void SetUp() override
	{
		Play("run parts/at_home.play\nopen garden\nchallenges on");
		SeasonalChallengeManager::Instance()->SetupChallenges();
		Play("goto garden\nwait 0.5");
	}

	static void LetPass(int iSeconds)
	{
		// The clock stays where it is and the stored time stamp moves back. Calls add up: 6 weeks
		// and 100 seconds, then 2 weeks, put the contest 8 weeks and 100 seconds in.
		Inventory::Instance()->AddItem(InventoryItem::kiChallengeTaskTS, -iSeconds);
	}

	void WinWeek(const std::string& sGift)
	{
		// The gift shows up only after the card has been closed, so the order of the two touches
		// matters.
		Play("wait 0.1\nharvested 9999\nwait 2.7\ntouch CloseButton\nwait 0.6\nexpect \"" + sGift +
			 "\"\npicture challenge_last_gift\ntouch \"OK\"\nwait 0.1");
	}

	static void GiveStamps(int iCount)
	{
		// Fills the first iCount weeks, as the progress of the weeks lies in consecutive items.
		for (int i = 0; i < iCount; ++i)
			Inventory::Instance()->SetItem(InventoryItem::kiChallengeTaskProgress + i, 5000);
	}
};

TEST_F(GardenContest, EightStampsWinTheGrandPrizeOnce)
{
	Play("jewels 0");
	GiveStamps(5);
	// Weeks 1 to 5 have stamps and week 7 is running, so week 6 is lost; the extra 100 seconds
	// keep clear of the week's edge.
	LetPass(6 * kiWeek + 100);
	WinWeek("10 Jewels!");
	// The save that has the jewels has the mark too.
	Play("touch CloseButton\nwait 0.5\nexpect saved inventory/ItemIndex=1200003063/Flags 999999999");

	// Now week 9 runs and week 8 has gone by. The stamps are 1 to 5, 7 and 9, hence seven of ten.
	LetPass(2 * kiWeek);
	WinWeek("2000 Coins!");
	Play("expect \"Week 8 - MISSED\"\nexpect \"7 / 10 completed.\"\nexpect \"2 Weeks to go!\"\ntouch "
		 "CloseButton");
	LetPass(kiWeek);
	WinWeek("20 Jewels!");
	// The weekly gifts make up 30 of the 130 jewels. The restart shows that a finished contest
	// does not begin again.
	Play("expect \"GRAND PRIZE\"\nexpect no thing CloseButton\nwait 2.7\npicture challenge_won\ntouch "
		 "CloseButton\nwait 0.5\n"
		 "picture challenge_grand_prize\ntouch \"OK\"\nwait 0.5\ntouch CloseButton\nwait 1\nexpect no thing "
		 "ChallengeIcon\n"
		 "run parts/next_start.play\ngoto garden\nwait 1\nexpect no \"Week 1\"\n"
		 "expect jewels 130\nexpect item 1100000000 100\nexpect furniture stored 1");
}

TEST_F(GardenContest, TheLargerGardenMustYieldMoreAndNoPictureHoldsUpItsGift)
{
	// A harvest of 150 must not win the week in a garden of size 2, and the gift must come
	// although its pictures are gone.
	Play("delete stored Data/bitmaps/hud/challenge/SUMMER_ICON_STAMP.png\n"
		 "delete stored Data/bitmaps/hud/ITEM_COMPLETE_MENU.png\n"
		 "resize garden 2\nharvested 150\nwait 0.5\nexpect no \"Week 1\"");
	WinWeek("3 Fertilizer!");
	Play("touch CloseButton\nwait 0.5\nexpect play free\nexpect item 1100000001 3");
}

TEST_F(GardenContest, WhoStaysAwayWithSevenStampsIsBidFarewell)
{
	// Seven is one stamp short of the grand prize, and 30 weeks are well past the contest's ten.
	GiveStamps(7);
	LetPass(30 * kiWeek);
	Play("wait 0.5\nexpect \"challenge is over now\"\ntouch CloseButton\nwait 0.5\nexpect no \"Week 1\"\n"
		 "expect item 1200003053 2\nexpect item 1100000000 0");

	const Value good = SeasonalChallengeManager::Instance()->GetChallengeObj()[0];
	const Value aFaults[] = {{{"tasks", Value::array()}},
							 {{"tasks", {1, 2}}},
							 {{"items", {1}}},
							 {{"index", -1}},
							 {{"index", 1 << 30}}};
	for (const Value& fault : aFaults) {
		// A fresh copy for each fault, so that no earlier fault can be the reason for a refusal.
		Value definition = good;
		definition.update(fault);
		EXPECT_FALSE(SeasonalChallenge::MakesSense(definition)) << fault;
	}
}
} // namespace
