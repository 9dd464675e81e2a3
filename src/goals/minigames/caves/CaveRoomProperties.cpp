/*
 * Answers questions about one chamber: which columns are free, which chamber a door of the world
 * leads to, and which of its doors are still locked. Ore and chest share one search for a free
 * column, and each result is kept in its member.
 */
#include "goals/minigames/caves/CaveRoomProperties.h"

#include "engine/utility/MathsHelper.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

bool CaveRoomProperties::DoorAtPosition(int iColumn) const
{
	// Doors in the side walls have column -1 and so never block one.
	return std::ranges::count(m_doors, iColumn, &CaveRoomDoor::GetGridPosition) > 0;
}

// Doors take three columns at most, so there is always one.
int CaveRoomProperties::ChooseFreeX() const
{
	for (;;) {
		// Drawn from the general random numbers and not from the maze's own, so the number of
		// tries cannot alter the layout.
		const int iColumn = MathsHelper::RandomInt(0, CaveRoomDoor::kiNumColumns - 1);
		const int x = iColumn * CaveRoomDoor::kiColumnWidth;
		if (!DoorAtPosition(iColumn) && x != m_iMetalX)
			return x;
	}
}

int CaveRoomProperties::GetMetalX() { return m_iMetalX >= 0 ? m_iMetalX : m_iMetalX = ChooseFreeX(); }
int CaveRoomProperties::GetChestX() { return m_iChestX >= 0 ? m_iChestX : m_iChestX = ChooseFreeX(); }

static int CaveSideOf(const Door& door)
{
	// The ladder stands in the left half of the rear wall, like the door beside it.
	if (door.GetConnectingRoom() != door.GetRoom())
		return CaveRoomDoor::kiDoorLadder;
	if (door.GetDoorWall() == Room::kiWallLeft)
		return CaveRoomDoor::kiDoorSideLeft;
	if (door.GetDoorWall() == Room::kiWallRight)
		return CaveRoomDoor::kiDoorSideRight;
	// Columns 0 to 2 begin at 512 or less and columns 3 to 5 at 768 or more, so 512 still counts
	// as left.
	return door.GetDoorWallPos() > 2 * CaveRoomDoor::kiColumnWidth ? CaveRoomDoor::kiDoorSideRearRight
																   : CaveRoomDoor::kiDoorSideRearLeft;
}

int CaveRoomProperties::GetConnectedRoom(const Door& door) const
{
	// A chamber has no more than one door to a wall, so the wall is enough to find it.
	const auto found = std::ranges::find(m_doors, CaveSideOf(door), &CaveRoomDoor::GetWallPosition);
	return found == m_doors.end() ? 0 : found->GetConnectedRoomID();
}

const CaveRoomDoor* CaveRoomProperties::GetLockedDoor() const
{
	std::vector<const CaveRoomDoor*> aLocked;
	for (const CaveRoomDoor& door : m_doors)
		if (door.Locked())
			aLocked.push_back(&door);
	return aLocked.empty() ? nullptr : MathsHelper::AnyOf(aLocked);
}
