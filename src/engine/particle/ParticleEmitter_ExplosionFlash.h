#pragma once

#include "engine/particle/FlashParticleEmitter.h"
#include "engine/particle/ParticleKinds.h"

// Stars that burst out in a circle where an achievement is stamped: all of the pool at once, and never again.
class ParticleEmitter_ExplosionFlash : public FlashParticleEmitter
{
public:
	ParticleEmitter_ExplosionFlash(const Ref<Pixels>& image, int iParticles, classic::Sprite* pContainer,
								   const Vec2I& vPosition)
		: FlashParticleEmitter(image, iParticles, pContainer, true, ParticleKinds::Explosion.fMaxDistance)
	{
		setEmissionRate(ParticleKinds::Explosion.fEvery, ParticleKinds::Explosion.fEveryMax);
		setPos(vPosition.x, vPosition.y);
		for (int i = 0; i < iParticles; ++i)
			ParticleEmitter_ExplosionFlash::addParticle();
	}

	void addParticle() override
	{
		int iAll = static_cast<int>(_particles.size());
		FlashParticle* p = m_iParticlesAdded < iAll ? newParticle() : nullptr;
		if (!p)
			return;
		p->init(posX, posY, ParticleKinds::Explosion.fScale);
		p->fadeRate = 0.5;
		p->Burst(m_iParticlesAdded++, iAll);
	}

private:
	int m_iParticlesAdded = 0;
};
