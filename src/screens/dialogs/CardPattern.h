#pragma once

#include "engine/sprite/SSSprite.h"

// What a card or a panel shows where it is empty. Felt rather than seen.
class CardPattern : public Sprite
{
public:
	// Inside a rim, for a panel of that size.
	CardPattern(double fWidth, double fHeight)
	{
		constexpr double kfRim = 18, kfTile = 200;
		const display::Rectangle inside{0, 0, fWidth - 2 * kfRim, fHeight - 2 * kfRim};
		setPosition(kfRim, kfRim);
		setClipRect(inside);
		setTouchable(false);
		for (double y = 0; y < inside.height; y += kfTile)
			for (double x = 0; x < inside.width; x += kfTile)
				addChild(New<SSSprite>("hud", "card_pattern"))->setPosition(x, y);
	}
};
