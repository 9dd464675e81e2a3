#pragma once

#include "engine/sprite/Sprite.h"

class ParticleEmitter;
class SoundChannel;

// The body of the mining machine: it judders, hums and smokes while its engine runs. Its place is that of its
// upper left corner.
class MiningRobot : public Sprite
{
public:
	explicit MiningRobot(std::string sImage);

	// It shows from the time that the caves' sheet is there.
	void refreshSprite() override;
	void Update(double fSeconds);

	void StartEngine();
	void StopEngine();
	// Out of sight it leaves no smoke, but is still heard.
	void SetInSight(bool bInSight);
	void Face(bool bLeft);
	// Swells and shrinks back, for a second.
	void Rev();
	// Where it vanishes.
	void RaiseDust();

protected:
	~MiningRobot() override;

private:
	void StartSmoke();
	void StopSmoke();

	std::string m_imageName;
	Ref<Sprite> m_pFrame;
	Ref<SoundChannel> m_pHooverSound;
	Ref<ParticleEmitter> m_smokeEmitter;
	double m_fTimer = 0;
	bool m_bRunning = false, m_bSecondFrame = false;
};
