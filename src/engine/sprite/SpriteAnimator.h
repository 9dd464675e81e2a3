#pragma once

#include "engine/sprite/Sprite.h"

// Gives one thing a small motion of its own, endless or once: plants sway, a working oven bounces, a new icon
// wobbles. Its owner calls Update every frame. It leaves the thing at scale 1, upright.
class SpriteAnimator : public Object
{
public:
	enum Type
	{
		kiScaleAndBounce, // sways, squashes and stretches
		kiBob,			  // sways
		kiBounce,		  // grows taller and shorter
		kiBounceXY,		  // swells and shrinks
		kiWobble,		  // rocks, squashes and stretches
		kiMoveY,		  // hops down from where it stood when the animator was made
		kiMoveYUp,		  // the same upwards
	};

	SpriteAnimator(int iType, Sprite* pSprite, bool bLooped = true, double fIntensity = 1);

	void Start();
	void Stop();
	void Update(double fSeconds);
	void ResetMatrix();

	bool IsActive() const { return m_bActive; }
	int GetType() const { return m_iType; }
	void SetType(int iType);
	void SetSpeed(double fSpeed) { m_fSpeed = fSpeed; }
	void SetIntensity(double fIntensity) { m_Intensity = fIntensity; }
	void SetRepeat(int iTimes) { m_repeat = iTimes; } // of a wobble that does not loop
	void SetSprite(Sprite* pSprite) { m_pSprite = pSprite; }

private:
	int m_iType;
	Weak<Sprite> m_pSprite;
	double m_AnimTime = 0, m_fSpeed = 1, m_Intensity;
	bool m_bActive = false, m_Looped;
	int m_repeat = 1, m_timesPlayed = 0, m_yPos;
};
