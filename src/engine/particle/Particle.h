/*
 * Takes a picture from a sheet and moves it on until it has faded.
 */
#pragma once

#include "engine/particle/ParticleMotion.h"
#include "engine/sprite/Sprite.h"

// One heart, star or puff of smoke.
class Particle : public MovingPicture<Sprite>
{
public:
	Particle(const std::string& sSheet, const std::string& sImage)
	{
		SetBitmapFromSpriteSheet(sSheet, sImage);
	}

	bool update(double fSeconds) override
	{
		// Without a picture there is no size to centre by, so the particle ends at once.
		if (!GetImage())
			return false;
		MoveOn(fSeconds, GetImage()->width(), GetImage()->height());
		return alpha() > 0;
	}
};
