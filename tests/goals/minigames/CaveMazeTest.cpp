/*
 * Pins down the generated maze and the chances of its chests with fixed numbers. The maze is
 * generated without any seed from the test, then counted by depth and metal and sampled at a few
 * chambers. The second test maps draws to treasures by way of their ids.
 */
#include "goals/minigames/caves/CaveMaze.h"

#include <gtest/gtest.h>

#include "goals/minigames/caves/Treasure.h"

// Players' saves name chambers by their ids, so none of this may ever change.
TEST(CaveMaze, IsTheSameEverywhere)
{
	std::vector<CaveRoomProperties> aRooms = CaveMaze::Generate();
	// Depths run from 0 to 8 and metals from 0 to 3. Anything beyond makes at() throw, and both
	// lists of counts add up to 1024 chambers.
	std::vector<int> aByDepth(9), aByMetal(4);
	for (CaveRoomProperties& room : aRooms) {
		++aByDepth.at(room.GetDepth());
		++aByMetal.at(room.GetMetalType());
		// A column is 256 wide, so a chest at 700 stands in column 2, where no door may be.
		EXPECT_FALSE(room.DoorAtPosition(room.GetChestX() / 256));
		// Metal type 0 means no seam, and then its position doesn't matter.
		EXPECT_TRUE(!room.GetMetalType() || room.GetMetalX() != room.GetChestX());
	}
	EXPECT_EQ(aByDepth, (std::vector{1, 4, 10, 25, 49, 99, 207, 416, 213}));
	EXPECT_EQ(aByMetal, (std::vector{396, 306, 198, 124}));

	using Doors = std::vector<std::array<int, 3>>; // wall, chamber behind, column
	// Keeps the doors in their stored order, which is compared too. Some walls have no column and
	// give -1.
	auto doorsOf = [&](int iRoom) {
		Doors doors;
		for (const CaveRoomDoor& door : aRooms[iRoom].GetDoors())
			doors.push_back({door.GetWallPosition(), door.GetConnectedRoomID(), door.GetGridPosition()});
		return doors;
	};
	EXPECT_EQ(doorsOf(0), (Doors{{4, 0, 2}, {2, 1, 5}, {3, 2, -1}, {0, 3, -1}, {1, 4, 0}}));
	EXPECT_EQ(doorsOf(1), (Doors{{1, 0, 2}, {2, 5, 3}, {3, 6, -1}, {0, 7, -1}}));
	EXPECT_EQ(doorsOf(1023).at(0)[1], 503);
	EXPECT_EQ(aRooms[2].GetRoomColour(), 0xFFFF00u);

	std::string sDecor;
	for (const CaveRoomDetail& detail : aRooms[0].GetDetails())
		sDecor += detail.GetImageName() + (":" + std::to_string(detail.GetGridPosition())) + " ";
	EXPECT_EQ(sDecor,
			  "PILLARS_2:3 PILLARS:4 ROCK_1:1 ROCK_3:4 ROCK_4:0 ROCK_4:1 ROCK_3:2 ROCK_2:4 ROCK_5:5 ");
}

TEST(CaveMaze, ChestsAreDrawnByTheirChances)
{
	// Draws on both sides of a limit: 509 is still the small chest and 510 already the next one.
	const std::pair<int, const char*> kaCases[] = {{509, "100 Coins"},	 {510, "500 Coins"},
												   {724, "20000 Coins"}, {725, "10 Jewels"},
												   {925, "30 Jewels"},	 {999, "30 Jewels"}};
	for (auto [iDraw, pHeader] : kaCases)
		EXPECT_EQ(Treasure::WithID(Treasure::IDForDraw(iDraw))->GetHeader(), pHeader);
	// Not every number is a treasure, and an unknown id gives null instead of some default.
	EXPECT_FALSE(Treasure::WithID(1));
	EXPECT_FALSE(Treasure::WithID(14));
}
