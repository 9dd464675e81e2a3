#pragma once

#include "data/player/inventory/InventoryItem.h"
#include "world/house/room/Room.h"

// The wall or the floor of a room. The shop treats the two alike; this is all that differs.
struct RoomSurface
{
	const char *sCategory, *sAchievementDetail;
	int32_t iFirstItem; // what is taken off lies in the inventory, as this item plus its row
	int iBareRow;
	int (*rowIn)(const Room&);
	void (*change)(Room&, int iRow);

	// None for a category of pieces.
	static const RoomSurface* Of(const std::string& sCategory)
	{
		static constexpr RoomSurface kaSurfaces[] = {
			{"Wallpaper", "wallpaper", InventoryItem::kiWallpaperOffset, Room::kiDefaultWallpaper,
			 [](const Room& room) { return room.GetWallpaper(); },
			 [](Room& room, int i) { room.ChangeWallpaper(i); }},
			{"Flooring", "flooring", InventoryItem::kiFlooringOffset, Room::kiDefaultFlooring,
			 [](const Room& room) { return room.GetFlooring(); },
			 [](Room& room, int i) { room.ChangeFlooring(i); }}};
		auto found = std::ranges::find(kaSurfaces, sCategory, &RoomSurface::sCategory);
		return found == std::end(kaSurfaces) ? nullptr : found;
	}
};
