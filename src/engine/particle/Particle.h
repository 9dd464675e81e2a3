#pragma once

#include "engine/particle/ParticleMotion.h"
#include "engine/sprite/Sprite.h"

// One heart, star or puff of smoke.
class Particle : public Sprite, public ParticleMotion
{
public:
	Particle(const std::string& sSheet, const std::string& sImage)
	{
		SetBitmapFromSpriteSheet(sSheet, sImage);
	}

	void init(double x, double y, double fScale = 1, double fAlpha = 1, double fRotation = 0,
			  double fVelX = 0, double fVelY = 0, double fAccX = 0, double fAccY = 0);
	// False once it has faded.
	bool update(double fSeconds);
};
