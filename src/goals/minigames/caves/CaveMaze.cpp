#include "goals/minigames/caves/CaveMaze.h"

std::vector<CaveRoomProperties> CaveMaze::Generate()
{
	CaveMaze maze;
	maze.Dig();
	for (auto pPass : {&CaveMaze::RandomRoomColour, &CaveMaze::RandomDoorPositions, &CaveMaze::AddExitDoor,
					   &CaveMaze::RandomMetals, &CaveMaze::RandomDecor})
		for (Chamber& room : maze.m_aRooms)
			(maze.*pPass)(room);
	return std::move(maze.m_aRooms);
}

// Depth by depth. The depth in which the chambers run out is still finished, with ways back only.
void CaveMaze::Dig()
{
	m_aRooms.reserve(NUM_CAVE_ROOMS); // chambers are added while others are referred to
	Chamber& entrance = m_aRooms.emplace_back(0, 0, -1);
	entrance.m_doors.emplace_back(CaveRoomDoor::kiDoorLadder, 0);
	GenerateDoors(entrance, 4);
	for (size_t i = 1; GetRoomsRemaining() > 0;)
		for (const size_t iDeeper = m_aRooms.size(); i < iDeeper; ++i) {
			const int iWanted = GetRand(1, 3);
			GenerateDoors(m_aRooms[i], 1 + (GetRoomsRemaining() < 4 ? GetRoomsRemaining() : iWanted));
		}
}

// Each on a wall of its own. The first leads back; behind each of the others a new chamber begins.
void CaveMaze::GenerateDoors(Chamber& room, int iCount)
{
	bool aUsed[4] = {};
	for (int i = 0; i < iCount; ++i) {
		int iWall = GetRand(0, 3);
		while (std::exchange(aUsed[iWall], true))
			iWall = GetRand(0, 3);
		int iBehind = room.m_iParentID;
		if (i > 0 || iBehind < 0) {
			iBehind = int(m_aRooms.size());
			m_aRooms.emplace_back(iBehind, room.m_iDepth + 1, room.m_iRoomID);
		}
		room.m_doors.emplace_back(iWall, iBehind);
	}
}

void CaveMaze::RandomRoomColour(Chamber& room)
{
	constexpr uint32_t kaTints[] = {0xFF0000, 0x00FF00, 0x0000FF, 0xFF00FF, 0xFFFF00, 0x00FFFF};
	room.m_roomColour = kaTints[GetRand(0, 5)];
}

void CaveMaze::RandomDoorPositions(Chamber& room)
{
	int iLastOnLeft = 2;
	for (CaveRoomDoor& door : room.m_doors)
		if (door.IsLadder()) {
			door.SetGridPosition(2);
			iLastOnLeft = 0;
		} else if (door.GetWallPosition() == CaveRoomDoor::kiDoorSideRearLeft)
			door.SetGridPosition(GetRand(0, iLastOnLeft));
		else if (door.GetWallPosition() == CaveRoomDoor::kiDoorSideRearRight)
			door.SetGridPosition(GetRand(3, 5));
}

// For the deepest chambers. Their door stands in the middle of its half, which takes no draw.
void CaveMaze::AddExitDoor(Chamber& room)
{
	if (!room.m_doors.empty())
		return;
	GenerateDoors(room, 1);
	if (CaveRoomDoor& door = room.m_doors.front(); !door.IsOnSideWall())
		door.SetGridPosition(door.GetWallPosition() == CaveRoomDoor::kiDoorSideRearLeft ? 1 : 4);
}

void CaveMaze::RandomMetals(Chamber& room)
{
	const int iDraw = GetRand(0, 99);
	if (iDraw > 60)
		return;
	room.m_iMetalElement = iDraw > 30	? Chamber::ELEMENT_IRON
						   : iDraw > 10 ? Chamber::ELEMENT_COPPER
										: Chamber::ELEMENT_GOLD;
	room.GetMetalX();
}

// The ore's column differs from run to run, so it costs its draw like any other.
void CaveMaze::RandomDecor(Chamber& room)
{
	for (auto eLayer : {CaveRoomDetail::Back, CaveRoomDetail::Middle, CaveRoomDetail::Front})
		for (int iColumn = 0; iColumn < CaveRoomDoor::kiNumColumns; ++iColumn) {
			const bool bAtWall = eLayer != CaveRoomDetail::Front;
			if (bAtWall && room.DoorAtPosition(iColumn))
				continue;
			const int iKind = GetRand(0, CaveRoomDetail::GetNumKinds(eLayer));
			if (iKind > 0 && !(bAtWall && room.m_iMetalX == iColumn * CaveRoomDoor::kiColumnWidth))
				room.m_aDetails.emplace_back(iKind, eLayer, iColumn);
		}
}
