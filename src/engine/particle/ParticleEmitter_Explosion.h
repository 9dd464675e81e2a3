#pragma once

#include "engine/particle/ParticleKinds.h"

// Stars that burst out in a circle when something is placed or won: all of the pool at once, and never again.
class ParticleEmitter_Explosion : public ParticleEmitter
{
public:
	ParticleEmitter_Explosion(const std::string& sSheet, const std::string& sImage, int iParticles,
							  display::Container* pContainer, const Vec2I& vPosition)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::Explosion)
	{
		setPos(vPosition.x, vPosition.y);
		for (int i = 0; i < iParticles; ++i)
			ParticleEmitter_Explosion::addParticle();
	}

	void addParticle() override
	{
		int iAll = static_cast<int>(_particles.size());
		Particle* p = m_iParticlesAdded < iAll ? Send() : nullptr;
		if (p)
			p->Burst(m_iParticlesAdded++, iAll);
	}

private:
	int m_iParticlesAdded = 0;
};
