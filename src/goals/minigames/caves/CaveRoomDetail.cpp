/*
 * Chooses the picture for a piece of decor and places it in the room by its layer and column.
 */
#include "goals/minigames/caves/CaveRoomDetail.h"

#include "engine/sprite/SSSprite.h"
#include "goals/minigames/caves/CaveRoomDoor.h"
#include "world/house/room/RoomConstants.h"

// Rows follow the order of Layer, and short ones are filled up with null. CaveMaze draws up to the
// number of names in a row, so one more or less changes the maze.
static constexpr const char* kaCaveDetailImages[][6] = {
	{"PILLARS", "PILLARS_1", "PILLARS_2", "STAL_1", "STAL_2", "STAL_3"},
	{"CRYSTAL", "CRYSTAL_1", "ROCK_1", "ROCK_3"},
	{"STAL_4", "ROCK_2", "ROCK_3", "ROCK_4", "ROCK_5"},
};

int CaveRoomDetail::GetNumKinds(Layer eLayer)
{
	return int(std::ranges::count_if(kaCaveDetailImages[eLayer], [](const char* p) { return p != nullptr; }));
}

const char* CaveRoomDetail::GetImageName() const { return kaCaveDetailImages[m_layer][m_detailIndex]; }

Ref<SSSprite> CaveRoomDetail::GenerateSprite() const
{
	constexpr double kfColumn = CaveRoomDoor::kiColumnWidth;
	auto sprite = New<SSSprite>("caves", GetImageName());
	// Column 2 begins at 130 + 512 = 642. In the middle layer, a picture wider than its column
	// moves right by the excess.
	const double x = 130 + kfColumn * m_gridX;
	if (m_layer == Back)
		sprite->setPosition(x, -76); // a pillar's foot is behind the rocks
	else if (m_layer == Middle)
		sprite->setPosition(x + std::max(0.0, sprite->width() - kfColumn), 450 - sprite->height());
	else
		sprite->setPosition(x, RoomConstants::kiRoomHeight - sprite->height());
	return sprite;
}
