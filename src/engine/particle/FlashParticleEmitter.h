/*
 * Makes a fixed pool of particles that share one picture and starts each at the emitter's
 * position. The base class decides when one is due and takes it back when it ends.
 */
#pragma once

#include "engine/particle/Emitter.h"
#include "engine/particle/FlashParticle.h"
#include "platform/classic/Sprite.h"

// Sends out particles on the layers above the picture, all of one picture.
class FlashParticleEmitter : public EmitterOf<FlashParticle, classic::Sprite>
{
public:
	FlashParticleEmitter(const Ref<Pixels>& image, int iParticles, classic::Sprite* pContainer,
						 bool bDestroyEmpty, double fMaxDistance)
		: EmitterOf(Pool(image, iParticles), pContainer, bDestroyEmpty, fMaxDistance)
	{}

	void addParticle() override
	{
		// Null when all are under way or there is no container; then nothing is sent.
		if (FlashParticle* p = newParticle())
			p->posX = posX, p->posY = posY;
	}

private:
	static std::vector<Ref<FlashParticle>> Pool(const Ref<Pixels>& image, int iParticles)
	{
		// A negative count gives an empty pool.
		std::vector<Ref<FlashParticle>> aPool(std::max(0, iParticles));
		for (Ref<FlashParticle>& particle : aPool)
			particle = New<FlashParticle>(image);
		return aPool;
	}
};
