#pragma once

#include "engine/particle/ParticleMotion.h"
#include "engine/particle/PreRotImagesFlash.h"
#include "platform/classic/Bitmap.h"

// One star on the layers above the picture.
class FlashParticle : public classic::Bitmap, public ParticleMotion
{
public:
	explicit FlashParticle(const Ref<Pixels>& pixels) : Bitmap(pixels) {}

	void init(double x, double y, double fScale = 1, double fAlpha = 1, double fRotation = 0,
			  double fVelX = 0, double fVelY = 0, double fAccX = 0, double fAccY = 0);
	// False once it has faded.
	bool update(double fSeconds);

	Ref<PreRotImagesFlash> preRotImages; // may be missing
	double _rotation = 0;				 // in degrees, with those
};
