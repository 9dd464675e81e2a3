#pragma once

#include "engine/sprite/Sprite.h"

// A sprite that shows one picture of a sheet: icons, tiles, whatever is drawn once and shown often.
class SSSprite : public Sprite
{
public:
	SSSprite(const std::string& sSheet, const std::string& sImage)
	{
		SetBitmapFromSpriteSheet(sSheet, sImage);
	}
	// Another one of the same picture; its place, scale, alpha and children are its own.
	Ref<SSSprite> Clone() const { return New<SSSprite>(m_pPictures->sSheet, m_pPictures->sImage); }
};
