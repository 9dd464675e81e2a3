#pragma once

#include "engine/particle/ParticleKinds.h"

// Smoke behind a car. It is silent until the owner sets its rate, and the seconds change nothing.
class ParticleEmitter_Exhaust : public ParticleEmitter
{
public:
	ParticleEmitter_Exhaust(const std::string& sSheet, const std::string& sImage, int iParticles, double,
							display::Container* pContainer)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::Exhaust)
	{}

	void addParticle() override
	{
		if (Particle* p = Send())
			p->scaleRate = 0.2, p->rotSpeed = -1;
	}
};
