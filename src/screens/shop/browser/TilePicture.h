#pragma once

#include "screens/shop/browser/HudAssetBrowserTile.h"

// A picture on a tile, which finds its place in its box when it arrives and is given back with the tile. One
// that cannot be had leaves the box empty.
class TilePicture : public Sprite
{
public:
	TilePicture(std::string sName, TilePictureOptions options);

	// The name is that of a file. Only the first call counts.
	void Load();
	// The name is that of a picture of this sheet.
	void TakeFromSheet(const std::string& sSheet);

private:
	void Arrived();

	std::string m_sName;
	TilePictureOptions m_Options;
	Ref<Sprite> m_pPicture;
};
