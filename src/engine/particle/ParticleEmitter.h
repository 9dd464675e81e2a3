#pragma once

#include "engine/particle/Emitter.h"
#include "engine/particle/Particle.h"

// What one kind of particles does.
struct ParticleKind
{
	bool bDestroyEmpty;		  // ends with its last particle
	double fMaxDistance;	  // from the emitter, where a particle ends
	double fEvery, fEveryMax; // milliseconds between two
	double fSpread;			  // how far from the emitter they start, on each axis
	double fScale;
	int32_t iVelXMin, iVelXMax; // pixels a second
	int32_t iVelYMin, iVelYMax;
};

// Sends out particles of a sheet: hearts over a hug, smoke behind a car. Its owner registers it with
// GameMain::particleMan, and removes it there if it doesn't end by itself.
class ParticleEmitter : public EmitterOf<Particle, display::Container>
{
public:
	double m_fScale;
	// How far from the emitter particles start, on both axes.
	void SetOffset(double fMin, double fMax) { m_fOffsetMin = fMin, m_fOffsetMax = fMax; }

	void addParticle() override { Send(); }

protected:
	ParticleEmitter(const std::string& sSheet, const std::string& sImage, int iParticles,
					display::Container* pContainer, const ParticleKind& kind, double fLifetimeSeconds = -1);
	// The particle sent, or null when all are under way.
	Particle* Send();

private:
	const ParticleKind& m_Kind;
	double m_fOffsetMin, m_fOffsetMax;
};
