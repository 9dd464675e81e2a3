#pragma once

#include "engine/sprite/Sprite.h"

class Room;

// A mouse, rat, roach or moth that the player tries to catch. Its place is in its room's space.
class Critter : public Sprite
{
public:
	static constexpr int kiType_Mouse = 0, kiType_Rat = 1, kiType_Roach = 2, kiType_Moth = 3;

	explicit Critter(int iType) : m_iType(iType) {}

	int GetType() const { return m_iType; }
	// It has been caught, and that has been seen to its end.
	bool GetIsDead() const { return m_Dead; }
	Room* GetRoom() const { return m_Room; }
	void SetRoom(Weak<Room> room) { m_Room = std::move(room); }
	void SetRoomRenderLayer(int iLayer) { m_iRoomRenderLayer = iLayer; }

	virtual void Enter(Room& room) {}
	virtual void Update(double fSeconds) {}
	// From the room, for one on its floor.
	virtual void MouseClick() {}
	// A tap anywhere on the screen, before the room hears of it; true when it has caught the critter.
	virtual bool CatchAt(double x, double y) { return false; }
	virtual void Remove() {}

protected:
	Weak<Room> m_Room;
	int m_iRoomRenderLayer = -1;
	bool m_Dead = false;

private:
	int m_iType;
};
