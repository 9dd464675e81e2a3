#pragma once

#include "goals/minigames/caves/CaveRoomDetail.h"
#include "goals/minigames/caves/CaveRoomDoor.h"

class Door;

// One chamber of the caves, as the maze has laid it out.
class CaveRoomProperties
{
public:
	static constexpr int ELEMENT_NONE = 0, ELEMENT_IRON = 1, ELEMENT_COPPER = 2, ELEMENT_GOLD = 3;

	CaveRoomProperties(int iID, int iDepth, int iParentID)
		: m_iRoomID(iID), m_iDepth(iDepth), m_iParentID(iParentID)
	{}

	int GetRoomID() const { return m_iRoomID; }
	// So many doors from the entrance.
	int GetDepth() const { return m_iDepth; }
	// The way back comes first.
	const std::vector<CaveRoomDoor>& GetDoors() const { return m_doors; }
	uint32_t GetRoomColour() const { return m_roomColour; }
	int GetMetalType() const { return m_iMetalElement; }
	// From the back to the front.
	const std::vector<CaveRoomDetail>& GetDetails() const { return m_aDetails; }

	// Ore and chest take a free column when they are first asked for, and keep it until the app ends.
	int GetMetalX();
	int GetChestX();
	bool DoorAtPosition(int iColumn) const;

	// The chamber behind a door of the room on the screen; 0 when there is none.
	int GetConnectedRoom(const Door& door) const;
	// Any of those that are still to be blasted.
	const CaveRoomDoor* GetLockedDoor() const;

private:
	friend class CaveMaze;
	int ChooseFreeX() const;

	int m_iRoomID, m_iDepth, m_iParentID;
	int m_iMetalElement = ELEMENT_NONE, m_iMetalX = -1, m_iChestX = -1;
	uint32_t m_roomColour = 0;
	std::vector<CaveRoomDoor> m_doors;
	std::vector<CaveRoomDetail> m_aDetails;
};
