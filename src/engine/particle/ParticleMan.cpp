/*
 * Updates the emitters on each frame event of its source and drops those that report their end.
 * The list holds references, so an emitter lives at least as long as it is listed.
 */
#include "engine/particle/ParticleMan.h"

ParticleMan::ParticleMan(display::Node* pFrameSource)
	: m_pFrameSource(pFrameSource),
	  m_iListener(pFrameSource->addFrameListener(Bind(this, &ParticleMan::Frame)))
{}

ParticleMan::~ParticleMan()
{
	// The source is held weakly and may be gone first.
	if (m_pFrameSource)
		m_pFrameSource->removeFrameListener(m_iListener);
}

void ParticleMan::Frame(double fSeconds)
{
	std::erase_if(_emitters, [&](const Ref<Emitter>& emitter) { return !emitter->update(fSeconds * 1000); });
}

void ParticleMan::removeEmitter(ParticleEmitter* pEmitter)
{
	auto entry = std::find(_emitters.begin(), _emitters.end(), pEmitter);
	if (entry == _emitters.end())
		return;
	// Comes before the erase, which may free the emitter.
	pEmitter->removeParticles();
	_emitters.erase(entry);
}

void ParticleMan::removeAllEmitters()
{
	for (Emitter* pEmitter : _emitters)
		pEmitter->removeParticles();
	_emitters.clear();
}
