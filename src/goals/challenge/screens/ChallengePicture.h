#pragma once

#include "engine/particle/ParticleEmitter_Explosion.h"
#include "engine/particle/ParticleMan.h"
#include "game/play/InPlay.h"
#include "screens/shop/browser/TilePicture.h"

// A picture that fills a square around its (0, 0), so that it turns and grows about its middle. Nothing waits
// for it: one that cannot be had only leaves its place empty.
class ChallengePicture : public Sprite
{
public:
	// A file; or, with a sheet, one of its images.
	ChallengePicture(const std::string& sName, double fSize, const std::string& sSheet = "")
	{
		auto picture =
			New<TilePicture>(sName, TilePictureOptions{.fWidth = fSize, .fHeight = fSize, .bFillBox = true});
		picture->setPosition(-fSize / 2, -fSize / 2);
		picture->setTouchable(true);
		addChild(picture);
		sSheet.empty() ? picture->Load() : picture->TakeFromSheet(sSheet);
	}

	// Once it has its place.
	void BurstStars()
	{
		Particles()->addEmitter(
			New<ParticleEmitter_Explosion>("particles", "star", 10, parent(), Vec2I(int(x()), int(y()))));
	}
};
