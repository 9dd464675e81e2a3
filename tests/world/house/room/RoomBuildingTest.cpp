/*
 * Follows a room through building, unlocking and upgrading, with the coins, jewels, notices and
 * saved flags that belong to each step. Room 8 is Ada's and stands already, room 9 is Tom's and
 * has yet to be built. UpdateBuilding() moves the work forward by seconds without running frames,
 * and the short waits after it let the game notice the end and save. ComeBackAfter() and
 * RestartToPlay() check the same work across a closed game.
 */
#include "data/config/GameConfig.h"
#include "game/play/GameMain.h"
#include "online/server/LocalPushManager.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "tests/SavedGame.h"
#include "world/family/Person.h"

class Building : public SavedGame
{
protected:
	static constexpr double kfHour = 3600;
	// A notice is known by its room: the one for room 9 has the number 109.
	static bool NoticeIsDue(int iRoom) { return LocalPushManager::Instance()->IsScheduled(100 + iRoom); }
	static int Jewels() { return Player().GetPremiumCurrency(); }
	static std::string LastJewelReason()
	{
		// Reads from the house as last saved, so a save has to go through before this is called.
		return TextOf(ServiceTap::SavedHouse()["jewel_transactions"].at(0), "description");
	}
};

TEST_F(Building, ARoomIsPaidForBuiltAndUnlocked)
{
	Room& room = RoomNumber(9);
	Player().SetNumCoins(50);
	ASSERT_TRUE(room.StartBuild());
	EXPECT_EQ(Player().GetNumCoins(), 0);
	EXPECT_TRUE(NoticeIsDue(9));
	// Building takes 360 seconds, so one is left: it is still going on after 0.9 and over after
	// 1.4.
	room.UpdateBuilding(359);
	// The saved 16777216 is 1 << 24, the bit of a finished room that is still locked. After
	// unlocking it gives way to 1, the bit of a built room.
	Play("wait 0.9\nexpect built Tom building\nwait 0.5\nexpect built Tom locked\nexpect saved "
		 "room/RoomID=9/RoomFlags3 16777216");
	EXPECT_FALSE(NoticeIsDue(9));
	EXPECT_EQ(room.GetRentalValue(true), 0);
	room.UnlockRoom();
	Play("wait 0.5\nexpect built Tom yes\nexpect saved room/RoomID=9/RoomFlags3 1");

	// A build that can't be paid for is refused and leaves both the room and the coins as they
	// were.
	EXPECT_FALSE(TheHouse().GetKitchen()->StartBuild()) << "without coins";
	Play("expect built kitchen no");
	EXPECT_EQ(Player().GetNumCoins(), 0);
}

TEST_F(Building, SkippingCostsMoreTheLongerTheWait)
{
	Room& room = RoomNumber(9);
	// A step begins exactly at its hour: just below two hours costs 20, two hours cost 30.
	for (const auto& [fHours, iJewels] : {std::pair{1.99, 20}, {2, 30}, {7.5, 50}, {120, 120}}) {
		room.m_fConstructionTimeRemaining = fHours * kfHour;
		EXPECT_EQ(room.CalcBuildSkipCost(), iJewels) << fHours;
	}
	const int iJewels = Jewels();
	Play("work build kitchen\nwork skip kitchen\nexpect built kitchen locked\nwait 0.5");
	EXPECT_EQ(Jewels(), iJewels - 20);
	EXPECT_EQ(LastJewelReason(), "Skip Room Build: Kitchen");

	room.StartBuild();
	// A price above what the player owns is refused, and the work simply goes on.
	EXPECT_FALSE(room.SkipBuild(Jewels() + 1));
	Play("expect built Tom building");
}

TEST_F(Building, ASkipConfirmedAfterTheBuildersHaveGoneIsFree)
{
	const int iJewels = Jewels();
	Room& room = RoomNumber(9);
	room.StartBuild();
	room.UpdateBuilding(359);
	// The price is taken while one second is left, as when the player is still being asked. By the
	// time of the answer the room is done, so the skip returns false and takes no jewels.
	const int iCost = room.CalcBuildSkipCost();
	Play("wait 2");
	EXPECT_FALSE(room.SkipBuild(iCost));
	EXPECT_EQ(Jewels(), iJewels);
	Play("expect built Tom locked");
}

TEST_F(Building, TheWorkGoesOnWhileTheGameIsClosed)
{
	Play("work build Tom");
	ComeBackAfter(100);
	// The tolerance covers the time that loading takes, and it is wider after the second return
	// because two loads add up.
	EXPECT_NEAR(RoomNumber(9).m_fConstructionTimeRemaining, 260, 5);
	ComeBackAfter(100);
	EXPECT_NEAR(RoomNumber(9).m_fConstructionTimeRemaining, 160, 8);
	// Only about 160 seconds were left, so the room is finished, but it waits locked until the
	// player unlocks it, and another restart doesn't change that.
	ComeBackAfter(200);
	Play("expect built Tom locked");
	ComeBackAfter(0);
	Play("expect built Tom locked");
}

TEST_F(Building, OddStampsLeaveASensibleTime)
{
	const int iNow = Player().GetEstimatedServerTime();
	const struct
	{
		const char* sCase;
		uint32_t uiWork, uiStamp;
		double fLeft;
	} aCases[] = {
		{"ahead", 1, iNow + 100u, 360}, {"far ahead", 1, 0xFFFFFFF0, 360}, {"before stamps", 5000, 0, 5000}};
	for (const auto& odd : aCases) {
		// The work is stored from bit 3 of the flags upwards. With a stamp of 0 it is the number
		// of seconds left, here 5000. With a stamp in the future the full 360 seconds remain.
		SaveRoomRecord({{"RoomID", 9}, {"RoomFlags3", odd.uiWork << 3}, {"BuildTimeStamp", odd.uiStamp}});
		RestartToPlay();
		// A stamp that lies ahead is set to the second in which the house is fetched, and loading takes a
		// moment.
		EXPECT_NEAR(RoomNumber(9).m_fConstructionTimeRemaining, odd.fLeft, 2) << odd.sCase;
	}
}

TEST_F(Building, ANeighboursRoomThatFinishesLeavesTheOwnNotice)
{
	Play("work build Tom");
	Value theirs = SavedRoom(9);
	// Building, with a stamp so old that the work is over as soon as the house is loaded. The room
	// has the same number as the player's own, so clearing the notice by number would cancel the
	// wrong one.
	theirs.update({{"RoomFlags3", 8}, {"BuildTimeStamp", 1}});
	PatchDocument("getNeighbourHouseData", {{"room", {SavedRoom(8), theirs}}});
	Visit("Harold");
	Play("expect built 9 locked");
	EXPECT_TRUE(NoticeIsDue(9));
	Play("expect sent CC_AR 0"); // their house lacks a garden here, which is not for the visitor to save
}

TEST_F(Building, BuiltInRoomsCanBeBuiltFromTheirLevelOn)
{
	Room& attic = *TheHouse().GetAttic();
	attic.CheckConstructible(attic.GetUnlockLevel() - 1);
	EXPECT_FALSE(attic.m_bCanConstruct);
	attic.CheckConstructible(attic.GetUnlockLevel());
	// Permission once given stays, even if a later check comes with a low level.
	attic.CheckConstructible(1);
	EXPECT_TRUE(attic.m_bCanConstruct);
}

TEST_F(Building, SomeRoomsOfferToBeSharedOnTheFirstVisitAfterUnlocking)
{
	GameConfig::USE_FACEBOOK = true;
	Play("tips_seen 18"); // the ghost has spoken of the pool
	auto offersToShare = [&](const std::string& sRoom) {
		// Going through the hall first makes each call a fresh visit to the room.
		Play("goto hall\ngoto " + sRoom);
		bool bOffered = false;
		// Two seconds are watched frame by frame, since the dialogue may appear at any moment
		// within them.
		for (int iFrame = 0; iFrame < 120; ++iFrame) {
			Loop::Advance(1.0 / 60);
			bOffered |= HudManager::Instance()->IsShowingDialogue();
		}
		// An open dialogue has to be answered, or the HUD would still be busy below and in the
		// next visit.
		if (bOffered)
			Play("expect \"Would you like to share it?\"\npicture share_room\ntouch \"NO\"\nwait 0.5");
		EXPECT_FALSE(GameMain::Instance()->HudBusy());
		return bOffered;
	};
	ASSERT_TRUE(TheHouse().GetPoolRoom()->CanShareRoomUnlock());
	TheHouse().GetPoolRoom()->UnlockRoom();
	TheHouse().GetKitchen()->UnlockRoom();
	EXPECT_TRUE(offersToShare("pool"));
	EXPECT_FALSE(offersToShare("pool"));
	EXPECT_FALSE(offersToShare("kitchen"));
}

// ---- Upgrades

TEST_F(Building, TwoUpgradesMakeALuxuryRoom)
{
	Room& room = RoomNumber(8);
	Play("wait 3.1");
	const int iValue = TheHouse().GetHouseValue(), iWidth = room.GetRoomWidth();
	Player().SetNumCoins(10000);
	ASSERT_TRUE(room.UpgradeRoom());
	// The first upgrade costs 30 percent of the value of the house, the second, further down, 60
	// percent of the value already raised by 250. For a house worth 1000 that is 300 and then 750.
	EXPECT_EQ(Player().GetNumCoins(), 10000 - iValue * 30 / 100);
	// One of the twelve hours' seconds is left, so the level is still 0 after half a second and 1
	// after another.
	room.UpdateBuilding(12 * kfHour - 1);
	Play("wait 0.5\nexpect upgrade 8 0\nwait 1\nexpect upgrade 8 1\nexpect \"Your room has finished "
		 "upgrading.\"");
	Play("touch \"YES\"\nwait until room Ada\nwait 1\nexpect no \"finished upgrading\"");
	EXPECT_GT(room.GetRoomWidth(), iWidth);
	EXPECT_EQ(TheHouse().GetHouseValue(), iValue + 250);

	EXPECT_EQ(room.GetUpgradeCost(1), (iValue + 250) * 60 / 100);
	Player().AddPremiumCurrency(80, "a gift");
	const int iJewels = Jewels();
	ASSERT_TRUE(room.UpgradeRoom());
	EXPECT_EQ(room.m_pProgressBar->GetTimeLeft(), 24 * kfHour);
	ASSERT_TRUE(room.SkipUpgradePeriod());
	// The 5 is the built bit plus level 2 shifted by one. A skipped upgrade isn't announced, as
	// the player has just paid for it.
	Play("wait 0.5\nexpect no \"finished upgrading\"\nexpect saved room/RoomID=8/RoomFlags3 5");
	EXPECT_EQ(Jewels(), iJewels - 80);
	EXPECT_EQ(LastJewelReason(), "Skip Room Upgrade: Ada Smith's Room");
}

TEST_F(Building, AnUpgradeSkipConfirmedTooLateIsFreeAndRaisesNothing)
{
	Room& room = RoomNumber(8);
	const int iJewels = Jewels();
	Play("wait 3.1\nwork upgrade Ada");
	// The time is up, but no frame has run to raise the level. A skip is refused in this gap as
	// well as after it, so the level rises once and nothing is charged.
	room.UpdateBuilding(12 * kfHour);
	EXPECT_FALSE(room.SkipUpgradePeriod()) << "finished, not yet announced";
	Play("wait 0.1");
	EXPECT_FALSE(room.SkipUpgradePeriod());
	EXPECT_EQ(room.m_iUpgradeLevel, 1);
	EXPECT_EQ(Jewels(), iJewels);
}

TEST_F(Building, UpgradesThatEndedOvernightAreAnnouncedOneByOne)
{
	Player().SetNumCoins(10000);
	Play("open Tom\nwait 1.1\nwork upgrade Ada\nwork upgrade Tom");
	ComeBackAfter(11 * kfHour);
	EXPECT_NEAR(RoomNumber(9).m_pProgressBar->GetTimeLeft(), kfHour, 10);
	// One hour was left and two have passed, so both upgrades are due at once. Tom's level stays
	// at 0 until the announcement for Ada has been answered and his own appears.
	ComeBackAfter(2 * kfHour);
	Play("wait 2\nexpect upgrade Ada 0\nwait for \"Your room has finished\"\nwait 6\nexpect upgrade Tom 0");
	Play("touch \"NO\"\nwait for \"Tom Smith's room has finished\" 6\nexpect upgrade Tom 1");
}
