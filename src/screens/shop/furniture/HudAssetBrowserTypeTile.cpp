/*
 * Builds the tile of one price range from two sources: the range's place picks the box and ribbon,
 * and the range itself gives the picture, the name and the sale badge.
 */
#include "screens/shop/furniture/HudAssetBrowserTypeTile.h"

#include "screens/shop/furniture/TypedTileStats.h"

// In the order of the ranges. The place is used as an index unchecked, so it must be 0 to 2;
// ShopHudAssetBrowser keeps to that by showing no more than kiNumRanges ranges.
static constexpr struct
{
	const char *sBox, *sRibbon;
} kaRangeLooks[HudAssetBrowserTypeTile::kiNumRanges] = {
	{"ECONOMY_BOX", "ECONOMY_TAB"}, {"MIDRANGE_BOX", "MID_RANGE_TAB"}, {"EXCLUSIVE_BOX", "EXCLUSIVE_TAB"}};

HudAssetBrowserTypeTile::HudAssetBrowserTypeTile(const TypedTileStats& range, int iPlace, TapCallback onTap)
	: HudAssetBrowserTile(kiWidth, kiHeight, iPlace, std::move(onTap), {.sFrame = kaRangeLooks[iPlace].sBox})
{
	constexpr int kiInset = 14;
	HudAssetBrowserTile::Init();
	SetImage(range.imagePath, kiInset, kiInset, {.fWidth = kiWidth - 2 * kiInset, .fHeight = 195});
	LoadTile();
	AddText(range.tileName, 24, 0, 208,
			{.iWidth = kiWidth, .uiColour = TextLook::kuiColour, .uiOutlineColour = TextLook::kuiOutline});
	AddImageSpriteSheet("shop_menu", kaRangeLooks[iPlace].sRibbon, 0, 246,
						{.fWidth = kiWidth, .fHeight = 40});
	if (range.containsSales)
		AddImageSpriteSheet("hud", "Shop_Menu/Sale_Circle", kiWidth - 66, 6, {.fWidth = 60, .fHeight = 60});
}
