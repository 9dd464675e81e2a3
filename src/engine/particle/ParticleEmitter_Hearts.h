#pragma once

#include "engine/particle/ParticleKinds.h"

// Hearts over a hug, a pet or a relation's door.
class ParticleEmitter_Hearts : public ParticleEmitter
{
public:
	ParticleEmitter_Hearts(const std::string& sSheet, const std::string& sImage, int iParticles,
						   display::Container* pContainer)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::Hearts)
	{}
};
