#pragma once

#include "world/furniture/FurnitureObject.h"

class Door;

// A piece of furniture that stands for a parent's door, so that the door can be slid along the rear wall. It
// has no picture of its own: the door follows it.
class MoveableDoor : public FurnitureObject
{
public:
	static constexpr int kiMoveableDoorTypeFather = 0, kiMoveableDoorTypeMother = 1;

	MoveableDoor(int iGridX, int iGridY, int iDoorType, uint32_t uiID);

	int GetDoorType() const { return GetIndex(); }
	// The door comes to the piece, or the piece goes to the door.
	void SetDoor(Door* pDoor, bool bPlaceAtDoor = false);

	void Store(bool bPlaySound = true) override { Trace("WARNING: Doors cannot be stored"); }
	bool IsInside(double, double) override { return false; }
	Sprite* GetSprite() const override { return nullptr; }
	void RestorePosition() override;
	void SetPosition(int iPointerX, int iPointerY) override;

protected:
	~MoveableDoor() override;

private:
	void BringDoorAlong();

	Weak<Door> m_BaseDoor;
};
