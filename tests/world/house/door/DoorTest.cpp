/*
 * Checks how the doors of a room are placed and what a tap on one does. The layout tests add,
 * remove and reorder doors and read their positions; the tap tests walk through doors or are
 * stopped by locks, levels, prices and dynamite; the menu tests use the menu that opens at a door.
 * Where something is paid for, the purse or the building time is changed between question and
 * answer, because both must be looked at again at that moment.
 */
#include "game/QMR.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "screens/ghost/Ghost.h"
#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/functionalObject/FunctionalObjectManager.h"

namespace {
using DoorLayout = HouseGame;
using DoorTaps = HouseGame;
using DoorMenu = HouseGame;

// The forenames of those behind the doors of a wall, from left to right.
std::string Order(const Room* pRoom, int iWall)
{
	// Sorted by x, the map gives the order from left to right. Two doors at the same x would leave
	// one name, so an overlap shows as a name too few.
	std::map<double, std::string> aNames;
	// The owner is asked for before the wall is compared, so doors on the other walls need a
	// connecting room too.
	for (Door* pDoor : pRoom->GetAllDoors())
		if (const Person* pOwner = pDoor->GetConnectingRoom()->GetOwner(); pDoor->GetDoorWall() == iWall)
			aNames[pDoor->x()] = pOwner ? pOwner->GetForename() : "-";
	std::string sOrder;
	for (const auto& [x, sName] : aNames)
		sOrder += sName + " ";
	return sOrder;
}

TEST_F(DoorLayout, WomenAndTheirPartnersComeFirstThenTheEldest)
{
	Play("relative father Tom\nrelative mother Sue\nrelative husband Zed of Sue\nrelative son bob of "
		 "Tom\nrelative son Cy of Tom");
	Room* pRoom = R("Ada");
	EXPECT_EQ(Order(pRoom, Room::kiWallRear), "Sue Tom ");
	EXPECT_EQ(pRoom->GetMothersDoor()->x(), 149);
	EXPECT_EQ(pRoom->GetFathersDoor()->x(), 358);

	// Added in another order than the one expected, so the wall itself must sort them; rooms
	// without an owner show as a dash.
	for (const char* sName : {"Cy", "Zed", "bob", "hall", "kitchen"})
		pRoom->AddDoor(Door::kiDoorTypeUp, Room::kiWallRear, R(sName), -1);
	EXPECT_EQ(Order(pRoom, Room::kiWallRear), "Sue Zed - - bob Cy Tom ");
	// Cy is now one day older than Tom and goes before him, while bob, who stood first of the
	// three, ends last.
	R("Tom")->GetOwner()->SetDateOfBirth(FamilyDate(1950, 5, 2));
	R("Cy")->GetOwner()->SetDateOfBirth(FamilyDate(1950, 5, 1));
	pRoom->RepositionDoorsOnWall(Room::kiWallRear);
	EXPECT_EQ(Order(pRoom, Room::kiWallRear), "Sue Zed - - Cy Tom bob ");

	pRoom->AddDoorMarkers();
	ASSERT_EQ(pRoom->GetRoomMarkerRectList().size(), 2);
	EXPECT_EQ(pRoom->GetRoomMarkerRectList()[1].x, 4 + 146);
}

TEST_F(DoorLayout, SideDoorsFaceEachOtherAndFollowTheWall)
{
	Play("relative husband Max\nrelative sister Eve\nrelative son Kit");
	EXPECT_EQ(DoorOf("Ada", "Max")->GetDoorWall(), Room::kiWallRight);
	EXPECT_EQ(DoorOf("Max", "Ada")->GetDoorWall(), Room::kiWallLeft);
	EXPECT_EQ(DoorOf("Ada", "Eve")->GetDoorWall(), Room::kiWallLeft);
	EXPECT_EQ(DoorOf("Ada", "livingroom")->x(), 36);
	EXPECT_EQ(DoorOf("Ada", "Kit")->x(), 405);
	Play("resize Ada 2");
	EXPECT_EQ(DoorOf("Ada", "Max")->x(), 1824 - 108);
	EXPECT_EQ(DoorOf("Ada", "Eve")->x(), 37);

	Ref<Room> pCorridor = New<Room>(House::kuiCorridorRoomID, "", Room::kiRoomTypeChildCorridor);
	pCorridor->AddDoor(Door::kiDoorTypeDown, Room::kiWallFront, R("hall"), -1);
	// Three doors fit into 1024; the fourth and fifth widen the corridor. The first door keeps its
	// 401 from the right edge and so moves from 623 to 938.
	for (int iWidth : {1024, 1024, 1024, 1130, 1339}) {
		pCorridor->AddDoor(Door::kiDoorTypeUp, Room::kiWallRear, R("Kit"), -1);
		EXPECT_EQ(pCorridor->GetRoomWidth(), iWidth);
		EXPECT_EQ(pCorridor->GetFirstDoor()->x(), iWidth - 401);
	}
}

TEST_F(DoorLayout, ARemovedDoorLeavesItsSlotAndItsPlace)
{
	Play("relative mother Sue\nrelative father Tom\ngoto Ada");
	// The Ref keeps the door alive after its room lets go of it, for the questions and the second
	// removal below.
	Ref<Door> pDoor = R("Ada")->GetMothersDoor();
	R("Ada")->RemoveDoor(pDoor);
	EXPECT_EQ(R("Ada")->GetMothersDoor(), nullptr);
	EXPECT_EQ(pDoor->parent(), nullptr);
	EXPECT_EQ(R("Ada")->GetFathersDoor()->x(), 149);
	R("Ada")->RemoveDoor(pDoor);
	Play("expect trace \"Door does not exist in this room\"");
}

TEST_F(DoorTaps, ALockedDoorOrAHeldPlayerGoesNowhere)
{
	Play("goto hall");
	R("hall")->LockDoors(true);
	Play("door livingroom\nexpect room hall");
	TheHouse().UnlockAllDoors();
	Ada()->GetCharacter()->GetAIController()->LockPosition();
	Play("door livingroom\nexpect room hall");
	Ada()->GetCharacter()->GetAIController()->UnlockPosition();
	Play("door livingroom\nexpect room livingroom");
	EXPECT_EQ(Ada()->GetLocation(), R("livingroom"));
}

TEST_F(DoorTaps, WithoutThePlayerTheViewGoesAlone)
{
	Play("relative son Kit\nrelative son Leo\nopen Kit Leo\ngoto hall");
	// No person is given, so the view moves alone and Ada is still in the hall after the doors
	// that follow.
	TheHouse().TraverseToRoom(R("livingroom"));
	Play("door Ada\ndoor Kit\nwait 0.2\ntouch \"VISIT ROOM\"\nwait until room != Ada");
	EXPECT_EQ(Ada()->GetLocation(), R("hall"));
}

TEST_F(DoorTaps, TheGhostExplainsDoorsThatAreShut)
{
	const std::string kaCases[][3] = {{"hall", "hub", "why not come back at level 8?"},
									  {"ballroom", "cinema", "by the time you reach level 65.."}};
	Play("open ballroom");
	for (const auto& [sRoom, sDoor, sText] : kaCases)
		Play("goto " + sRoom + "\ndoor " + sDoor + "\nwait for \"" + sText +
			 "\"\nwait 1\ntouch \"OK\"\nwait 1");
}

TEST_F(DoorTaps, AnEarlyUnlockIsPaidOnlyWithJewelsThatAreStillThere)
{
	// Stops at the second question, before its YES, so that the purse can change in between: with
	// 199 jewels the price of 200 is one too high and nothing is taken.
	const std::string sAsk = "door bathroom\nwait for \"right now for 200 jewels?\"\nwait 1\ntouch "
							 "\"YES\"\nwait for \"unlock this room now?\"\nwait 1";
	SetPurse(0, 250);
	Play("goto livingroom\n" + sAsk);
	SetPurse(0, 199);
	Play("touch \"YES\"\nwait 2\nexpect built bathroom no");
	EXPECT_EQ(Jewels(), 199);

	SetPurse(0, 250);
	Play("touch \"OK\"\nwait 2\n" + sAsk + "\ntouch \"YES\"\nwait 2\nexpect built bathroom yes");
	EXPECT_EQ(Jewels(), 50);
}

TEST_F(DoorTaps, TheHatchStaysShutWhenTheCoinsWentWhileTheFuseBurned)
{
	const std::string sBuy = "door caves\nwait for \"250,000 Coins\"\nwait 1\ntouch \"YES\"";
	SetPurse(250000, 0);
	Play("item 180000 1\nopen orchard\nresize orchard 2\nhatch\ngoto orchard\n" + sBuy);
	// The coins go after YES but before the fuse is through; one coin short of the price must be
	// enough to keep the hatch shut.
	SetPurse(249999, 0);
	Play("wait 3\nexpect built caves no");
	EXPECT_EQ(Coins(), 249999);

	SetPurse(250001, 0);
	Play("touch \"CANCEL\"\nwait 2\n" + sBuy + "\nwait 3\nexpect built caves yes");
	EXPECT_EQ(Coins(), 1);
}

TEST_F(DoorTaps, TheHoleToTheCavesIsTappedWhereItIsDrawn)
{
	Play("open garden orchard caves\nresize orchard 2\nhatch\ngoto orchard\nwait 1");
	const Door& hole = *R("orchard")->GetDoorToRoom(R("caves"));
	constexpr double kfMiddle = 140, kfHeight = 130;
	for (double y : {10.0, kfHeight - 10})
		EXPECT_TRUE(hole.IsInside(hole.x() + kfMiddle, hole.y() + y)) << y;
	EXPECT_FALSE(hole.IsInside(hole.x() + kfMiddle, hole.y() + kfHeight + 10));
}

TEST_F(DoorTaps, AChamberDoorIsExplainedFirstAndThenBlastedForOneStick)
{
	Play("run parts/into_caves.play");
	Door* pDoor =
		R("caves")->AddDoor(Door::kiDoorTypeLevel, Room::kiWallRear, R("caves"), -1,
							{.iWallPos = 512, .sTexture = "shared/CAVE_DOOR_CLOSED", .iOffsetY = -20});
	int iPaid = 0;
	auto request = [&] {
		// The count is above zero after the first increment, so the callback agrees each time
		// while it tells how often it was asked to pay.
		FunctionalObjectManager::Instance()->InteractTNT([&] { return ++iPaid > 0; }, 600, 380, pDoor);
	};

	request();
	Play("wait 1.5\nexpect item 180030 1\nexpect no \"YES\"");
	while (Ghost::Instance()->Active())
		Play("touch \"OK\"\nwait 1.5");
	Play("item 1200003043 1");
	request();
	Play("wait for \"You have 1 stick left.\"\nwait 1\ntouch \"YES\"\nwait 1\nexpect thing DYNAMITE");
	EXPECT_EQ(iPaid, 1);
	Play("wait 1.5\nexpect no thing DYNAMITE\nitem 1200003043 0");
	EXPECT_EQ(pDoor->y(), 79);

	request();
	Play("wait for \"out of TNT!\"\nwait 1\ntouch \"OK\"\nwait for \"Sticks\" 3");
	EXPECT_EQ(iPaid, 1);
}

TEST_F(DoorTaps, ABlastedChamberDoorLeadsToTheNextChamberOnce)
{
	Play("open caves\ngoto caves");
	CrystalCaves::Instance()->SetInCaves(true);
	Door* pDoor =
		R("caves")->AddDoor(Door::kiDoorTypeLevel, Room::kiWallRear, R("caves"), -1,
							{.iWallPos = 512, .sTexture = "shared/CAVE_DOOR_CLOSED", .iOffsetY = -20});
	pDoor->DoorInstanceClicked();
	EXPECT_FALSE(TheHouse().IsTransitioningRooms());
	pDoor->BlowCaveDoor();
	EXPECT_EQ(pDoor->y(), 79);
	Play("wait 0.3\npicture doors_chamber_blown");

	EXPECT_FALSE(TheHouse().TraverseToRoom(R("caves"))) << "the view alone has no door to go by";
	// The door leads from the caves to the caves, so the room alone does not tell the way and the
	// door is named. The same call again is refused, which keeps two quick taps from starting two
	// walks.
	EXPECT_TRUE(TheHouse().TraverseToRoom(R("caves"), Ada(), {.pCaveDoor = pDoor}));
	EXPECT_FALSE(TheHouse().TraverseToRoom(R("caves"), Ada(), {.pCaveDoor = pDoor}));
	Play("wait 1");
	EXPECT_TRUE(Ada()->GetCharacter()->visible());
	EXPECT_TRUE(R("caves")->isActive());
}

TEST_F(DoorTaps, TheFriendsDoorLeadsToNoRoomButFriendsComeInThroughIt)
{
	Play("open friends\ngoto livingroom\ndoor friends\nwait for \"the other wing\"\nexpect room "
		 "livingroom\nrelative "
		 "son Kit");
	Door* pStairs = R("Kit")->AddDoor(Door::kiDoorTypeDown, Room::kiWallFront, R("livingroom"), -1);
	// Who comes down Kit's stairs enters the living room by the friends' door; with no door named
	// there is no entry.
	EXPECT_EQ(TheHouse().GetEntryDoor(pStairs, R("Kit"), R("livingroom")), DoorOf("livingroom", "friends"));
	EXPECT_EQ(TheHouse().GetEntryDoor(nullptr, R("Kit"), R("livingroom")), nullptr);
}

TEST_F(DoorMenu, TheCorridorOnlyNeedsUnlockingAtItsLevel)
{
	Play("level 8\nwait 10\nrun parts/next_start.play\ngoto hall\ndoor hub\nwait 0.2\ntouch \"Unlock\"\nwait "
		 "1\ndoor hub\nexpect room hub");
}

TEST_F(DoorMenu, ScrollsThroughMoreThanFourRoomsAndShowsAVisitorOnlyTheFinishedOnes)
{
	for (std::string sName : {"Ann", "Bea", "Cat", "Dot", "Eve"})
		Play("relative daughter " + sName);
	// Four rooms show at a time: Eve, the fifth, comes up as Ann goes, and each arrow disappears
	// at its end of the list.
	Play(R"(goto Ada
		door Ann
		wait 0.2
		expect "Children"
		expect no "Eve Smith"
		expect no thing rooms_up
		touch rooms_down
		expect "Eve Smith"
		expect no "Ann Smith"
		expect no thing rooms_down
		touch rooms_up
		expect "Ann Smith"
		goto hall
		goto Ada)");
	// The flag is static and would outlive this test, so it is set back at the end.
	QMR::m_bVisitingMode = true;
	Play("door Ann\nwait 0.2\nexpect no \"Children\"\nopen Eve\ndoor Ann\nwait 0.2\nexpect \"Eve "
		 "Smith\"\nexpect no \"BUILD ROOM\"");
	QMR::m_bVisitingMode = false;
}

TEST_F(DoorMenu, ASkipConfirmedAfterTheBuildersHaveGoneIsFree)
{
	SetPurse(300, 100);
	Play("goto livingroom\ndoor kitchen\nwait 0.2\ntouch \"BUILD ROOM\"\nwait for \"00:23:58\"");
	EXPECT_EQ(Coins(), 50);
	EXPECT_TRUE(DoorOf("livingroom", "kitchen")->HasBuildAnim());
	// One second is left while the question stays open for two, so the kitchen is finished when
	// YES comes and the 100 jewels remain.
	R("kitchen")->m_fConstructionTimeRemaining = 1;
	Play("touch \"SKIP\"\nwait 2\ntouch \"YES\"\nwait 1\nexpect \"Unlock\"");
	EXPECT_EQ(Jewels(), 100);
	EXPECT_FALSE(DoorOf("livingroom", "kitchen")->HasBuildAnim());
}
} // namespace
