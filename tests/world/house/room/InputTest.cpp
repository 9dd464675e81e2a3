/*
 * Checks who gets a touch when several things in a room lie under the finger, and when a press
 * scrolls the room instead. Spies replace the click handling of furniture, people, pets and
 * critters: each accepts one tap, writes its name into a shared string and lets later taps
 * through, so the string shows the order from front to back. The scrolling tests send touches and
 * drags and compare the room's offset, which is zero or negative, with worked-out values.
 */
#include "goals/minigames/critters/Critter.h"
#include "platform/display/Image.h"
#include "platform/display/Stage.h"
#include "tests/world/house/HouseGame.h"
#include "tests/world/house/room/Things.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/furniture/Bed.h"
#include "world/furniture/RoomEditor.h"
#include "world/object/Rubbish.h"
#include "world/pets/species/Dog.h"

namespace {
using display::Phase;

// Each of these lies under the finger until it has been tapped once.
std::string s_sTapped;
// Names are looked up as parts of the string, so none may be contained in another. A repeated name
// is refused and not written again.
bool Takes(const std::string& sName)
{
	if (s_sTapped.find(sName) != s_sTapped.npos)
		return false;
	s_sTapped += sName + " ";
	return true;
}

template <class Base> struct Spy : Base
{
	template <class... Args> explicit Spy(const char* sName, Args... args) : Base(args...), m_sName(sName) {}
	bool IsInside(double, double) override { return s_sTapped.find(m_sName) == s_sTapped.npos; }
	void MouseClick(const Vec2F&) override { Takes(m_sName); }
	std::string m_sName;
};
struct SpyBed : Spy<Bed>
{
	// It stands in front of the other pieces.
	SpyBed() : Spy("bed", 0, 7, 1u, FurnitureSettings{"Beds"}) {}
	bool Occupied() const override { return true; }
	bool TouchedMattress(double, double) const override { return Takes("bed"); }
};
struct SpyBody : Character
{
	using Character::Character;
	bool MouseClickTest(double, double) override { return Takes("person"); }
	bool MouseClickTestNeedsIcon(double, double) override { return Takes("need"); }
};
struct SpyPet : Dog
{
	SpyPet() : Dog(kiPetWhiteDog) {}
	bool MouseClickTest(double, double) override { return Takes("pet"); }
};
struct SpyCritter : Critter
{
	SpyCritter() : Critter(kiType_Mouse) {}
	// One pixel further and the finger is 40 away instead of 39, which is out of reach, so the
	// next tap goes on to what lies behind.
	void MouseClick() override { Takes("critter"), setX(x() + 1); }
};

// Its picture fills the whole room.
template <class Thing> Ref<Thing> Seen(Ref<Thing> thing)
{
	Ref<display::Quad> picture = New<display::Quad>(4000, 4000, 0xFFFFFF);
	// Reaches 2000 to either side, above and below, so the finger hits it wherever in the room the
	// thing stands.
	picture->setPosition(-2000, -2000);
	thing->addChild(picture);
	return thing;
}

class Input : public HouseGame
{
protected:
	// The string outlives a test, so each one starts by clearing it.
	Input() { s_sTapped.clear(); }
	static void Finger(Phase ePhase, double x, double y = 450)
	{
		display::Stage::Instance()->touch(0, ePhase, x, y);
	}
};

TEST_F(Input, ATapGoesToWhatIsSeenInFront)
{
	Play("relative father Tom\nopen Tom\ngoto Ada\nlitter Ada 0");
	Room* pRoom = R("Ada");
	// All on the door to Tom's room, at (230, 200) of a room that stands 56 from the screen's edge; added in
	// the opposite of their order.
	pRoom->AddFurniture(Seen(New<Spy<Piece>>("painting", "Paintings", Piece::kiObjectWall)));
	pRoom->AddFurniture(Seen(New<Spy<Piece>>("dresser", "Dressers", Piece::kiObjectWallFloor)));
	pRoom->AddFurniture(New<Spy<Piece>>("rug", "Toys", Piece::kiObjectFloor)); // seen elsewhere
	pRoom->AddFunctionalObject(Seen(New<Spy<FunctionalObject>>("oven", 0, 0)), Room::kiRoomLayerMid);
	Ref<Person> stranger = Stranger<SpyBody>(50);
	Seen(Ref<Character>(stranger->GetCharacter()));
	pRoom->AddPersonToRoom(stranger);
	pRoom->AddPetToRoom(Seen(New<SpyPet>()), nullptr, Vec2F(300, 420)); // behind the stranger
	pRoom->AddFurniture(Seen(New<SpyBed>()));
	PlayerStats::Instance()->StartBedTimer(); // a power nap would hold the player
	pRoom->SpawnRubbishGrid(6, 5, 0);
	Ref<Critter> mouse = New<SpyCritter>();
	mouse->setPosition(230 + 39, 200);
	pRoom->AddCritter(mouse);
	pRoom->AddGameObject(Seen(New<Spy<GameObject>>("prop", 0, 0)), Room::kiRoomLayerMid);

	for (int i = 0; i < 12; ++i) {
		EXPECT_FALSE(pRoom->IsTrackingPlayer() && s_sTapped.find("door") == s_sTapped.npos) << s_sTapped;
		// 286 on the screen is 230 in the room, which stands at 56. Each of the twelve taps takes
		// the foremost thing left.
		Play("touch 286 200");
		// Rubbish and door are no spies; their turn is read from the state of the room.
		if (!pRoom->HasRubbish())
			Takes("rubbish");
		if (pRoom->GetExitDoor() && Takes("door")) {
			Play("wait until room Tom\nwait 1\ngoto Ada\nstand Ada Ada 700 500");
			// The door would catch the later taps as well, so it goes once it has had its turn.
			pRoom->RemoveDoor(pRoom->GetFathersDoor());
			for (FurnitureObject* pItem : pRoom->GetFurniture())
				pItem->UnStore(); // it made way for the door
		}
	}
	EXPECT_EQ(s_sTapped, "critter prop oven need person pet rubbish door bed dresser painting rug ");

	pRoom->StopTrackingPlayer();
	Play("touch 286 200");
	EXPECT_TRUE(pRoom->IsTrackingPlayer()) << "the floor is last";
}

TEST_F(Input, AnIllOwnerComplainsFromBed)
{
	Ref<Person> patient = Stranger(50);
	patient->GetCharacter()->SetIsIll(true);
	R("Ada")->m_RoomOwner = nullptr;
	R("8")->SetOwner(patient);
	R("8")->AddFurniture(New<SpyBed>());
	Play("goto 8\nlitter 8 0\ntouch 700 450\nwait for \"OK\" 2\nwait 1\ntouch \"OK\"\n"
		 "wait for \"You can make juice with the Press in the Crafting room by the Garden.\" 2");
	// The complaint came without the bed's click or its mattress being asked.
	EXPECT_EQ(s_sTapped, "");
}

TEST_F(Input, WhileTheRoomIsRearrangedAPressPicksFurnitureAndNothingScrolls)
{
	Play("resize Ada 2\ngoto Ada\nlitter Ada 0");
	R("Ada")->SetRoomOffsetX(0, true);
	Ref<Piece> stored = New<Spy<Piece>>("stored", "Toys", Piece::kiObjectFloor);
	stored->Store();
	R("Ada")->AddFurniture(stored);
	R("Ada")->AddFurniture(New<Spy<Piece>>("rug", "Toys", Piece::kiObjectFloor));
	RoomEditor::Instance()->m_bRunning = true;
	Play("drag 900 450 to 200 450\nexpect scroll 0");
	EXPECT_EQ(s_sTapped, "rug ");
}

TEST_F(Input, APressBecomesADragAfterAHundredPixelsAndEndsAtTheEdge)
{
	Play("resize Ada 2\ngoto Ada\nlitter Ada 0");
	R("Ada")->SetRoomOffsetX(0, true);
	R("Ada")->AddFurniture(New<Spy<Piece>>("rug", "Toys", Piece::kiObjectFloor));
	// 101 pixels make it a drag, but scroll nothing yet; the room follows from here, so the step
	// to 749 moves it by 50.
	Finger(Phase::Began, 900), Finger(Phase::Moved, 799);
	Play("expect scroll 0");
	Play("decorate Ada 1 0\nwait 0.2"); // the picture changes under the finger
	Finger(Phase::Moved, 749), Finger(Phase::Ended, 749);
	Play("expect scroll -50");
	EXPECT_EQ(s_sTapped, "");

	// The first 150 only start the drag, the next 50 scroll. At the screen's edge the drag is
	// over, and the way back to 300 counts for nothing.
	Finger(Phase::Began, 200), Finger(Phase::Moved, 50), Finger(Phase::Moved, 0), Finger(Phase::Moved, 300);
	Finger(Phase::Ended, 300);
	Play("expect scroll -100");
	EXPECT_EQ(s_sTapped, "");

	// Exactly 100 is still a tap.
	Finger(Phase::Began, 900), Finger(Phase::Moved, 800), Finger(Phase::Ended, 800);
	EXPECT_EQ(s_sTapped, "rug ");
}

TEST_F(Input, TheViewFollowsThePlayerUntilItIsDragged)
{
	Play("resize Ada 2\ngoto Ada\nlitter Ada 0");
	Room* pRoom = R("Ada");
	pRoom->SetRoomOffsetX(0, true);
	Play("touch 1000 450");
	pRoom->SetRoomOffsetX(0, true);
	Play("roam Ada Ada 1100 450\nwait 1");
	EXPECT_NEAR(pRoom->GetRoomOffsetX(), -400, 7);
	Play("wait 1\nexpect scroll -588");
	// -688 is 1136 less the room's 1824, its far end. After the drag back to 0 the view stays
	// there, though the player was sent to 1700.
	Play("roam Ada Ada 1700 450\nwait 1\nexpect scroll -688\ndrag 100 450 to 1100 450\nwait 1\nexpect scroll "
		 "0");
}

TEST_F(Input, ANarrowRoomStandsInTheMiddleUntilItGrows)
{
	Play("goto Ada");
	EXPECT_EQ(R("Ada")->x(), 56);
	Play("resize Ada 1");
	EXPECT_EQ(R("Ada")->x(), 0);

	Ref<Room> corridor = New<Room>(0, "", Room::kiRoomTypeChildCorridor);
	for (int i = 0; i < 4; ++i)
		corridor->AddDoor(Door::kiDoorTypeLevel, Room::kiWallRear, R("hall"), -1);
	ASSERT_EQ(corridor->GetRoomWidth(), 1130);
	// A corridor of 1130 is centred in 1136, 3 from each side, and no scrolling moves it.
	for (double fStep : {-50, 50, 50}) {
		corridor->ScrollRoomX(fStep, true);
		EXPECT_EQ(corridor->x(), 3);
	}
}
} // namespace
