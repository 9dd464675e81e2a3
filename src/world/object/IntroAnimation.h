#pragma once

#include "engine/sprite/Sprite.h"

class SkeletalSprite;

// The title that greets a new player in front of the house. It plays until it is tapped, then flies off and
// fades.
class IntroAnimation : public Sprite
{
public:
	// Its sheet is uploaded already.
	IntroAnimation();

	void StartAnimation();
	void Update(double fSeconds);
	bool Finished() const { return alpha() <= 0; }
	void Destroy();

protected:
	~IntroAnimation() override;

private:
	// A bone that changes between its own picture and another, each for a time that is drawn anew.
	struct Flicker
	{
		const char *sBone, *sOther;
		Vec2F vOwnTime, vOtherTime; // the shortest and the longest
		double fLeft = 0;
		bool bOther = true;
	};
	void Advance(Flicker& flicker, double fSeconds);

	Ref<SkeletalSprite> m_pScene;
	Flicker m_Butterfly{"BUT_1", "BUT_2", {0.1, 0.1}, {0.1, 0.1}};
	Flicker m_Bee{"B1", "B2", {0.04, 0.04}, {0.04, 0.04}};
	Flicker m_Eyes{"BA", "BB", {0.3, 4}, {0.1, 0.2}};
};
