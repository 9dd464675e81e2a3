#pragma once

#include "engine/particle/ParticleKinds.h"

// A burst of smoke: all that the pool holds, at once.
class ParticleEmitter_SmokeCloud : public ParticleEmitter
{
public:
	ParticleEmitter_SmokeCloud(const std::string& sSheet, const std::string& sImage, int iParticles,
							   double fSeconds, display::Container* pContainer)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::SmokeCloud, fSeconds)
	{}

	void addParticle() override
	{
		for (int i = Free(); i > 0; --i)
			Send();
	}
};
