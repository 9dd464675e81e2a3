#pragma once

#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "screens/shop/furniture/TypedTileStats.h"

// A category of furniture, shown by its icon. One that has nothing to offer is pale.
class HudAssetBrowserTileShop : public HudAssetBrowserTile
{
public:
	static constexpr int kiSize = 139;

	HudAssetBrowserTileShop(const TypedTileStats& category, int iID, TapCallback onTap)
		: HudAssetBrowserTile(kiSize, kiSize, iID, std::move(onTap),
							  {.sFrame = category.tileName == "Premium" || category.tileName == "premium"
											 ? "shop_type_premiumframe_grid9"
											 : "shop_type_frame_grid9"})
	{
		HudAssetBrowserTile::Init();
		AddImage(category.imagePath, 6, 6, {.fWidth = kiSize - 12, .fHeight = kiSize - 12})
			->setAlpha(category.aRows.empty() ? 0.4 : 1);
	}
};
