/*
 * Tests the house's rooms and the ways between them: the built-in set, rooms restored from
 * records, the fades of a room change, and the bathroom cubicle. The suites are aliases of one
 * fixture, so each test starts from the same freshly occupied house. Most steps mix direct calls
 * on the house with play scripts, whose waits let the game's time run on, so the lengths of those
 * waits are part of what is tested.
 */
#include <set>

#include "engine/asset/AssetManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "platform/base/Members.h"
#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/house/door/RoomlessDoor.h"
#include "world/house/room/RoomFlags.h"
#include "world/house/special/indoors/BathRoom.h"

namespace {
using BuiltInRooms = HouseGame;
using LoadedRoomRecords = HouseGame;
using RoomChanges = HouseGame;
using Cubicle = HouseGame;

TEST_F(BuiltInRooms, EveryDoorHasADoorBackAndPicturesThatExist)
{
	EXPECT_EQ(TheHouse().GetRooms().size(), 27 + 1);
	EXPECT_EQ(Ada()->GetRoom()->GetRoomID(), 8);
	int iDoors = 0;
	for (Room* pRoom : TheHouse().GetRooms())
		for (Door* pDoor : pRoom->GetAllDoors()) {
			SCOPED_TRACE(std::to_string(pRoom->GetRoomID()) + " to " +
						 std::to_string(pDoor->GetConnectingRoom()->GetRoomID()));
			++iDoors;
			// The friends room is exempt: a door may lead there without one leading back.
			EXPECT_TRUE(pDoor->GetConnectingRoom() == R("friends") ||
						pDoor->GetConnectingRoom()->GetDoorToRoom(pRoom));
			// A door may have no picture name or an empty one. The name is dereferenced only once
			// value_or has shown that it isn't empty.
			for (const auto& sName :
				 {pDoor->GetLook().m_DoorTextureName, pDoor->GetLook().m_DoorTextureNamePreConstruction})
				EXPECT_TRUE(sName.value_or("").empty() ||
							AssetManager::Instance()->RequestBitmap("room/" + *sName + ".png"))
					<< *sName;
		}
	// Doors are counted from each side, so a connection with a door back counts twice.
	EXPECT_EQ(iDoors, 45 + 2);

	Play("hatch\nhatch");
	EXPECT_EQ(R("orchard")->GetNumDoors(), 4);
}

TEST_F(BuiltInRooms, AreFoundByNameAndByChance)
{
	EXPECT_EQ(TheHouse().GetRoomByName("Livestock Field"), R("field"));
	EXPECT_EQ(TheHouse().GetRoomByName("Corridor"), R("hub"));
	// The lookup goes by a room's own name, not by the script name that R takes, so this finds
	// nothing although R("livingroom") exists.
	EXPECT_EQ(TheHouse().GetRoomByName("Living Room"), nullptr);

	Play("open photoroom friends garden");
	std::set<uint32_t> aDrawn;
	// If both remaining rooms are equally likely, the chance that 100 draws miss one of them is
	// about 2 in 2^100, so the exact comparison is in effect stable.
	for (int i = 0; i < 100; ++i)
		aDrawn.insert(TheHouse().GetRandomRoom(R("hall"), true)->GetRoomID());
	EXPECT_EQ(aDrawn, (std::set<uint32_t>{House::m_iLivingRoomID, 8}));

	for (const Value& record : TheHouse().GetAllRoomsAsServerList())
		EXPECT_NE(IntOf(record, "RoomID"), House::m_iSecondHomeID);
}

TEST_F(LoadedRoomRecords, MakeFamilyRoomsAndNeverDoubleOne)
{
	// The room is added before its rubbish is restored, since the rubbish needs a room to lie in.
	// The 2 packed beside the type is the wallpaper checked below.
	auto Restore = [](int iID, int iType, int iDust) {
		const Value record = {
			{"RoomID", iID}, {"RoomFlags", RoomDecorFlags{iType, 2}.Pack()}, {"DustNumber", iDust}};
		TheHouse().AddRoomFromServerDataObject(record);
		TheHouse().RestoreRubbish(record);
	};
	Restore(15, Room::kiRoomTypeFamilyRoom, 1);
	Restore(12, Room::kiRoomTypeFamilyRoom, 0);
	// The new ID is one above the highest, 15 + 1, although 12 was restored last and 13 is unused.
	EXPECT_EQ(TheHouse().AllocateIDForNewRoom(), 16);
	EXPECT_EQ(R("15")->GetRubbish().size(), 0);
	// DustNumber is not a count of the rubbish: 0 gives six pieces here, 1 gives none and 3 gives
	// two.
	EXPECT_EQ(R("12")->GetRubbish().size(), 6);

	size_t iRooms = TheHouse().GetRooms().size();
	// Clears the kitchen first, so that the two pieces found below can come only from the record.
	Play("litter kitchen 0");
	Restore(House::m_iKitchenID, Room::kiRoomTypeFunctionalRoom, 3);
	Restore(1013, Room::kiRoomTypeFunctionalRoom, 3);
	Restore(15, Room::kiRoomTypeFamilyRoom, 1);
	TheHouse().AddRoomFromServerDataObject({{"RoomID", House::m_iAtticID}});
	// Records for rooms already there update them, and neither ID 1013 nor the bare attic record
	// adds a room.
	EXPECT_EQ(TheHouse().GetRooms().size(), iRooms);
	EXPECT_EQ(R("kitchen")->GetWallpaper(), 2);
	EXPECT_EQ(R("kitchen")->GetRubbish().size(), 2);
}

TEST_F(RoomChanges, TheRoomThatIsLeftStaysCurrentUntilTheOtherHasFadedIn)
{
	Play("goto hall");
	// A change to the room one is already in is refused, and so, below, is a second change while
	// the first is under way.
	EXPECT_FALSE(TheHouse().TraverseToRoom(R("hall")));
	ASSERT_TRUE(TheHouse().TraverseToRoom(R("livingroom"), Ada()));
	EXPECT_FALSE(TheHouse().TraverseToRoom(R("exterior")));
	// Half a second in, the hall is already hidden and its sprite sheet unloaded, yet it still
	// counts as the current room.
	Play("wait 0.5\nexpect room hall");
	EXPECT_FALSE(R("hall")->IsDisplayed());
	EXPECT_FALSE(SpriteSheetManager::Instance()->IsSpriteSheetLoaded("hall"));
	Play("wait until room livingroom");
	EXPECT_FALSE(TheHouse().IsTransitioningRooms());
	EXPECT_TRUE(R("livingroom")->isActive());
	EXPECT_LT(
		Ada()->GetCharacter()->GetPosition().DistanceFrom(DoorOf("livingroom", "hall")->GetDoorEntryPos()),
		100);

	// The view opens on the door by which the player comes in.
	Play("open kitchen\ngoto kitchen\ndoor livingroom");
	EXPECT_EQ(R("livingroom")->GetRoomOffsetX(), 1136 - 1440);
}

TEST_F(RoomChanges, APersonWhoIsFetchedFromElsewhereIsInOneRoomOnly)
{
	Play("goto hall");
	TheHouse().TraverseToRoom(R("exterior"));
	Play("goto livingroom");
	EXPECT_EQ(R("livingroom")->GetPlayerPerson(), Ada());
	EXPECT_EQ(R("hall")->GetPlayerPerson(), nullptr);
}

TEST_F(RoomChanges, GoOnFromTheBlackOfAFadeWithCallback)
{
	Play("goto hall");
	bool bCalled = false;
	TheHouse().FadeOutWithCallback(
		[&] { bCalled = TheHouse().TraverseToRoom(R("exterior"), nullptr, {.bResetFade = false}); });
	Play("wait 0.25");
	EXPECT_FALSE(bCalled);
	Play("wait 0.15");
	EXPECT_TRUE(bCalled);
	EXPECT_TRUE(R("exterior")->IsDisplayed()) << "it has faded out a second time";
}

TEST_F(RoomChanges, ARoomWhoseFilesAreGoneStillFadesIn)
{
	for (const char* sFile : {"bitmaps/room/backgrounds/KITCHEN_00.jpg", "spritesheets/kitchen/kitchen.png"})
		Play(std::string("delete stored Data/") + sFile);
	Play("open kitchen");
	TheHouse().TraverseToRoom(R("kitchen"));
	Play("wait 1\nexpect room kitchen\ndoor livingroom\nexpect room livingroom");
}

TEST_F(RoomChanges, ARoomThatNeverReportsIsNotWaitedForForEver)
{
	// Both overrides do nothing, so the room never announces that it is ready, and the change has
	// to finish without it.
	struct Silent : Room
	{
		using Room::Room;
		void DrawRoom(bool) override {}
		void EnterBeforeFade() override {}
	};
	TheHouse().AddRoomToHouse(New<Silent>(50, "", Room::kiRoomTypeFunctionalRoom));
	TheHouse().TraverseToRoom(R("50"));
	Play("wait until room 50");
}

TEST_F(Cubicle, HidesOneUserForFiveSeconds)
{
	Play("relative father Tom\nopen bathroom\ngoto bathroom\ntouch 1020 300\nwait until cubicle "
		 "taken\npicture "
		 "doors_cubicle_taken");
	Character* pTom = R("Tom")->GetOwner()->GetCharacter();
	// Ada is inside, so Tom is turned away and stays visible.
	TheHouse().GetBathroom()->GetToiletDoor()->EnterDoor(pTom);
	EXPECT_TRUE(pTom->visible());
	EXPECT_FALSE(Ada()->GetCharacter()->visible());

	// While Ada is hidden the player can't leave by the other door, and touching the cubicle again
	// brings the message. The waits add up to more than the five seconds of her stay.
	Play("door livingroom\nexpect room bathroom\nwait 1\ntouch 1020 300\nwait for \"somebody is already in "
		 "there\"\nwait 0.6\ntouch \"OK\"\nwait 5\nexpect cubicle free");
	EXPECT_TRUE(Ada()->GetCharacter()->visible());
	// Being visible again is not enough: a lock left on her controller would keep her from being
	// directed.
	EXPECT_FALSE(Ada()->GetCharacter()->GetAIController()->IsLocked());
}

TEST_F(Cubicle, IsFreeHoweverItsUserLeavesAndWhetherOrNotAnybodyLooks)
{
	// The view stays in the hall, so the cubicle has to be freed while its room is not on show.
	Play("relative father Tom\nopen bathroom\ngoto hall");
	Character* pTom = R("Tom")->GetOwner()->GetCharacter();
	auto GoIn = [&] {
		pTom->GetAIController()->GoToToilet();
		Play("wait until cubicle taken\nexpect seen Tom no");
	};
	GoIn();
	Play("wait 6\nexpect cubicle free\nexpect seen Tom yes");
	GoIn();
	// Tom is called away soon after going in; the cubicle must be free within 0.1 seconds, not
	// when his five are up.
	pTom->GetAIController()->GoToRoom(R("hall"), 400, 450); // as a party calls its guests
	Play("wait 0.1\nexpect cubicle free\nexpect seen Tom yes\nwait 20");
	EXPECT_EQ(pTom->GetPerson()->GetLocation(), R("hall"));
}
} // namespace
