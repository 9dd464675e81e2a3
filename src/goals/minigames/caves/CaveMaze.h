#pragma once

#include "engine/utility/SeededRand.h"
#include "goals/minigames/caves/CaveRoomProperties.h"

// Lays out the caves: a tree of chambers that grows from the one with the ladder. It is never saved, while
// what the player has found is saved by chamber. So it must come out the same on every device and in every
// version: one draw more or less, or in another order, gives everybody another maze.
class CaveMaze
{
public:
	static constexpr int NUM_CAVE_ROOMS = 1024;

	// A chamber's id is its place in the list.
	static std::vector<CaveRoomProperties> Generate();

private:
	using Chamber = CaveRoomProperties;

	int GetRand(int iMin, int iMax) { return m_rand.nextMinMax(iMin, iMax + 1); }
	int GetRoomsRemaining() const { return NUM_CAVE_ROOMS - int(m_aRooms.size()); }
	void Dig();
	void GenerateDoors(Chamber& room, int iCount);
	void RandomRoomColour(Chamber& room);
	void RandomDoorPositions(Chamber& room);
	void AddExitDoor(Chamber& room);
	void RandomMetals(Chamber& room);
	void RandomDecor(Chamber& room);

	SeededRand m_rand{0};
	std::vector<Chamber> m_aRooms;
};
