#pragma once

#include "engine/sprite/Sprite.h"

// A birthday balloon, to be popped.
// Not built yet: none is ever made; this is what rooms ask of one.
class Balloon : public Object
{
public:
	Sprite* GetSprite() const { return nullptr; }
	Sprite* GetDebrisLayer() const { return nullptr; }
	Sprite* GetPopSprite() const { return nullptr; }
};
