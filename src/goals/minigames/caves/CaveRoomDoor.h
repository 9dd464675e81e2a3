#pragma once

#include "engine/utility/Vec2F.h"

// One way out of a chamber of the caves.
class CaveRoomDoor
{
public:
	static constexpr int kiDoorSideLeft = 0, kiDoorSideRearLeft = 1, kiDoorSideRearRight = 2,
						 kiDoorSideRight = 3, kiDoorLadder = 4;
	// The rear wall is divided into columns, by which doors, decor, ore and chests are placed.
	static constexpr int kiNumColumns = 6, kiColumnWidth = 256;

	CaveRoomDoor(int iWall, int iConnectedRoomID)
		: m_iWallPosition(iWall), m_iConnectedRoomID(iConnectedRoomID)
	{}

	int GetWallPosition() const { return m_iWallPosition; }
	bool IsLadder() const { return m_iWallPosition == kiDoorLadder; }
	bool IsOnSideWall() const
	{
		return m_iWallPosition == kiDoorSideLeft || m_iWallPosition == kiDoorSideRight;
	}
	// The ladder's is 0, the chamber in which it stands.
	int GetConnectedRoomID() const { return m_iConnectedRoomID; }
	bool Locked() const;

	// Its column; -1 on a side wall.
	int GetGridPosition() const { return m_iGridPosition; }
	void SetGridPosition(int iColumn) { m_iGridPosition = iColumn; }
	int GetXPosition() const;
	// Where somebody stands who has come through it.
	Vec2F GetEntrancePosition() const;

private:
	int m_iWallPosition, m_iConnectedRoomID, m_iGridPosition = -1;
};
