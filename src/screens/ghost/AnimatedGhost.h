#pragma once

#include "engine/asset/AssetManager.h"
#include "engine/graphics/Bitmap.h"
#include "engine/sprite/Sprite.h"

// A picture of the ghost that, for all its name, stands still. It is empty unless the picture is in the
// cache.
class AnimatedGhost : public Sprite
{
public:
	AnimatedGhost()
	{
		const std::string sPath = "hud/Ghost_1.png";
		if (Ref<BitmapData> picture = AssetManager::Instance()->RequestBitmap(sPath))
			addChild(New<Bitmap>(picture, BitmapOptions{.sName = sPath}));
	}
};
