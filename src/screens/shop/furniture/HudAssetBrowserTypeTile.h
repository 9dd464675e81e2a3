#pragma once

#include "screens/shop/browser/HudAssetBrowserTile.h"

struct TypedTileStats;

// A price range of one category: its first piece in a box of the range's colour, above the range's name.
class HudAssetBrowserTypeTile : public HudAssetBrowserTile
{
public:
	static constexpr int kiWidth = 216, kiHeight = 300;
	static constexpr int kiNumRanges = 3; // there are boxes for so many

	// Its id is its place among the ranges.
	HudAssetBrowserTypeTile(const TypedTileStats& range, int iPlace, TapCallback onTap);
};
