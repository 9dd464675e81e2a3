/*
 * Follows people on foot: Ada under the player's orders, relatives finding their way through the
 * house, and pairs who meet. Walks report through callbacks, one for arriving and, for Ada, one
 * for being cancelled, and the tests count these to see that each walk ends just once. Positions
 * are compared after exact stretches of time, so the tests depend on Live's step of 0.05 seconds
 * and on the walking speed.
 */
#include "game/play/GameMain.h"
#include "tests/world/character/LivelyHouse.h"
#include "world/character/AnimFsm.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/PathFinding.h"

namespace {
using Walks = LivelyHouse;

TEST_F(Walks, TheOwnerGoesWhereSheIsSent)
{
	Play("roam Ada hall 200 420");
	AI& ada = MindOf("Ada");
	int iReached = 0, iCancelled = 0;
	auto walk = [&](Vec2F vTo) {
		ada.StartPlayerWalkToDestBehaviour(
			vTo, [&] { ++iReached; }, [&] { ++iCancelled; });
	};

	// The first step of each walk goes into planning it.
	walk({800, 420});
	// Eleven steps, of which ten are walked: half a second for the 300 from x 200 to 500, which is
	// 600 a second.
	Live(0.55);
	EXPECT_TRUE(StandsAt("Ada", {500, 420}));
	EXPECT_EQ(BodyOf("Ada").m_iCurrentAnim, AnimFsm::kiAnimWalkRight);
	walk({500, 9000}); // she turns at once, and is half as fast towards the front
	// Five steps, four of them walked: 0.2 seconds at 300 a second take her from y 420 to 480.
	Live(0.25);
	EXPECT_TRUE(StandsAt("Ada", {500, 480}));
	EXPECT_EQ(iCancelled, 1);

	GameMain::Instance()->HoldPlay(GameMain::kiDialogGhost);
	Live(1);
	EXPECT_TRUE(StandsAt("Ada", {500, 480}));
	GameMain::Instance()->ResumePlay();
	Live(5);
	// The y of 9000 is cut back to the edge of the floor, and stopping there counts as having
	// arrived.
	EXPECT_TRUE(StandsAt("Ada", {500, Room::kiRoomCharacterMaxY}));
	EXPECT_EQ(std::pair(iReached, iCancelled), std::pair(1, 1));

	// Carried off in mid-walk, she doesn't go back.
	walk({200, 500});
	Live(0.2);
	GameMain::Instance()->MoveOwnerToRoom(R("livingroom"));
	Live(10);
	EXPECT_EQ(Ada()->GetLocation(), R("livingroom"));
	EXPECT_EQ(std::pair(iReached, iCancelled), std::pair(1, 2));
	// Nor to where she only stood.
	GameMain::Instance()->MoveOwnerToRoom(R("hall"), false, Vec2F(700, 450));
	Live(3);
	EXPECT_TRUE(StandsAt("Ada", {700, 450}));

	ada.LockPosition();
	Live(10);
	// A lock without a time was still open; this one replaces it. It holds at 4.9 seconds and is
	// over at 5.1.
	ada.LockPosition(5);
	Live(4.9);
	EXPECT_TRUE(ada.IsLocked());
	Live(0.2);
	EXPECT_FALSE(ada.IsLocked());
}

TEST_F(Walks, RelativesFindTheirWayAndObeyOrders)
{
	Play("relative father Tom\nopen Tom kitchen photoroom pool\nroam Tom exterior 500 500");
	// The route leaves out the room where it starts and ends with the destination.
	EXPECT_EQ(PathFinding::FindRouteToRoom(R("exterior"), R("livingroom")),
			  (std::vector{R("hall"), R("livingroom")}));
	EXPECT_TRUE(PathFinding::WouldRouteExistIfRoomWasDeleted(R("Ada"), R("Tom"), R("kitchen")));
	// The way to Tom's room leads through Ada's, so without hers it is cut off.
	EXPECT_FALSE(PathFinding::WouldRouteExistIfRoomWasDeleted(R("hall"), R("Tom"), R("Ada")));

	AI& tom = MindOf("Tom");
	tom.SetAIControl(AI::kiAIControlNone);
	int iArrivals = 0;
	tom.GoToRoom(R("Tom"), 600, 500, [&](Character* p) { iArrivals += p == &BodyOf("Tom"); });
	Live(1);
	// The change comes in mid-walk. He must still arrive, and planning again must not report the
	// arrival twice.
	FamilyManager::Instance()->SetHouseStructureModified();
	Live(30);
	EXPECT_EQ(Who("Tom")->GetLocation(), R("Tom"));
	EXPECT_TRUE(StandsAt("Tom", {600, 500}));
	EXPECT_EQ(iArrivals, 1);

	// Back through the door in which he stands: a walk of no length.
	tom.GoToRoom(R("Ada"), 600, 500);
	ASSERT_TRUE(LiveUntil([&] { return Who("Tom")->GetLocation() == R("Ada"); }));
	tom.GoToRoom(R("Tom"), 400, 450);
	Live(10);
	EXPECT_TRUE(StandsAt("Tom", {400, 450}));

	// The room gets an ID but isn't put into the house here, so no route leads to it. The order
	// must be dropped and leave him idle.
	auto island = New<Room>(TheHouse().AllocateIDForNewRoom(), "", Room::kiRoomTypeFamilyRoom);
	tom.GoToRoom(island, 400, 450);
	Live(3);
	EXPECT_TRUE(tom.IsIdle());

	tom.SetAIControl(AI::kiAIControlAIControl);
	tom.BeginLineUp(2);
	Live(60);
	EXPECT_EQ(Who("Tom")->GetLocation(), R("photoroom"));
	EXPECT_TRUE(StandsAt("Tom", {290, 480}));
	tom.EndLineUp();
	EXPECT_TRUE(LiveUntil([&] { return Who("Tom")->GetLocation() == R("Tom"); }));
	EXPECT_FALSE(BodyOf("Tom").m_bNeedsIconDisabled);

	tom.SetAIMode(AI::kiAIModeFollowing);
	Live(40);
	EXPECT_EQ(Who("Tom")->GetLocation(), Ada()->GetLocation());
	EXPECT_LT(BodyOf("Tom").GetPosition().DistanceFrom(BodyOf("Ada").GetPosition()), 230);

	// Laps, and then a friend without a room of their own walks on somewhere else.
	Character& body = BodyOf("Tom");
	tom.EnterPool({500, 500});
	// Both ends of a lap are compared exactly, so a swimmer has to land on 1750 and on 600 and not
	// skip past them between two steps.
	EXPECT_TRUE(LiveUntil([&] { return body.GetIsSwimming() && body.GetPosition().x == 1750; }, 60));
	EXPECT_TRUE(LiveUntil([&] { return body.GetPosition().x == 600; }));
	body.SetIsFriend(true);
	body.GetPerson()->SetRoom(nullptr);
	body.ExitPool();
	EXPECT_TRUE(LiveUntil([&] { return body.GetPerson()->GetLocation() != R("pool"); }));
	EXPECT_FALSE(body.GetIsSwimming());
	// With no room to call home, the mode has to turn into wandering.
	tom.SetAIMode(AI::kiAIModeHome);
	Live(5);
	EXPECT_EQ(tom.GetAIMode(), AI::kiAIModeWandering);
}

TEST_F(Walks, PeopleMeet)
{
	Play("relative father Tom\nrelative wife Sue of Tom\nrelative son Bob\nopen Tom Sue Bob\ngoto hall");
	// Leaves Tom alone in the hall with sOther, the one not wanted being sent to Bob's room, so
	// there is one partner to choose. Returns the action and how far to the right of Tom the other
	// stands, once both are in position for the same action.
	auto meet = [&](const std::string& sOther) {
		for (const char* sName : {"Sue", "Bob"})
			Play(std::string("roam ") + sName + (sName == sOther ? " hall 700 500" : " Bob 500 500"));
		Play("roam Tom hall 300 500");
		EXPECT_TRUE(MindOf("Tom").TryToStartInteraction());
		const int iAction = MindOf("Tom").GetCurrentGoalAction();
		EXPECT_TRUE(LiveUntilDoing("Tom", iAction) && LiveUntilDoing(sOther, iAction));
		Live(0.2);
		return std::pair(iAction,
						 int(std::lround(BodyOf(sOther).GetPosition().x - BodyOf("Tom").GetPosition().x)));
	};
	EXPECT_EQ(meet("Sue"), std::pair(int(AI::kiActionHug), 60));
	EXPECT_EQ(BodyOf("Sue").m_iCurrentAnim, AnimFsm::kiAnimHugLeft);
	MindOf("Tom").CancelCurrentAction();
	// Cancelling for one of the pair must release the other as well.
	EXPECT_TRUE(MindOf("Sue").IsIdle());

	std::map<int, std::set<int>> aSpacings;
	// Talking or greeting is left to chance, so the meeting is repeated until both are all but
	// sure to have come up; the map keeps the distances seen for each.
	for (int i = 0; i < 24; ++i) {
		auto [iAction, iSpacing] = meet("Bob");
		if (!aSpacings.contains(iAction))
			Play(iAction == AI::kiActionTalk ? "wait 0.3\npicture talking" : "wait 0.3\npicture greeting");
		aSpacings[iAction].insert(iSpacing);
		EXPECT_EQ(std::pair(BodyOf("Tom").GetDirection(), BodyOf("Bob").GetDirection()), std::pair(1, -1))
			<< "they face each other";
		EXPECT_EQ(BodyOf("Bob").GetFacialAnimator()->GetIsTalking(), iAction == AI::kiActionTalk);
	}
	// Now and then a spot has to give way to something that stands there.
	EXPECT_EQ(aSpacings.size(), 2u);
	EXPECT_TRUE(aSpacings[AI::kiActionTalk].contains(200));
	EXPECT_TRUE(aSpacings[AI::kiActionGreet].contains(100));

	// Neither the owner nor somebody who has been borrowed is asked.
	Play("roam Tom hall 300 500\nroam Ada hall 700 450\nroam Sue Bob 500 500");
	// Bob is still in the hall from the last meeting, so he and Ada are the only ones there, and
	// neither may be chosen.
	MindOf("Bob").SetAIMode(AI::kiAIModeFollowing);
	EXPECT_FALSE(MindOf("Tom").TryToStartInteraction());

	MindOf("Tom").Clicked();
	EXPECT_TRUE(LiveUntilDoing("Ada", AI::kiActionHug));
	// Tom was put at x 300, so she comes to stand 70 to his right.
	EXPECT_TRUE(StandsAt("Ada", {370, 500}));
}
} // namespace
