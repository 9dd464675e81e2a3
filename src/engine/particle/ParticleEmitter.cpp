/*
 * Builds the particle pool and starts each particle with the scatter, speed and scale of its kind.
 * The base class calls addParticle when one is due, which ends up in Send.
 */
#include "engine/particle/ParticleEmitter.h"

#include "engine/utility/MathsHelper.h"

static std::vector<Ref<Particle>> MakePool(const std::string& sSheet, const std::string& sImage,
										   int iParticles)
{
	std::vector<Ref<Particle>> aPool;
	for (int i = 0; i < iParticles; ++i)
		aPool.push_back(New<Particle>(sSheet, sImage));
	return aPool;
}

// The kind is kept by reference and must outlive the emitter, as the constants in ParticleKinds
// do.
ParticleEmitter::ParticleEmitter(const std::string& sSheet, const std::string& sImage, int iParticles,
								 display::Container* pContainer, const ParticleKind& kind,
								 double fLifetimeSeconds)
	: EmitterOf(MakePool(sSheet, sImage, iParticles), pContainer, kind.bDestroyEmpty, kind.fMaxDistance),
	  m_fScale(kind.fScale),
	  m_Kind(kind),
	  m_fOffsetMin(-kind.fSpread),
	  m_fOffsetMax(kind.fSpread)
{
	// Seconds become milliseconds, 2.5 giving 2500; a negative lifetime stays -1, which is
	// endless.
	setEmissionRate(kind.fEvery, kind.fEveryMax, fLifetimeSeconds < 0 ? -1 : fLifetimeSeconds * 1000);
}

Particle* ParticleEmitter::Send()
{
	Particle* p = newParticle();
	if (!p)
		return nullptr;
	p->init(posX + rnd(m_fOffsetMin, m_fOffsetMax), posY + rnd(m_fOffsetMin, m_fOffsetMax), m_fScale, 1, 0,
			MathsHelper::RandomInt(m_Kind.iVelXMin, m_Kind.iVelXMax),
			MathsHelper::RandomInt(m_Kind.iVelYMin, m_Kind.iVelYMax));
	// From alpha 1 it is gone after two seconds.
	p->fadeRate = 0.5;
	return p;
}
