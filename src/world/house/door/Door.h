#pragma once

#include "engine/utility/Vec2F.h"
#include "platform/display/Container.h"
#include "world/house/door/DoorPicture.h"
#include "world/house/door/DoorTap.h"

class Room;

// A door on a wall of a room, through which the household goes to one or more other rooms. It looks like the
// state of the first of them (DoorPicture), which also decides what a tap on it does (DoorTap).
class Door : public display::Container, public DoorPicture, public DoorTap
{
public:
	static constexpr int kiDoorTypeUp = 0, kiDoorTypeDown = 1, kiDoorTypeLevel = 2;
	static constexpr int kiDoorTypeOrchardWall = 3, kiDoorTypeOrchardCave = 4;

	static constexpr int kiSideDoorWidth = 71, kiSideDoorHeight = 455, kiSideDoorY = 113;
	static constexpr int kiGardenRearDoorWidth = 144, kiGardenRearDoorHeight = 250;
	static constexpr int kiRearDoorWidth = 201, kiRearDoorHeight = 280, kiRearDoorStepX = 8;
	// Two stairwells stand between the side wall and the HUD's buttons.
	static constexpr int kiFrontDoorWidth = 365, kiFrontDoorHeight = 172, kiFrontDoorX = 36,
						 kiFrontDoorStepX = 4;

	Door(int iType, int iWall, int iWallPos, Room* pRoom, Room* pConnectingRoom, DoorLook look,
		 int iOffsetY = 0);

	int GetDoorType() const { return m_iDoorType; }
	int GetDoorWall() const { return m_iDoorWall; }
	bool IsOnSideWall() const;
	int GetDoorWallPos() const { return m_iDoorWallPos; }
	void SetDoorWallPos(int iPosition) { m_iDoorWallPos = iPosition; }
	// A door with a place of its own is not spaced out with the others.
	void setCustomPos(bool bCustom = true) { m_bCustomPosition = bCustom; }
	bool hasCustomPos() const { return m_bCustomPosition; }
	// Its top on its wall.
	int GetDoorYPos() const;
	void SetOffsetY(int iOffsetY) { m_iDoorYPos = iOffsetY; }
	// The spot on the floor where people come in, and to which they walk to leave.
	Vec2F GetDoorEntryPos() const;
	Vec2F GetDoorEntryPosWithRandomOffset() const;

	Room* GetRoom() const { return m_Room; }
	Room* GetConnectingRoom() const { return m_ConnectingRoom; }
	const std::vector<Weak<Room>>& GetConnectedRooms() const { return m_ConnectedRooms; }
	const std::vector<Weak<Room>>& GetConnectingRooms() const { return m_ConnectedRooms; }
	void AddConnectedRoom(Room* pRoom);
	bool LeadsTo(const Room* pRoom) const;

	// Its room has let it go.
	void Destroy();

	uint32_t m_Relationship = uint32_t(-1); // the relation that it was made for

protected:
	~Door() override;

private:
	int m_iDoorType, m_iDoorWall, m_iDoorWallPos, m_iDoorYPos;
	bool m_bCustomPosition = false;
	Weak<Room> m_Room, m_ConnectingRoom;
	std::vector<Weak<Room>> m_ConnectedRooms;
};
