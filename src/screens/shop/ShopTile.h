#pragma once

#include "screens/shop/ShopDescription.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"

// The tile of a shop's row, at any size.
class ShopTile : public HudAssetBrowserTile
{
public:
	ShopTile(const ShopRow& row, const Vec2F& vSize, int iID, TapCallback onTap);

private:
	bool IsTall() const { return tileHeight > 250; }
	void AddLine(const std::string& sText, int iSize, double y, int iHeight);
	// From the bottom up; answers where they begin.
	double AddFoot(const ShopRow& row);
	void AddPicture(const ShopRow& row, double fTop, double fBottom);
	void AddExperience(int iXP, double y);
};
