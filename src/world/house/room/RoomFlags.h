#pragma once

// The two words of a room's record that hold anything. Saved houses depend on every bit of them.

// "RoomFlags": what kind of room it is and how it is decorated.
struct RoomDecorFlags
{
	int iRoomType = 0;
	int iWallpaper = 0; // of a family room; the background of any other
	int iFlooring = 0;
	// False for a word of a layout that this game doesn't know: its decor reads as 0.
	bool bDecorKnown = true;

	static RoomDecorFlags Unpack(uint32_t uiWord);
	uint32_t Pack() const;
};

// "RoomFlags3": how far the builders have come.
struct RoomBuildFlags
{
	bool bBuilt = false;
	int iUpgradeLevel = 0;
	// 1 while the room is built or upgraded. Records without a time stamp hold the seconds left here.
	uint32_t uiWork = 0;
	bool bFinished = false; // and waiting to be unlocked

	static RoomBuildFlags Unpack(uint32_t uiWord);
	uint32_t Pack() const;
};
