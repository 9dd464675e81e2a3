#pragma once

#include "utility/Vec2F.h"

class Bed;
class Character;
class GameObject;
class Room;

// One tap in a room, on its way past everything that might want it. The first to take it ends it, and then
// the answer is true.
class RoomTap
{
public:
	RoomTap(Room& room, const Vec2F& vOnScreen);

	// An odd job's marker and the props answer even to the end of a drag.
	bool OnWhatComesFirst() const;
	// False when it fell through to the floor, where the player walks.
	bool OnAnythingElse() const;
	// While the room is being rearranged, a press picks furniture up.
	bool OnFurnitureBeingEdited() const;

private:
	bool OnQuestMarker() const;
	bool OnCritter() const;
	bool OnBedOrSeat() const;
	bool OnBed(Bed& bed, Character& player) const;
	bool OnPeople(bool (Character::*pTest)(double, double)) const;
	bool OnDoors() const;
	bool OnFunctionalObjects() const;
	bool OnFurniture() const;
	bool OnObject(GameObject& object) const;
	void OnFloor() const;
	void DuringSearch() const;

	Room& m_Room;
	Vec2F m_vOnScreen, m_vInRoom;
};
