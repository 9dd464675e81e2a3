#pragma once

#include "engine/sprite/SSSprite.h"

// One picture that drops or is flung, and falls and spins until it leaves the screen, has faded or took too
// long.
class FallingObject : public Object
{
public:
	static constexpr double kiTimeOut = 10; // seconds

	// Shows a picture of its own, like the template.
	explicit FallingObject(const SSSprite& picture, double fFadeRate = 0);

	// The velocity is in pixels an update, gravity adds to it so much a second, the spin is in radians a
	// second.
	void Drop(double x, double y, double fVelX, double fVelY, double fRotationSpeed, const Vec2F& vGravity,
			  double fAlpha = 1, double fScale = 1);
	void Update(double fSeconds);
	bool IsValid() const { return m_Valid; }
	SSSprite* GetSSSprite() const { return m_Sprite; }
	double GetY() const { return m_Sprite->y(); }

private:
	bool IsOut() const;

	Ref<SSSprite> m_Sprite;
	Vec2F m_Position, m_Velocity, m_Gravity{0, 1};
	double m_Timer = 0, m_RotationSpeed = 0, m_FadeRate;
	bool m_Valid = false;
};
