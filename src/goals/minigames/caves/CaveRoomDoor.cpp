/*
 * Turns a door's wall and column into places in the room, and asks CrystalCaves whether the
 * chamber behind it is still locked.
 */
#include "goals/minigames/caves/CaveRoomDoor.h"

#include "goals/minigames/caves/CrystalCaves.h"
#include "world/house/door/Door.h"
#include "world/house/room/RoomConstants.h"

bool CaveRoomDoor::Locked() const { return CrystalCaves::Instance()->IsRoomLockedByID(m_iConnectedRoomID); }

int CaveRoomDoor::GetXPosition() const
{
	constexpr int kiCaveWidth = 1824, kiStep = RoomConstants::kiRoomWallInnerStepX;
	if (m_iWallPosition == kiDoorSideLeft)
		return kiStep;
	// The door is centred in the last kiStep before the right edge.
	if (m_iWallPosition == kiDoorSideRight)
		return kiCaveWidth - kiStep + (kiStep - Door::kiSideDoorWidth) / 2;
	// Column 3 gives 768. Only rear doors and the ladder have a column.
	return kiColumnWidth * m_iGridPosition;
}

Vec2F CaveRoomDoor::GetEntrancePosition() const
{
	if (IsOnSideWall())
		return Vec2F(GetXPosition() + 60, Door::kiSideDoorY + 395);
	return Vec2F(GetXPosition() + 272, RoomConstants::kiRoomHeight - Door::kiFrontDoorHeight);
}
