/*
 * Checks who is drawn in front of whom in a room, how people, pets, props and furniture enter and
 * leave it, and smaller rules such as reservations, labels and bonuses. The cases drive a running
 * game through script lines given to Play() and fetch rooms with R(). To read the drawing order, a
 * case gives the nodes it cares about a name that begins with a space, and Stack() joins those
 * names from back to front. The three aliases share one fixture and only group the cases by
 * subject.
 */
#include "tests/world/house/HouseGame.h"
#include "tests/world/house/room/Things.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/appliances/DVDPlayer.h"
#include "world/furniture/Bed.h"
#include "world/garden/Plot.h"
#include "world/house/special/grounds/Garden.h"
#include "world/object/HiddenObject.h"
#include "world/pets/species/Dog.h"

namespace {
using Occupants = HouseGame;
using Furniture = HouseGame;
using Names = HouseGame;

// Of the children that have a name, from the back to the front.
std::string Stack(Room* pRoom, int iLayer)
{
	// Sorting comes first, so that positions changed since the last frame already count in the
	// order that is read.
	pRoom->SortLayers();
	std::string sNames;
	const Sprite* pLayer = pRoom->GetLayer(iLayer);
	// The leading space is the mark of a node named by a case, and it also parts the names in the
	// result. Other children are passed over, so they can't disturb the expected string.
	for (int i = 0; i < pLayer->numChildren(); ++i)
		if (pLayer->getChildAt(i)->name().starts_with(' '))
			sNames += pLayer->getChildAt(i)->name();
	return sNames;
}

// Puts the space in front that Stack() looks for and hands the node back, so that creating and
// naming fit into one expression.
template <class T> Ref<T> Named(const std::string& sName, Ref<T> node)
{
	node->setName(" " + sName);
	return node;
}

// A pair of plain doubles can be compared and printed whole by EXPECT_EQ.
std::pair<double, double> Place(const Character* pBody)
{
	return {pBody->GetPosition().x, pBody->GetPosition().y};
}

TEST_F(Occupants, TheNearerIsInFrontAndTheSiblingsDoorBeforeAll)
{
	Play("relative brother Ben\ngoto Ada");
	Room* pRoom = R("Ada");
	pRoom->GetSiblingsDoor()->setName(" door");
	Ref<Person> walker = Stranger(50), sitter = Stranger(51), sleeper = Stranger(52), near = Stranger(53);
	Character* stands = walker->GetCharacter();
	stands->setName(" stands");
	sitter->GetCharacter()->setName(" sits");
	sleeper->GetCharacter()->setName(" sleeps");
	near->GetCharacter()->setName(" near");
	sitter->GetCharacter()->SetIsSitting(true);
	sleeper->GetCharacter()->SetIsSleeping(true, {}, New<Bed>(0, 0, 1u, FurnitureSettings{"Beds"}));
	// The heights 540 and 540.5 lie on either side of the border between the two character layers:
	// the first belongs to the rear one, the second to the fore one.
	pRoom->AddPersonToRoom(walker, nullptr, Vec2F(300, 540));
	pRoom->AddPersonToRoom(sitter, nullptr, Vec2F(300, 445));
	pRoom->AddPersonToRoom(sleeper, nullptr, Vec2F(300, 500));
	pRoom->AddPersonToRoom(near, nullptr, Vec2F(300, 540.5));
	Ref<Pet> dog = Named("dog", New<Dog>(Pet::kiPetWhiteDog));
	pRoom->AddPetToRoom(dog, nullptr, Vec2F(300, 480));
	Ref<Piece> sofa = Named("sofa", New<Piece>("Sofas", Piece::kiObjectFloor, 450));
	pRoom->AddFurniture(sofa);
	// Both() reads only the two character layers, so the sofa has to be moved into one of them to
	// appear in its result.
	pRoom->UpdateFurnitureLayer(sofa, Room::kiRoomLayerCharRear);
	auto Both = [&] {
		return Stack(pRoom, Room::kiRoomLayerCharRear) + " |" + Stack(pRoom, Room::kiRoomLayerCharFore);
	};
	// Depth isn't plain height for everybody: the sleeper at 500 comes behind the sofa made with
	// 450, and the sitter at 445 comes in front of it.
	EXPECT_EQ(Both(), " sleeps sofa sits dog stands door | near");

	// Going from 540 to 570 carries the walker into the fore layer without a further call, whereas
	// the dog's layer is updated explicitly.
	stands->SetPosition(Vec2F(300, 570));
	dog->SetPosition(Vec2F(300, 420));
	pRoom->UpdatePetLayer(dog);
	const std::string sAfter = " dog sleeps sofa sits door | near stands";
	EXPECT_EQ(Both(), sAfter);

	// Leaving takes the named nodes out of both layers and makes the characters inactive. Coming
	// back has to restore the same order, not the order in which they were added.
	Play("goto hall");
	EXPECT_EQ(Both(), " |");
	EXPECT_FALSE(stands->GetIsActive());
	Play("goto Ada");
	pRoom->redraw();
	EXPECT_EQ(Both(), sAfter);
	EXPECT_TRUE(stands->GetIsActive());

	pRoom->RemovePersonFromRoom(walker);
	pRoom->RemovePetFromRoom(dog);
	pRoom->RemoveFurniture(sofa);
	EXPECT_EQ(Both(), " sleeps sits door | near");
}

TEST_F(Occupants, DoNotSitOnWhatStandsBeforeTheirChair)
{
	Play("litter Ada 0\nfurnish Ada Chairs 0 6 2\nfurnish Ada Toys 0 6 5\ngoto Ada\nwait 2\ntouch 404 320\n"
		 "wait 5\nexpect doing Ada sitting");
	Room* pRoom = R("Ada");
	// The pieces are listed in the order in which they were furnished, so the chair is at 0 and
	// the toy at 1.
	pRoom->GetFurniture()[0]->setName(" chair");
	pRoom->GetFurniture()[1]->setName(" bear");
	pRoom->GetPlayerCharacter()->setName(" Ada");
	EXPECT_EQ(Stack(pRoom, Room::kiRoomLayerCharRear), " chair Ada bear");
}

// The set and the crop are sorted by depth among the people: whoever stands further down the
// screen covers them, whoever stands higher up is covered.
TEST_F(Occupants, AreHiddenByTheTelevisionAndTheCropsInFrontOfThem)
{
	FunctionalObjectManager::Instance()->AddDVDPlayer();
	FunctionalObjectManager::Instance()->m_pDVDPlayer->setName(" set");
	Play("open garden\ngoto livingroom\nwait 1");
	Ref<Person> far = Stranger(50), near = Stranger(51);
	far->GetCharacter()->setName(" far");
	near->GetCharacter()->setName(" near");
	// The nearer person is added first, so the expected order can't come about merely by the order
	// of adding.
	R("livingroom")->AddPersonToRoom(near, nullptr, Vec2F(1150, 578));
	R("livingroom")->AddPersonToRoom(far, nullptr, Vec2F(1150, 550));
	EXPECT_EQ(Stack(R("livingroom"), Room::kiRoomLayerCharFore), " far set near");

	constexpr int kiInSecondRow = 5;
	static_cast<Garden*>(R("garden"))->GetPlot(kiInSecondRow).setName(" crop");
	Play("goto garden\nwait 1");
	// The same two people are used again in the garden, so they leave the living room first.
	R("livingroom")->RemovePersonFromRoom(near);
	R("livingroom")->RemovePersonFromRoom(far);
	R("garden")->AddPersonToRoom(near, nullptr, Vec2F(330, 500));
	R("garden")->AddPersonToRoom(far, nullptr, Vec2F(330, 460));
	EXPECT_EQ(Stack(R("garden"), Room::kiRoomLayerCharRear), " far crop near");
}

TEST_F(Occupants, ComeInAtTheDoorButBabiesAndUnwatchedPetsDoNot)
{
	Room* pHall = R("hall");
	Door* pDoor = DoorOf("hall", "exterior");
	Ref<Person> guest = Stranger(50), baby = Stranger(51);
	baby->GetCharacter()->Dress({.bBaby = true});
	baby->GetCharacter()->SetMovementLocked(false); // as when it is called to a line-up
	// Added twice, the guest is still listed once, and the second call places him at the door.
	pHall->AddPersonToRoom(guest);
	pHall->AddPersonToRoom(guest, pDoor);
	EXPECT_EQ(Place(guest->GetCharacter()), std::pair(250.0, 500.0));
	EXPECT_EQ(std::ranges::count(pHall->GetPeoplePresent(), guest), 1);
	pHall->RemovePersonFromRoom(guest);
	// Removing somebody who is no longer there does no more than leave the trace message expected
	// below.
	pHall->RemovePersonFromRoom(guest);
	Play("expect trace \"Person is NOT in this room!\"");

	// With these limits the door's place of 250, 500 is no longer allowed, so the guest is moved
	// to the nearest one: x rises to 300 and y falls to 430. The baby that comes by the same door
	// isn't moved to that spot.
	pHall->m_iRoomInnerStepX = 300, pHall->m_iRoomCharacterMaxY = 430;
	pHall->AddPersonToRoom(guest, pDoor);
	pHall->AddPersonToRoom(baby, pDoor);
	EXPECT_EQ(Place(guest->GetCharacter()), std::pair(300.0, 430.0));
	EXPECT_EQ(Place(baby->GetCharacter()), std::pair(250.0, 580.0));
	EXPECT_EQ(guest->GetCharacter()->GetDirection(), 1); // into the room
	pHall->RemovePersonFromRoom(guest);
	pHall->AddPersonToRoom(guest, DoorOf("hall", "livingroom"));
	EXPECT_EQ(guest->GetCharacter()->GetDirection(), -1);

	Ref<Room> nursery = New<Room>(50, "", Room::kiRoomTypeFamilyRoom);
	// Once the nursery is the baby's own room, the door passed along no longer decides where it is
	// put.
	baby->SetRoom(nursery);
	nursery->AddPersonToRoom(baby, pDoor);
	EXPECT_EQ(Place(baby->GetCharacter()), std::pair(610.0, 700.0));

	Ref<Pet> pup = New<Dog>(Pet::kiPetWhiteDog);
	// The place asked for lies outside the range checked next, so the pup must have been put
	// somewhere else in the hall, which is entered only afterwards.
	pHall->AddPetToRoom(pup, nullptr, Vec2F(900, 600));
	EXPECT_TRUE(pup->x() >= 300 && pup->x() <= 700 && pup->y() >= 420 && pup->y() <= 550);
	Play("goto hall");
	EXPECT_TRUE(pup->isInside(pHall));
}

// A held reservation doesn't run out, however long it lasts. Each release starts the twenty
// seconds anew: 15 and 19 seconds together are more than 20, yet only 19 have passed since the
// second release, and one more ends it.
TEST_F(Occupants, AReservationOutlastsItsReleaseByTwentySeconds)
{
	Room* pKitchen = R("kitchen");
	pKitchen->Reserve(true);
	pKitchen->UpdateLoop(100);
	pKitchen->Reserve(false);
	pKitchen->UpdateLoop(15);
	pKitchen->Reserve(false);
	pKitchen->UpdateLoop(19);
	EXPECT_TRUE(pKitchen->Reserved());
	pKitchen->UpdateLoop(1);
	EXPECT_FALSE(pKitchen->Reserved());
}

TEST_F(Occupants, PropsHearOfEveryStepAndMayLeaveInTheMiddleOfOne)
{
	// Static because the member functions of a local class can't use the ordinary local variables
	// around it. It therefore outlives the case and is cleared before use.
	static std::string s_sHeard;
	struct Prop : GameObject
	{
		using GameObject::GameObject;
		void EnterBeforeFade() override { s_sHeard += "before "; }
		void Enter() override { s_sHeard += "enter "; }
		void Exit() override { s_sHeard += "exit "; }
		void ExitAfterFade() override { s_sHeard += "after"; }
	};
	struct Puff : GameObject
	{
		using GameObject::GameObject;
		// Takes itself out while the room is still telling its objects that it has been entered.
		void Enter() override { GetRoom()->RemoveGameObject(this); }
	};
	s_sHeard.clear();
	Room* pHall = R("hall");
	Ref<Prop> prop = New<Prop>(0, 0);
	// The puff is added before the prop, so it vanishes before the prop's turn. If the room lost
	// its place in the list then, the prop would miss its "enter".
	pHall->AddGameObject(New<Puff>(0, 0), Room::kiRoomLayerMid);
	pHall->AddGameObject(prop, Room::kiRoomLayerMid);
	// An object that is already in the room is refused, even for another layer.
	EXPECT_FALSE(pHall->AddGameObject(prop, Room::kiRoomLayerFore));
	Ref<HiddenObject> key = New<HiddenObject>(400, 560);
	pHall->AddHiddenObject(key);
	Play("goto hall");
	EXPECT_EQ(key->parent(), pHall->GetLayer(Room::kiRoomLayerCharFore));
	Play("goto exterior");
	EXPECT_EQ(s_sHeard, "before enter exit after");
	EXPECT_EQ(pHall->GetLayer(Room::kiRoomLayerMid)->numChildren(), 1);
}

TEST_F(Furniture, MakesWayForAParentsDoorAndCountsOnlyWhileItIsOut)
{
	Room* pRoom = R("Ada");
	Ref<Piece> rug = New<Piece>("Toys", Piece::kiObjectFloor),
			   pram = New<Piece>("Buggies", Piece::kiObjectFloor),
			   painting = New<Piece>("Paintings", Piece::kiObjectWall);
	Ref<Bed> bed = New<Bed>(0, 0, 7, FurnitureSettings{"Beds"});
	// Six pieces are offered but four count: the rug given a second time and the piece of the
	// category "Doors" are left out.
	for (FurnitureObject* pItem : std::initializer_list<FurnitureObject*>{rug, rug, pram, painting, bed})
		pRoom->AddFurniture(pItem);
	pRoom->AddFurniture(New<Piece>("Doors", Piece::kiObjectFloor));
	EXPECT_EQ(pRoom->GetNumFurnitureInRoom(), 4);
	EXPECT_EQ(pRoom->GetBed(), bed);
	EXPECT_FALSE(pRoom->CheckForFurnitureOverDoors());

	// The father's arrival brings a door into Ada's room. The painting on the wall gives way to it
	// and is put into storage, while the rug on the floor stays.
	Play("relative father Tom\ngoto Ada");
	EXPECT_TRUE(painting->m_bStored);
	EXPECT_FALSE(rug->m_bStored);
	EXPECT_TRUE(pRoom->GetRoomMarkerRectList().empty());

	// With the painting already stored, only the rug is left out of four. Stored pieces drop out
	// of the count and of GetBed(), but HasPram() and the search by ID still find them.
	pram->Store();
	bed->Store();
	EXPECT_EQ(pRoom->GetNumFurnitureInRoom(), 1);
	EXPECT_TRUE(pRoom->HasPram());
	EXPECT_FALSE(pRoom->GetBed());
	EXPECT_EQ(pRoom->GetFurnitureByID(7), bed);
}

TEST_F(Names, ARoomIsCalledAfterItsFirstOwner)
{
	using Lines = std::vector<std::string>;
	Ref<Person> tom = Stranger(50);
	tom->SetForename("Tom"), tom->SetSurname("Jones"), tom->SetNickname("Grandad");
	tom->SetDateOfBirth(FamilyDate(1901, 0, 1)), tom->SetDateOfDeath(FamilyDate(1985, 5, 2));
	Ref<Room> room = New<Room>(50, "", Room::kiRoomTypeFamilyRoom);
	room->SetOwner(tom);
	// The second owner changes nothing: the labels below are still made from the first one's name,
	// nickname and years.
	room->SetOwner(Ada());
	EXPECT_EQ(room->GetRoomLabels(), (Lines{"Tom Jones' Room", "Grandad", "1901 - 1985"}));
	EXPECT_TRUE(room->m_pBank);

	Ref<Room> corridor = New<Room>(0, "", Room::kiRoomTypeChildCorridor);
	corridor->SetOwner(Ada());
	EXPECT_EQ(corridor->GetRoomLabels(), Lines{"Ada Smith's Children"});
	EXPECT_TRUE(corridor->IsBuilt());

	// The hall accepts no owner and so gets no bank either.
	R("hall")->SetOwner(tom);
	EXPECT_FALSE(R("hall")->GetOwner() || R("hall")->m_pBank);
}

TEST_F(Occupants, ABurpPaysItsBonusAndALostGameNothing)
{
	Play("goto Ada\ncoins 0");
	R("Ada")->BabyMinigameEnded(false);
	// The six seconds give coins time to arrive, so that a wrongly paid bonus would show.
	Play("wait 6\nexpect coins 0");
	R("Ada")->BabyMinigameEnded(true);
	Play("expect \"Burping Bonus!\"\nwait 6\nexpect coins 250");
}

// Both corners of the box belong to it. The nearest edge wins: 200, 500 is 50 from the right edge
// and 200 from the left, so it moves to x 250. In a tie the right edge beats the left, as for 125,
// 320, and the lower beats the upper, as for 200, 50. A point on the edge counts as obstructed but
// stays where it is.
TEST(Obstructions, MoveAPointToTheirNearestEdge)
{
	const RoomObstruction tall({0, -200}, {250, 840}), wide({0, 0}, {400, 100});
	const struct
	{
		const RoomObstruction& obstruction;
		Vec2F vPoint, vFree;
	} kaCases[] = {
		{tall, {200, 500}, {250, 500}},	  {tall, {100, 500}, {0, 500}},	  {tall, {125, 320}, {250, 320}},
		{tall, {100, -190}, {100, -200}}, {tall, {250, 840}, {250, 840}}, {wide, {200, 50}, {200, 100}},
	};
	for (const auto& [obstruction, vPoint, vFree] : kaCases) {
		Vec2F vFound;
		EXPECT_TRUE(obstruction.IsPointObstructed(vPoint, &vFound));
		EXPECT_EQ(std::pair(vFound.x, vFound.y), std::pair(vFree.x, vFree.y)) << vPoint.x << ", " << vPoint.y;
	}
	EXPECT_FALSE(tall.IsPointObstructed({250.5, 500}));
}
} // namespace
