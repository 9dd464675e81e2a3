/*
 * Drives the particle emitters from the frames of a node, and drops each one once its update
 * returns false.
 */
#include "particle/ParticleMan.h"

ParticleMan::ParticleMan(display::Node* pFrameSource)
	: m_pFrameSource(pFrameSource),
	  m_iListener(pFrameSource->addFrameListener(Bind(this, &ParticleMan::Frame)))
{}

ParticleMan::~ParticleMan()
{
	if (m_pFrameSource)
		m_pFrameSource->removeFrameListener(m_iListener);
}

void ParticleMan::Frame(double fSeconds)
{
	// Emitters count in milliseconds: a frame of 0.02 seconds reaches them as 20.
	std::erase_if(m_aEmitters,
				  [&](const Ref<Emitter>& emitter) { return !emitter->update(fSeconds * 1000); });
}

void ParticleMan::removeEmitter(ParticleEmitter* pEmitter)
{
	auto entry = std::find(m_aEmitters.begin(), m_aEmitters.end(), pEmitter);
	if (entry == m_aEmitters.end())
		return;
	// Comes before the erasing, which may release the last reference to the emitter.
	pEmitter->removeParticles();
	m_aEmitters.erase(entry);
}

void ParticleMan::removeAllEmitters()
{
	for (Emitter* pEmitter : m_aEmitters)
		pEmitter->removeParticles();
	m_aEmitters.clear();
}
