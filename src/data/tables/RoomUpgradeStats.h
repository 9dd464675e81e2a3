#pragma once

// One makeover of a room: another background.
struct RoomUpgradeStats
{
	std::string nameString, descriptionString;
	std::string filename;
	int32_t cost = 0, costPremium = 0;
	int32_t unlockLevel = 0; // 0: not for sale, listed only once owned
	std::string room;
	bool comingSoon = false;
	int32_t editorIndex = 0;
	bool has_doors = false; // painted into the picture, so the room hides its own
	int32_t index = 0;		// the number under which the inventory knows it
};
