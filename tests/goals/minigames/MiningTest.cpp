/*
 * Runs the mining machine from its purchase to its expiry. The fixture buys it in the caves' shop,
 * after which the tests start it with a touch and answer its dialogs one after another in the
 * order the run brings them. A run blasts with TNT, then gathers treasure and metal from the open
 * chambers, and the owner has to be free again at its end. Other tests look at the value of
 * chests, the drills' reminder and the time the machine has left across restarts.
 */
#include "tests/RunningGame.h"

#include "data/player/PlayerStats.h"
#include "game/play/GameMain.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/minigames/caves/Treasure.h"
#include "online/server/LocalPushManager.h"
#include "screens/ghost/Ghost.h"
#include "world/house/House.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/object/mining/MetalSeam.h"
#include "world/object/mining/MiningMachine.h"

struct Mining : InstalledGame
{
	void SetUp() override
	{
		Play("run parts/at_home.play\nopen garden orchard\nhatch\nrun parts/into_caves.play\nlevel "
			 "20\njewels 400\n"
			 "touch control_shop\nwait 1\ntouch \"Second Hand Driller\"\ntouch \"YES\"");
		Answer("has been placed", "OK");
		Play("touch CloseButton\nwait 1");
	}
	// Null when no machine stands in the caves, which is how the tests see that it has gone.
	static MiningMachine* Machine() { return TheHouse().GetCavesRoom()->GetMiningMachine(); }
	void Answer(const std::string& sText, const std::string& sButton)
	{
		// Waits for the dialog by its text, then a little longer before touching its button. The
		// texts must come in the order the tests ask for them.
		Play("wait for \"" + sText + "\" 10\nwait 0.7\ntouch \"" + sButton + "\"\nwait 0.2");
	}
};

TEST_F(Mining, TheMachineBlastsAndBringsInAllThatIsOpen)
{
	// With no door blown up yet, the machine sends the player off to do that instead of starting.
	Play("touch MiningMachine");
	Answer("manually blow up one door", "OK");
	Play("blasted 1\nitem 1200003043 1\ntouch MiningMachine\nwait 1\npicture mining_dialog");
	Answer("1 stick of TNT left", "CONFIRM");
	Play("wait 2.5\npicture mining_drive\nwait 2");
	// A ghost who is busy is waited for.
	Ghost::Instance()->ShowText("Mind your head!");
	Play("wait 4");
	Answer("Mind your head!", "OK");
	Answer("You have 1 stick left.", "YES");
	Play("wait 0.6\npicture mining_blast");

	CrystalCaves& caves = *CrystalCaves::Instance();
	int iOpen = 0, iSeams = 0;
	// Chamber 0 is left out. Counting the open chambers and their seams here tells how many finds
	// have to be answered below.
	for (int i = 1; i < CrystalCaves::NUM_CAVE_ROOMS; ++i)
		if (!caves.IsRoomLockedByID(i))
			++iOpen, iSeams += caves.GetRoomWithID(i)->GetMetalType() != 0;
	ASSERT_EQ(iOpen, 5) << "the entrance's four, and one beyond";
	for (int i = 0; i < iOpen; ++i) {
		Answer("found some treasure!", "OK");
		// The treasure is looked up anew on every round, before the button is touched, because the
		// next room changes as chests are taken.
		Answer(caves.GetTreasure(caves.GetNextTreasureRoom())->GetHeader(), "OK");
	}
	for (int i = 0; i < iSeams; ++i) {
		Answer("found some metal!", "OK");
		Answer("4 ingots of", "OK");
	}
	Play("wait 3.5\nexpect item 1200003043 0\nexpect item Gold >= 4");
	// Both searches must come up empty, or the machine would have left something behind in an open
	// chamber.
	EXPECT_EQ(caves.GetNextTreasureRoom(), CrystalCaves::kiNoRoom);
	EXPECT_EQ(caves.GetNextMetal(), CrystalCaves::kiNoRoom);
	EXPECT_FALSE(GameMain::Instance()->OwnerIsLocked());

	Play("touch MiningMachine");
	Answer("You have no TNT left", "CONFIRM");
	Play("wait for \"Sticks of TNT\" 2");
	// Without TNT the dialog leads on to buying some, and the machine must not count as running
	// meanwhile.
	EXPECT_FALSE(Machine()->isCleaningInProgress());
}

TEST_F(Mining, NoChestHoldsLessThanTheStickThatLedToItHadCost)
{
	constexpr int kiJewelsForAStick = 10;
	Play("relative father Tom\nrelative mother Sue\nopen Tom Sue\nwait 2");
	// The price of a stick in coins. At a jewel worth of 12 it would be 120, and then no draw may
	// give the chest of 100.
	const int iStick = kiJewelsForAStick * PlayerStats::Instance()->CalculateJewelWorth();
	ASSERT_GT(iStick, 100) << "the house is as poor as the poorest chest";
	// Goes through every possible draw. Jewel chests are passed over, as their amount isn't in
	// coins.
	for (int iDraw = 0; iDraw < 1000; ++iDraw)
		if (const Treasure* pTreasure = Treasure::WithID(Treasure::IDForDraw(iDraw)); !pTreasure->bJewels)
			ASSERT_GE(pTreasure->GetAmount(), iStick) << iDraw;
}

TEST_F(Mining, LeavingInTheBlastEndsTheRunAndTheServiceRunsOut)
{
	// The run moves the view, so its place is kept to see that leaving puts it back.
	const double fViewX = PlayScreen().x();
	Play("blasted 1\nitem 1200003043 2\ntouch MiningMachine");
	Answer("2 sticks of TNT left", "CONFIRM");
	Answer("Blast through", "YES");
	ASSERT_NE(PlayScreen().x(), fViewX);
	Play("touch ExitCaves\nwait 1\nexpect room orchard");
	EXPECT_EQ(PlayScreen().x(), fViewX);
	EXPECT_FALSE(GameMain::Instance()->OwnerIsLocked());
	EXPECT_FALSE(Machine()->isCleaningInProgress());

	// Two drills share one reminder.
	auto reminded = [] {
		return LocalPushManager::Instance()->IsScheduled(LocalPushManager::NOTIFICATION_MINING_READY);
	};
	// These seams are temporaries that are gone after the call, so what they start must be kept by
	// seam number elsewhere. Seam 1 is still being mined when seam 2 finishes, which is why the
	// reminder has to stay until seam 1 is collected.
	MetalSeam(1).StartMining();
	MetalSeam(2).StartMining();
	MetalSeam(2).FinishMining();
	EXPECT_TRUE(reminded());
	MetalSeam(1).CollectByMachine();
	EXPECT_FALSE(reminded());

	MetalSeam(4).StartMining();
	Play("wait 8\ndate 2026-03-02 12:00");
	RestartToPlay();
	EXPECT_EQ(MetalSeam(4).GetState(), MetalSeam::STATE_COLLECTABLE);
	ASSERT_TRUE(Machine());
	// In hours: 13 * 24 - 4 = 308, give or take 2. The date two weeks on lies past that, so the
	// machine is gone after the next restart.
	EXPECT_NEAR(Machine()->timeRemainingInSeconds() / 3600, 13 * 24 - 4, 2);
	Play("date 2026-03-16 12:00");
	RestartToPlay();
	EXPECT_FALSE(Machine());
	Play("expect item 1200000014 0");
}

TEST_F(Mining, AnExpiredMachineIsGivenUp)
{
	// 15 days pass in one update. The expired machine still stands there until its question is
	// answered, and NO removes it with its item.
	Machine()->UpdateLite(15 * 24 * 3600);
	Play("touch MiningMachine");
	Answer("would you like to recharge it?", "NO");
	Play("expect no thing MiningMachine\nexpect item 1200000014 0");
}
