#pragma once

#include "engine/sprite/Sprite.h"

class CelestialBody;

// What is seen through the telescope, over the whole screen: five bodies in a sky that sways a little behind
// the eyepiece, as if a hand held it.
class NightSky : public Sprite
{
public:
	static constexpr int kiNumBodies = 5;

	NightSky();

	void Update(double fSeconds);
	CelestialBody& GetBody(int iID) const { return *m_CelestialBodies[iID]; }
	// Those that were touched since the last time of asking, in the order of their ids.
	std::vector<int> TakeTouches();
	void SetRocking(bool bRocks);
	void Dim();

protected:
	~NightSky() override;

private:
	void AddEyepiece();
	void Sway(double fSeconds);

	Ref<Sprite> m_Sprites; // all that sways
	std::vector<Ref<CelestialBody>> m_CelestialBodies;
	Vec2F m_SwayPosition, m_SwayDestination, m_SwayVelocity;
};
