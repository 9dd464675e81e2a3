#pragma once

#include "engine/sprite/Sprite.h"

class Room;

// A mouse, rat, roach or moth that the player tries to catch.
// Not built yet: none is ever made; this is what rooms ask of one.
class Critter : public Sprite
{
public:
	static constexpr int kiType_Mouse = 0, kiType_Rat = 1;

	explicit Critter(int iType) : m_iType(iType) {}

	int GetType() const { return m_iType; }
	void SetRoom(Weak<Room> room) { m_Room = std::move(room); }
	void SetRoomRenderLayer(int iLayer) {}
	virtual void MouseClick() {}

private:
	int m_iType;
	Weak<Room> m_Room;
};
