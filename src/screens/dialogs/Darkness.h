#pragma once

#include "engine/sprite/ColouredPoly.h"
#include "game/QMR.h"

// What lies over the house while a menu, a card or a shop has the player's attention: the same everywhere.
class Darkness : public ColouredPoly
{
public:
	static constexpr double kfAlpha = 0.6;

	// Over the whole screen, wherever that sprite stands on it by now.
	explicit Darkness(const Sprite* pIn = nullptr)
		: ColouredPoly(pIn ? -pIn->x() : 0, pIn ? -pIn->y() : 0, QMR::kiScreenWidth, QMR::kiStageHeight,
					   0x140A10, kfAlpha)
	{}
};
