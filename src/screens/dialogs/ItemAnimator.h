#pragma once

#include "platform/display/Node.h"

// Brings one element of a dialog in after a delay: at once, fading, or falling into its place from close up.
class ItemAnimator
{
public:
	static constexpr int kiAnimTypeNone = -1, kiAnimTypeSwitchOn = 0, kiAnimTypeFadeOn = 1,
						 kiAnimTypeScaleInAndFadeOn = 2;
	static constexpr double kfTotalFadeTime = 0.5, kfTotalScaleAndFadeTime = 1, kfMaxScale = 3;

	// Hides the element at once. Without a kind it is switched on.
	ItemAnimator(display::Node* pObject, int iAnimType, double fDelay);
	void Tick(double fSeconds);

private:
	enum State
	{
		kiStateWaiting,
		kiStateAnimating,
		kiStateDone,
	};

	Weak<display::Node> m_Object;
	int m_iAnimType;
	State m_iState;
	double m_fDelay, m_fTime = 0;
	double m_fBaseX, m_fBaseY, m_fBaseWidth, m_fBaseHeight, m_fBaseScale;
};
