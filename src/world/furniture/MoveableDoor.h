#pragma once

#include "world/furniture/FurnitureObject.h"

class Door;

// A piece of furniture that stands for a parent's door, so that the player can slide the door along the wall.
// Not built yet: the doors stay where the room puts them.
class MoveableDoor : public FurnitureObject
{
public:
	static constexpr int kiFather = 0, kiMother = 1;
	using FurnitureObject::FurnitureObject;

	int GetDoorType() const { return kiFather; }
	void SetDoor(Door* pDoor) {}
};
