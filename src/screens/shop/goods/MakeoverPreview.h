#pragma once

#include "data/tables/RoomUpgradeStats.h"
#include "screens/shop/ShopPrice.h"

class Room;
class ShopWindow;

// A makeover being tried on: the room wears it, unsaved, until the player keeps it or gives it back.
class MakeoverPreview : public Object
{
public:
	// A room's makeovers, on sale or not. The place of one is the wallpaper that the room gets for it.
	static std::vector<RoomUpgradeStats> AllOf(const Room& room);
	// In the current room, unless it wears that one already.
	static void Begin(ShopWindow& shop, const RoomUpgradeStats& makeover, int iWallpaper,
					  const ShopPrice& price);

	MakeoverPreview(ShopWindow& shop, Room& room, RoomUpgradeStats makeover, const ShopPrice& price);

private:
	~MakeoverPreview() override;

	void Ask();
	void Answer(bool bKeep);
	void ConfirmRoomUpgrade();
	void CancelRoomUpgrade();

	Ref<ShopWindow> m_pShop;
	Weak<Room> m_pRoom;
	RoomUpgradeStats roomUpgradeStats;
	ShopPrice m_Price;
	int previousRoomWallpaper;
};
