/*
 * Tracks which room is current through a weak reference, without owning it.
 */
#pragma once

#include "house/Room.h"

// The house on screen.
class House : public Sprite
{
public:
	Room* GetCurrentRoom() const { return m_pCurrentRoom; }
	void SetCurrentRoom(Room* pRoom) { m_pCurrentRoom = pRoom; }

private:
	Weak<Room> m_pCurrentRoom;
};
