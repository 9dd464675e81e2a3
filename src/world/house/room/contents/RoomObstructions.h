#pragma once

#include "world/house/room/contents/RoomObstruction.h"

class Room;

// The parts of a room where nobody may walk.
class RoomObstructions
{
public:
	const std::vector<RoomObstruction>& GetObstructions() const { return m_aRoomObstructions; }
	// pFree becomes the point itself, or the nearest edge of the first rectangle that holds it.
	bool CheckPointObstructions(const Vec2F& vPoint, Vec2F* pFree = nullptr) const;
	// In red, when the debug switch is on.
	void DrawObstructions();

protected:
	explicit RoomObstructions(Room& room) : m_Room(room) {}
	~RoomObstructions() = default;

	void AddObstruction(double x, double y, double fWidth, double fHeight);
	void ForgetObstructions() { m_aRoomObstructions.clear(); }

private:
	Room& m_Room;
	std::vector<RoomObstruction> m_aRoomObstructions;
};
