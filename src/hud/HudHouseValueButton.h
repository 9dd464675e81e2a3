#pragma once

#include "sprite/Sprite.h"

// The button that tells what the house is worth.
// Not built yet: it shows nothing.
class HudHouseValueButton : public Sprite
{
public:
	void SetValue(const std::string& sText) {}
};
