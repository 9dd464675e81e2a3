#include "world/family/avatar/HudAssetBrowserTileClothing.h"

HudAssetBrowserTileClothing::HudAssetBrowserTileClothing(int iID, TapCallback onTap,
														 const ClothingLabel& label)
	: HudAssetBrowserTile(TILE_WIDTH, TILE_HEIGHT, iID, std::move(onTap),
						  {.sFrame = label.iOwned > 0 ? "inventory_grid9" : "frame_grid9"})
{
	constexpr double kfFoot = 140;
	Init();
	if (!label.price)
		return;
	// A long name takes two lines rather than letters that nobody can read.
	AddText(label.sName, 18, 10, 2, {.iHeight = 46, .iWidth = 110})
		->GetTextField()
		->setVAlign(display::VAlign::Centre);
	if (label.iOwned > 0 || label.bWorn)
		AddText(label.iOwned > 0 ? "Owned: " + std::to_string(label.iOwned) : "wearing", 22, 5, kfFoot,
				{.iHeight = 28, .iWidth = 120});
	else
		costSprite = AddPriceLine(*label.price, kfFoot);
}

void HudAssetBrowserTileClothing::SetThumb(const std::string& sPath)
{
	SetImage(sPath, 7.5, 40, {.fWidth = 115, .fHeight = 96, .bFillBox = true});
}

void HudAssetBrowserTileClothing::SetCostVisible(bool bVisible)
{
	if (costSprite)
		costSprite->setVisible(bVisible);
}
