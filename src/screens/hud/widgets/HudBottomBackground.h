#pragma once

#include "engine/sprite/Grid9Sprite.h"
#include "game/QMR.h"

// The plain band below the house, in the friends bar's place.
class HudBottomBackground : public Grid9Sprite
{
public:
	static constexpr int kiHeight = 128, kiTop = QMR::kiStageHeight - kiHeight;

	HudBottomBackground()
		: Grid9Sprite("hud", "FriendsBar/Friends_bar_bg", QMR::kiScreenWidth, kiHeight, 47, 47)
	{
		setY(kiTop);
	}
};
