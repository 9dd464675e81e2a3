#pragma once

#include "engine/particle/ParticleKinds.h"

// Smoke of presses, workshops and machines, until the owner stops it: the seconds change nothing.
class ParticleEmitter_PressSmoke : public ParticleEmitter
{
public:
	ParticleEmitter_PressSmoke(const std::string& sSheet, const std::string& sImage, int iParticles, double,
							   display::Container* pContainer)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::PressSmoke)
	{}
};
