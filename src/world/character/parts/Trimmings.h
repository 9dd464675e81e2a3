#pragma once

#include "engine/sprite/Sprite.h"

class ParticleEmitter;
struct Appearance;

// The small things that come and go around a body: a newspaper, the "Z"s of sleep, the hearts of a hug, the
// splash about a swimmer's head.
class Trimmings
{
public:
	Trimmings(Sprite& body, const Appearance& looks);
	~Trimmings();

	void SetProp(int iProp);
	void StartZs(bool bBedFlipped);
	void EndZs() { End(m_SleepEmitter); }
	void StartHearts();
	void EndHearts() { End(m_HugEmitter); }
	void ShowSplash(bool bShow);
	void UpdateSplash(double fSeconds);
	void Clear();

private:
	static void Start(Ref<ParticleEmitter>& slot, Ref<ParticleEmitter> emitter, double x);
	static void End(Ref<ParticleEmitter>& slot);

	Sprite& m_Body;
	const Appearance& m_Looks;
	Ref<Sprite> m_PropBitmap, m_SwimmingSplash;
	Ref<ParticleEmitter> m_SleepEmitter, m_HugEmitter;
	double m_fSplashTimer = 0;
	int m_iSplashFrame = 0;
};
