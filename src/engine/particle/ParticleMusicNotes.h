#pragma once

#include "engine/particle/ParticleKinds.h"

// Notes from a record player or a radio. It keeps running while none are under way.
class ParticleMusicNotes : public ParticleEmitter
{
public:
	ParticleMusicNotes(const std::string& sSheet, const std::string& sImage, int iParticles,
					   display::Container* pContainer)
		: ParticleEmitter(sSheet, sImage, iParticles, pContainer, ParticleKinds::MusicNotes)
	{}
};
