/*
 * Sends out one particle every 800 ms, drifting upwards, with no lifetime set.
 */
#pragma once

#include "engine/particle/ParticleKinds.h"

// "Z"s over somebody asleep.
class ParticleEmitter_Zs : public ParticleEmitter
{
public:
	ParticleEmitter_Zs(const std::string& sSheet, const std::string& sImage, int iParticles,
					   display::Container* pContainer)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::Zs)
	{}
};
