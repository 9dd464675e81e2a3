#pragma once

#include "screens/shop/ShopPrice.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"

struct ClothingLabel
{
	std::string sName = {};
	std::optional<ShopPrice> price = {}; // without one the tile has no line at its foot
	bool bWorn = false;
	int iOwned = 0;
};

// One thing to wear, in the avatar editor. At its foot it says how many the player has, or that it is being
// worn, or else what it costs.
class HudAssetBrowserTileClothing : public HudAssetBrowserTile
{
public:
	static constexpr double TILE_WIDTH = 130, TILE_HEIGHT = 180;

	HudAssetBrowserTileClothing(int iID, TapCallback onTap, const ClothingLabel& label);

	// It shows with LoadTile.
	void SetThumb(const std::string& sPath);
	void SetCostVisible(bool bVisible) override;

private:
	Weak<Sprite> costSprite;
};
