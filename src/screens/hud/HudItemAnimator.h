#pragma once

#include "platform/display/Node.h"

// Lets a dialog, a menu or a bubble of the HUD spring up or go. TweenManager makes these and keeps them
// going.
class HudItemAnimator : public Object
{
public:
	enum Type
	{
		kiAnimTypeBounceIn,
		kiAnimTypeFadeOut,
	};

	// The duration and the delay are in fifths of a second.
	HudItemAnimator(display::Node* pObject, double fDuration, int iType, std::function<void(int)> onDone = {},
					int iElementIndex = -1, double fDelay = 0);

	// Starts as soon as the frames run smoothly, so that the spring is seen, or a little later.
	void Update(double fSeconds);
	// Whether it has finished, or its object has gone.
	bool Destroy() const { return m_bFinished || !m_SpriteContainer; }

private:
	void Finish();

	Weak<display::Node> m_SpriteContainer;
	double m_fSeconds, m_fDelay;
	int m_iType, m_elementIndex, m_delayFrameCount = 3;
	std::function<void(int)> m_finishedCallback;
	bool m_bTriggeredAnim = false, m_bFinished = false;
};
