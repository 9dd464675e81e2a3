#pragma once

#include "engine/particle/ParticleKinds.h"

// Puffs of dust from cleaners, caught moths and fertilised plots, for some seconds.
class ParticleEmitter_Dust : public ParticleEmitter
{
public:
	ParticleEmitter_Dust(const std::string& sSheet, const std::string& sImage, int iParticles,
						 double fSeconds, display::Container* pContainer)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::Dust, fSeconds)
	{}
};
