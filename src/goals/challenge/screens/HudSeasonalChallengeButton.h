#pragma once

#include "engine/sprite/Sprite.h"
#include "engine/sprite/SpriteAnimator.h"

// The host of a challenge on the HUD. She wobbles now and then, until she is touched.
class HudSeasonalChallengeButton : public Sprite
{
public:
	explicit HudSeasonalChallengeButton(const std::string& sImage);

	void Tick(double fSeconds);
	bool hitTestPoint(double x, double y, bool bForTouch = false) override;

private:
	Ref<SpriteAnimator> m_Animator;
	double m_fWobbleTime = 0;
	bool m_bWobbleTimer = true;
};
