#pragma once

#include "engine/sprite/Sprite.h"

// The arrow that shows a new player what to tap next. It stands back from its target and bobs towards it.
class TutorialPointer : public Sprite
{
public:
	// Degrees, as the screen has them.
	static constexpr double kfRight = 0, kfDown = 90, kfLeft = 180, kfUp = 270;

	TutorialPointer();

	void SetTarget(int x, int y, double fRotation);
	// The same for a target that has only moved: the bob goes on.
	void Follow(int x, int y, double fRotation);
	const Vec2F& GetTarget() const { return m_vTarget; }
	void SetActive(bool bActive) { setVisible(bActive); }
	bool Active() const { return visible(); }
	void Update(double fSeconds);

private:
	void Place();

	Vec2F m_vTarget;
	double m_fBounce = 0;
};
