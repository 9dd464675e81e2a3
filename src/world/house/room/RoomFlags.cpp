/*
 * Packs a room's decor and its building progress into 32-bit words and reads them back. Unpack and
 * Pack must agree on each position and width, or saved houses change. The decor word has two known
 * layouts, told apart by its version bits, and Pack writes the newer one.
 */
#include "world/house/room/RoomFlags.h"

#include "engine/utility/Bitset.h"

RoomDecorFlags RoomDecorFlags::Unpack(uint32_t uiWord)
{
	Bitset bits(uiWord);
	RoomDecorFlags flags;
	flags.iRoomType = bits.GetBits(24, 3);
	const uint32_t uiVersion = bits.GetBits(28, 3);
	flags.bDecorKnown = uiVersion <= 1;
	if (flags.bDecorKnown) {
		// Version 0 has 6 bits for each number, so up to 63, and version 1 has 10, up to 1023. The
		// flooring follows the wallpaper directly, at bit 6 or 10.
		const int iWidth = uiVersion == 0 ? 6 : 10;
		flags.iWallpaper = bits.GetBits(0, iWidth);
		flags.iFlooring = bits.GetBits(iWidth, iWidth);
	}
	return flags;
}

uint32_t RoomDecorFlags::Pack() const
{
	Bitset bits;
	bits.SetBits(iWallpaper, 0, 10);
	bits.SetBits(iFlooring, 10, 10);
	bits.SetBits(iRoomType, 24, 3);
	bits.SetBits(1, 28, 3);
	return bits.GetRawData();
}

RoomBuildFlags RoomBuildFlags::Unpack(uint32_t uiWord)
{
	Bitset bits(uiWord);
	return {.bBuilt = bits.GetBits(0, 1) != 0,
			.iUpgradeLevel = static_cast<int>(bits.GetBits(1, 2)),
			.uiWork = bits.GetBits(3, 21),
			.bFinished = bits.GetBits(24, 1) != 0};
}

uint32_t RoomBuildFlags::Pack() const
{
	Bitset bits;
	bits.SetBits(bBuilt, 0, 1);
	// The widest built-in rooms have a level that doesn't fit; they take it by themselves.
	bits.SetBits(iUpgradeLevel <= 3 ? iUpgradeLevel : 0, 1, 2);
	// 21 bits hold at most 2097151, which is about 24 days in seconds.
	bits.SetBits(uiWork, 3, 21);
	bits.SetBits(bFinished, 24, 1);
	return bits.GetRawData();
}
