#pragma once

#include "engine/particle/ParticleEmitter.h"

// Keeps all particle emitters going, once a displayed frame while the display object that it was made with is
// on the stage.
class ParticleMan : public Object
{
public:
	explicit ParticleMan(display::Node* pFrameSource);
	~ParticleMan() override;

	void addEmitter(ParticleEmitter* pEmitter) { _emitters.push_back(pEmitter); }
	void addFlashEmitter(Emitter* pEmitter) { _emitters.push_back(pEmitter); }
	// Its particles go at once.
	void removeEmitter(ParticleEmitter* pEmitter);
	void removeAllEmitters();

private:
	void Frame(double fSeconds);

	std::vector<Ref<Emitter>> _emitters;
	Weak<display::Node> m_pFrameSource;
	int m_iListener;
};
