#pragma once

#include "engine/sprite/Sprite.h"

// A star, a meteor or the moon in the telescope, about its own middle. Each has its own chime.
class CelestialBody : public Sprite
{
public:
	CelestialBody(const std::string& sPicture, int iID);

	// It chimes, and swells and shrinks for half a second.
	void Flair();
	void SetRocking(bool bRocks) { m_bRocks = bRocks; }
	void Update(double fSeconds);
	// Whether a touch has begun on it since the last time of asking.
	bool TakeTouch() { return std::exchange(m_Touched, false); }

private:
	void Touched() { m_Touched = true; }

	Ref<Sprite> m_Sprite, m_pHalo;
	Vec2F m_vSize;
	int m_Id;
	double m_fFlairLeft = 0; // from 1 to 0
	bool m_Touched = false, m_bRocks = true;
};
