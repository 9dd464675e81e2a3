#pragma once

#include "engine/particle/ParticleMotion.h"
#include "engine/particle/PreRotImagesFlash.h"
#include "platform/classic/Bitmap.h"

// One star on the layers above the picture.
class FlashParticle : public MovingPicture<classic::Bitmap>
{
public:
	using MovingPicture::MovingPicture;

	bool update(double fSeconds) override;

	Ref<PreRotImagesFlash> preRotImages; // may be missing
	double _rotation = 0;				 // in degrees, with those
};
