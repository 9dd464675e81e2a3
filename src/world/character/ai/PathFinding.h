#pragma once

#include <unordered_set>

#include "engine/utility/Vec2F.h"

class Room;
class RoomObstruction;

// The ways through the house, for people and pets alike: from room to room through the doors, and within a
// room round what stands in the way.
class PathFinding
{
public:
	// The rooms to enter, the goal last, through the fewest doors. Empty when there is no way, or no need of
	// one. Nobody looks whether the rooms are built.
	static std::vector<Room*> FindRouteToRoom(Room* pStart, Room* pGoal);
	// Those to which there would still be a way.
	static std::unordered_set<const Room*> RoomsLeftIfRoomWasDeleted(Room* pStart, const Room* pRemoved);
	static bool WouldRouteExistIfRoomWasDeleted(Room* pStart, Room* pGoal, Room* pRemoved);

	// The corners to pass, then the destination, which is made valid in place first. A walker who hands in
	// the last route has the new one in the same memory.
	static std::vector<Vec2F> GetRouteToRoomPosition(const Room* pRoom, const Vec2F& vStart, Vec2F& vDest,
													 bool bClamp = true, std::vector<Vec2F> aRoute = {});
	static std::vector<Vec2F> GetRouteAround(const std::vector<RoomObstruction>& aObstructions, Vec2F vStart,
											 const Vec2F& vDest, std::vector<Vec2F> aRoute = {});

	// Out of an obstruction, and with bClamp into the band in which people walk. Nothing without a room.
	static void MakePositionValidDestForCharacter(Vec2F& vPoint, const Room* pRoom, bool bClamp = true);
	static void ConstrainPositionForRoom(Vec2F& vPoint, const Room* pRoom);
};
