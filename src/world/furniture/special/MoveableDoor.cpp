/*
 * Ties a door to a piece of furniture so that both share one x. The piece snaps to the grid, and
 * BringDoorAlong then copies its x to the door and, less the left wall's offset, to the door's
 * place on the wall. SetPosition needs both a door and a room, and does nothing without them.
 */
#include "world/furniture/special/MoveableDoor.h"

#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

static constexpr int kiLeftmostDoorX = 143, kiDoorFootY = 416;

MoveableDoor::MoveableDoor(int iGridX, int iGridY, int iDoorType, uint32_t uiID)
	: FurnitureObject(iGridX, iGridY, uiID, {.m_category = "Doors", .m_index = iDoorType})
{
	if (iDoorType != kiMoveableDoorTypeFather && iDoorType != kiMoveableDoorTypeMother)
		Trace("WARNING: Initializing MoveableDoor with wrong furniture index - only 0 or 1 are valid");
}

MoveableDoor::~MoveableDoor() = default;

void MoveableDoor::SetDoor(Door* pDoor, bool bPlaceAtDoor)
{
	if (pDoor->GetDoorType() != Door::kiDoorTypeUp)
		return Trace("A MoveableDoor can only be a DoorTypeUp door!");
	m_BaseDoor = pDoor;
	if (bPlaceAtDoor)
		SetPosition(Room::kiLeftWallOffset + pDoor->GetDoorWallPos(), 0);
	else
		BringDoorAlong();
}

void MoveableDoor::BringDoorAlong()
{
	if (!m_BaseDoor)
		return;
	m_BaseDoor->setX(m_vPosition.x);
	m_BaseDoor->SetDoorWallPos(int(m_vPosition.x) - Room::kiLeftWallOffset);
}

void MoveableDoor::RestorePosition()
{
	FurnitureObject::RestorePosition();
	// Set after the base call, so that the door's foot stays at 416 whatever height that call
	// chose.
	m_vPosition.y = kiDoorFootY - Door::kiRearDoorHeight;
	BringDoorAlong();
	TakePlace();
}

void MoveableDoor::SetPosition(int iPointerX, int)
{
	if (!m_BaseDoor || !m_Room)
		return;
	const double fWidth = m_BaseDoor->width() ? m_BaseDoor->width() : Door::kiRearDoorWidth;
	const double fHeight = m_BaseDoor->height() ? m_BaseDoor->height() : Door::kiRearDoorHeight;
	// The pointer marks the door's middle. With a width of 100, a room at x 0 and the pointer at
	// 400, the left edge is 350; 350 - 143 = 207 is then divided by GRID_SIZE, rounding down. The
	// second term keeps the door off the right end.
	const int iLeft = std::min(int(iPointerX - fWidth / 2 - m_Room->x()),
							   int(m_Room->GetRoomWidth() - 1.1 * fWidth - Room::kiLeftWallOffset));
	SetGridPos(std::max(iLeft - kiLeftmostDoorX, 0) / GRID_SIZE, 0);
	FurnitureObject::RestorePosition();
	m_vPosition.y = kiDoorFootY - fHeight;
	BringDoorAlong();
	TakePlace();
}
