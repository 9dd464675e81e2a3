#pragma once

#include "engine/utility/Vec2F.h"

namespace display {
class Node;
}
class Bed;
class Character;
class FurnitureObject;
class GameObject;
class Room;

// One tap in a room, on its way past everything that might want it: what the player sees in front comes
// first. The first to take it ends it, and then the answer is true.
class RoomTap
{
public:
	RoomTap(Room& room, const Vec2F& vOnScreen);

	// False when it fell through to the floor, where the player walks.
	bool ClickTest() const;
	// An odd job's marker and the props answer even to the end of a drag.
	bool ClickTestAfterDrag() const;
	// While the room is being rearranged this is all, and comes with the press.
	bool ClickTestFurniture() const;
	// For a room that has things of its own: whoever stands before them. One of them may stand in the room,
	// and hide people.
	bool ClickTestPeopleInFront(display::Node* pInRoom) const;
	// Whether it would reach something other than the bare floor or wall.
	bool IsOnSomething() const;

private:
	struct Thing;
	std::vector<Thing> ThingsInView() const;
	std::vector<Thing> PeopleInView() const;
	template <class Kind> std::vector<Thing> FurnitureInView() const;
	void SortByDepth(std::vector<Thing>& aThings) const;
	bool ClickTestFrontmost(const std::vector<Thing>& aThings) const;
	bool ClickTestInView() const;
	bool ClickTestPaintedDoors() const;
	bool ClickTestSeen(const std::vector<Thing>& aThings) const;
	bool ClickTestNear(const std::vector<Thing>& aThings) const;
	bool IsDrawnHere(display::Node& shown, int iNarrow = 0) const;
	bool IsBehindPlayer(const display::Node& shown) const;
	bool ClickTestPeopleQuest() const;
	bool ClickTestProps() const;
	bool ClickTestCritter() const;
	bool ClickTestBox() const;
	bool ClickTestPiece(FurnitureObject& piece) const;
	bool ClickTestBedOrSeat(FurnitureObject& piece) const;
	bool ClickTestBed(Bed& bed, Character& player) const;
	bool ClickTestPeople(bool (Character::*pTest)(double, double)) const;
	bool ClickTestDoors() const;
	bool ClickTestButtons() const;
	bool ClickTestObject(GameObject& object) const;
	void ClickTestRoom() const;
	void DuringSearch() const;

	Room& m_Room;
	Vec2F m_vOnScreen, m_vInRoom;
};
