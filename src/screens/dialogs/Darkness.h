#pragma once

#include "engine/sprite/ColouredPoly.h"
#include "game/QMR.h"

// What lies over the house while a menu, a card or a shop has the player's attention: the same everywhere.
class Darkness : public ColouredPoly
{
public:
	static constexpr double kfAlpha = 0.6;

	// Over the whole screen, wherever that sprite stands on it by now. One that may yet be moved needs it to
	// reach so far beyond the edges.
	explicit Darkness(const Sprite* pIn = nullptr, double fBeyond = 0)
		: ColouredPoly((pIn ? -pIn->x() : 0) - fBeyond, (pIn ? -pIn->y() : 0) - fBeyond,
					   QMR::kiScreenWidth + 2 * fBeyond, QMR::kiStageHeight + 2 * fBeyond, 0x140A10, kfAlpha)
	{}
};
