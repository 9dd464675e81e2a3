#pragma once

#include "engine/sprite/Sprite.h"
#include "engine/utility/Vec2F.h"

// What a tile of that size shows while it asks how it shall be paid: coins on its left half, jewels on its
// right.
class CurrencyPicker : public Sprite
{
public:
	CurrencyPicker(const Vec2F& vTileSize, int32_t iCoins, int32_t iJewels);
};
