#pragma once

#include "engine/sprite/Sprite.h"

class SkeletalSprite;

// The bird table's guest: it flies in, eats six times and flies off, and the next is of another kind. Each
// award of the player's brings one more kind.
class Bird : public Sprite
{
public:
	explicit Bird(const Vec2F& vPerch);

	void Update(double fSeconds);

protected:
	~Bird() override;

private:
	using Step = void (Bird::*)();

	void After(double fSeconds, Step pStep);
	void WaitOffScreen(double fSeconds);
	void RandomiseBird();
	void FlyIn();
	void Sit();
	void EatOrLeave();

	Vec2F m_vPerch;
	Ref<SkeletalSprite> m_pFigure;
	Step m_pNextStep = nullptr; // none while it flies or eats
	double m_fTimer = 0;
	int m_iMeals = 0;
};
