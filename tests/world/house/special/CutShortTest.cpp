/*
 * Breaks off things that are under way in the house, such as a party, a cleaning round or a
 * payment, by saving at a chosen moment and then reloading or restarting. Play scripts drive the
 * game, while direct calls start what a script doesn't. The short waits around a save are part of
 * each case, because they decide which half of a payment is done when the state is written. The
 * last two tests feed in bad data instead of cutting time short: second homes that can't be
 * visited, and rooms whose stored pictures have been deleted.
 */
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/friends/Trips.h"
#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/cooldown/CooldownObject.h"
#include "world/house/special/indoors/Hall.h"
#include "world/object/RubbishManager.h"
#include "world/services/HouseCleaner.h"

namespace {
using CutShort = HouseGame;

TEST_F(CutShort, APartyGoesWithItsHouseAndLeavesThePlayerFree)
{
	using M = FunctionalObjectManager;
	Play("run parts/full_house.play");
	for (const auto& [sRoom, iStarter] :
		 std::initializer_list<std::pair<std::string, int>>{{"cinema", M::kiFunctionalObjectProjector},
															{"gym", M::kiFunctionalObjectGymPlayer},
															{"pool", M::kiFunctionalObjectPoolTap},
															{"ballroom", M::kiFunctionalObjectRecordPlayer},
															{"photoroom", -1}})
	{
		SCOPED_TRACE(sRoom);
		Play("run parts/busy/" + sRoom + ".play\nexpect no thing control_shop");
		GameMain::Instance()->SaveAndUploadData();
		Play("enter_state reload_house\nwait until state reloading\nwait until state playing\nwait 2");
		// A null from the cast skips the check, which the -1 of the photo room relies on.
		if (const auto* pStarter =
				dynamic_cast<CooldownObject*>(M::Instance()->GetFunctionalObject(iStarter)))
			EXPECT_TRUE(pStarter->CanUse());
		Play("expect thing control_shop\nexpect no thing INVITE\nexpect owner free\nexpect no thing WORKOUT");
		Play("door hall\nexpect room hall");
		EXPECT_TRUE(Ada()->GetCharacter()->visible());
	}
}

TEST_F(CutShort, AKillInAPayOutLeavesAllOrNothing)
{
	// Cleared first so that each room holds exactly the six pieces littered below.
	RubbishManager::Instance()->CollectAllRubbish();
	Play("level 30\nxp 0\ncoins 0\nlitter livingroom 6\nlitter hall 6\ngoto hall\nwait 8");
	TheHouse().GetEntranceHall()->AddHouseCleaner(600);
	TheHouse().GetEntranceHall()->GetHouseCleaner()->StartCleanHouse();
	Play("wait until rubbish livingroom 0");
	// The living room is already clean in the running game, yet the restart finds six pieces and
	// no coins: the save must not hold the cleaning without its pay.
	SaveGame();
	Play("wait 1.3");
	RestartToPlay();
	Play("expect coins 0\nexpect rubbish livingroom 6");

	Play("goto Ada\nrun parts/word_on_banks.play\nrent Ada 1500\nwait 8\ntouch bank\nexpect bank Ada 0");
	// Likewise for rent: the bank already shows 0, but a save this early still has to bring back
	// the full 1500 and no coins.
	SaveGame();
	Play("wait 0.1");
	RestartToPlay();
	Play("expect coins 0\nexpect bank Ada >= 1500");

	// The castle pays 3000 a day.
	auto TapKeepsake = [this] {
		Play("wait 2");
		trips::ToOwnSecondHome(9);
		Play("wait 2\ndoor 1016\nwait 1\ntouch XPGenerator\nwait 1.5");
	};
	TapKeepsake();
	SaveGame();
	Play("wait 0.1");
	RestartToPlay();
	Play("expect xp 0");
	TapKeepsake();
	// This save comes after the tap's last wait of 1.5 seconds, so the reward is in it. The tap
	// after the restart is turned away, and xp stays at 3000 instead of reaching 6000.
	GameMain::Instance()->SaveAndUploadData(); // as when the app is suspended
	RestartToPlay();
	TapKeepsake();
	Play("expect \"Please come back in\"\nexpect xp 3000");
}

TEST_F(CutShort, ASecondHomeWithoutASoundRowIsRefused)
{
	GameConfig::SecondHomes[0]["imageName"] = "../x";
	for (int iHome : {0, 10, -2}) {
		trips::ToOwnSecondHome(iHome);
		Play("wait for \"can't be visited\" 2\nwait 1\ntouch \"OK\"\nwait 1\nexpect room exterior\n"
			 "expect thing control_shop");
	}
}

TEST_F(CutShort, ARoomWithoutItsPicturesStillOpensAndLetsGo)
{
	struct Case
	{
		std::string sRoom, sBackground, sSheet;
	};
	Play("run parts/full_house.play\nitem 1200100002 1\nitem 1200100004 2\nitem 1200000000 1\nopen garden "
		 "orchard\nhatch\nopen "
		 "caves");
	Ghost::Instance()->SaveMessage(Ghost::kiMessageCaveEntrance);
	for (const auto& [sRoom, sBackground, sSheet] :
		 std::initializer_list<Case>{{"hall", "HALL", "hall"},
									 {"hub", "HUB", "hubroom"},
									 {"ballroom", "BALLROOM", "ballroom"},
									 {"cinema", "CINEMA", "cinemaroom"},
									 {"pool", "POOLROOM", "poolroom"},
									 {"gym", "GYM", "gymnroom"},
									 {"garage", "GARAGE", "garage"},
									 {"stables", "STABLE", "stablesroom"},
									 {"caves", "CAVE", "caves"}})
	{
		SCOPED_TRACE(sRoom);
		Play("delete stored Data/bitmaps/room/backgrounds/" + sBackground + "_00.jpg");
		// A missing picture otherwise fails the test by itself, so may_lack excuses the sheet that
		// was just deleted, for the hub "hubroom/hubroom.png".
		Play("delete stored Data/spritesheets/" + sSheet + "/" + sSheet + ".png\nmay_lack " + sSheet);
		Play("goto " + sRoom + "\nwait 1\nexpect room " + sRoom + "\ntouch 560 400\nwait 1");
	}
}
} // namespace
