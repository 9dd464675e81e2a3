#pragma once

#include "engine/sprite/Sprite.h"

// Waves are not drawn yet; the places that will have them already ask for one.
class WaterWave : public Sprite
{
public:
	WaterWave(int, int) {}
	void Update(double fSeconds) {}
};
