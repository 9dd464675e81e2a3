/*
 * Checks what the order lists may ask for, how a filled order is paid, and how the reward ladder
 * behind each list moves on. Lists are reached by kind, 0 to 2, through the ChallengeManager, and
 * the fixture gives every test a furnished house at a high level. Some tests look at the
 * candidates or draw lists directly, while others plant an order with a script and play the sale.
 * What can be ordered depends on the rooms, quests and chambers that are open, so the order of the
 * unlocking steps matters.
 */
#include <set>

#include "../../RunningGame.h"
#include "data/player/inventory/Inventory.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "world/clothing/ClothingManager.h"

namespace {
class Orders : public RunningGame
{
protected:
	void SetUp() override
	{
		RunningGame::SetUp();
		Play("run parts/moved_in.play\nlevel 60\nitem 180002 1");
	}
	static GrocersList& List(int iKind = 0) { return *ChallengeManager::Instance()->GetChallenge(iKind); }
};

TEST_F(Orders, TheGrocerWantsThreeDifferentThingsThatThePlayerCanMake)
{
	EXPECT_FALSE(List().GenerateList()); // without a garden
	Play("open garden orchard");
	// The draw is random, so one good list would prove little.
	for (int iDraw = 0; iDraw < 200; ++iDraw) {
		ASSERT_TRUE(List().GenerateList());
		std::set<int32_t> goods;
		int iMeals = 0;
		for (int i = 0; i < 3; ++i) {
			const int32_t iItem = List().GetItem(i).GetType();
			goods.insert(iItem);
			// Types 4000 to 4999 count as meals: 4012 / 1000 is 4. A list may hold one of them at
			// most.
			iMeals += iItem / 1000 == 4;
			EXPECT_TRUE(iItem < 4037 || (iItem >= 160000 && iItem < InventoryItem::kiItemOlive)) << iItem;
		}
		EXPECT_EQ(goods.size(), 3u);
		EXPECT_LE(iMeals, 1);
	}
}

TEST_F(Orders, NothingIsOrderedThatTheHouseCantMakeYet)
{
	constexpr int32_t kiSummerTop = 7600, kiStool = 4600, kiBirdhouse = 4601, kiBench = 4603;
	// Reads the whole pool an order is drawn from, so that the expectations don't hang on a lucky
	// draw.
	const auto wanted = [](int iKind) { return List(iKind).GetDescription().candidates(); };
	using Goods = std::vector<int32_t>;
	Play("level 45\nopen garden sewingroom workshop\nquest done YarnDIY\nquest done SewingDIY");
	EXPECT_EQ(wanted(1), Goods{kiSummerTop});
	EXPECT_EQ(wanted(2), Goods{kiStool}); // all else takes wax or metal

	// An older save may have such an order, which goes; one that can be filled stays, however it came about.
	Play("order 2 4603\nwait 8\nrun parts/next_start.play\ngoto workshop\nwait 0.1");
	// The planted bench could not be made and gave way to the stool, the one candidate there is.
	EXPECT_EQ(List(2).GetItem(0).GetType(), kiStool);
	// The same order again, but now with crafting items in the house that let it be filled, so it
	// outlives the restart.
	Play("order 2 4603\ngift_furniture CraftingItems 3\nwait 8\nrun parts/next_start.play\ngoto workshop");
	Play("wait 0.1");
	EXPECT_EQ(List(2).GetItem(0).GetType(), kiBench);

	Play("open bees\nquest done QueenBee");
	EXPECT_EQ(std::ranges::count(wanted(2), kiBirdhouse), 1);
	// Bees bring the birdhouse but not the bench, which joins the pool only after the caves and
	// their chambers are opened below.
	EXPECT_EQ(std::ranges::count(wanted(2), kiBench), 0);
	Play("open orchard caves");
	for (int iChamber = 1; iChamber < 20; ++iChamber)
		CrystalCaves::Instance()->UnlockRoomByID(iChamber);
	EXPECT_EQ(std::ranges::count(wanted(2), kiBench), 1);
}

TEST_F(Orders, WhatWasSoldInTimeIsCelebratedBeforeTheNextOrderComes)
{
	Play("open garden\ngoto hall\norder 0 0 7 4000");
	for (int32_t iItem : {0, 7, 4000})
		List().SellItems(iItem, 7);
	// Moved back after the sale, so the goods were sold in time. 37 hours, in milliseconds, are
	// one more than the 36 a new order gets.
	List().SetOrderTime(Clock::Now() - 37 * 3600e3);
	Play("goto exterior");
	for (std::string sPoints : {"5", "5", "15"})
		Play("wait for \"+ " + sPoints + " FP\"\nwait 0.5\ntouch \"OK\"\nwait 2\ntouch CloseButton");
	// The three rewards add up: 5 + 5 + 15 = 25.
	Play("wait 0.5\nexpect item 1000001000 25");
	EXPECT_FALSE(List().AllComplete());
	// Counted in minutes. The full term shows that the new order starts afresh instead of
	// inheriting the old one's time.
	EXPECT_EQ(List().GetTimeLeft(), 36 * 60);
}

TEST_F(Orders, AGarmentIsHandedOverOnlyByWhoHasIt)
{
	const int32_t iGarment = ClothingManager::Instance()->GetCraftingItemInventoryIndex(0);
	Play("open garden sewingroom\nquest done 179\nquest done 180\nall_tips_seen\norder 1 7600\ngoto "
		 "sewingroom\nwait 1");
	// With no garment in the inventory, touching Sell must not lead to the question about handing
	// one over.
	List(1).ShowList();
	Play("wait 0.5\ntouch \"Sell\"\nwait 1\nexpect no \"from your inventory\"\ntouch CloseButton\nwait 0.5");

	Inventory::Instance()->SetItem(iGarment, 2);
	// A whole ladder costs 1350 points. 1100 and 225 make 1325, so the 25 points of this sale just
	// reach the ninth step.
	List(1).GetLadder().AddPoints(1100);
	for (int iStep = 0; iStep < 8; ++iStep)
		List(1).GetLadder().EarnStep();
	List(1).GetLadder().AddPoints(225);
	List(1).ShowList();
	Play(
		"wait 0.5\npicture orders_sewing\ntouch \"Sell\"\nwait 1\ntouch \"YES\"\nwait for \"+ 25 Points\" 3\n"
		"wait 0.5\ntouch \"OK\"\nwait for \"Gown and Poodle\" 3\nwait 2\npicture orders_sewing_ladder");
	// One of the two garments went, so a sale takes a single piece.
	EXPECT_EQ(Inventory::Instance()->GetNumItem(iGarment), 1);
	EXPECT_EQ(List(1).GetTimeLeft(), 24 * 60);
}

TEST_F(Orders, EveryLadderPaysItsNineStepsAndBeginsAgain)
{
	Play("jewels 0\nwait 8");
	for (int iKind : {0, 1, 2}) {
		const RewardLadder ladder = List(iKind).GetLadder();
		ladder.AddPoints(1357);
		for (int iStep = 0; iStep < 9; ++iStep) {
			EXPECT_EQ(ladder.GetStep(), iStep);
			ladder.EarnStep();
			// The sixth step is looked up in the save at once, so that a paid step can't be earned
			// again after a restart.
			if (iKind == 0 && iStep == 5)
				Play("wait 0.2\nexpect saved inventory/ItemIndex=1000001006/Flags 1");
			Play("wait 0.2");
		}
		EXPECT_EQ(ladder.GetStep(), 0);
		// 1357 - 1350 = 7: what is left over after the ninth step counts towards the next round.
		EXPECT_EQ(ladder.GetPoints(), 7);
	}
	Play("expect jewels 50\nexpect item 1100000000 >= 200\nexpect furniture stored 20");
}
} // namespace
