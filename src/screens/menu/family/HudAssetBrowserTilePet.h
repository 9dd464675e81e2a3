#pragma once

#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/pets/Pet.h"

// One pet among the tiles of a browser: its name above its picture.
class HudAssetBrowserTilePet : public HudAssetBrowserTile
{
public:
	HudAssetBrowserTilePet(int iID, const Pet& pet, TapCallback onTap)
		: HudAssetBrowserTile(130, 180, iID, std::move(onTap))
	{
		Init();
		AddText(pet.petName(), 16, 5, 6, {.iWidth = 120});
		AddThumb(pet.bitmapPath() + "thumbs/thumb.png", 7.5, 45);
	}
};
