#pragma once

#include "screens/hud/HudItemAnimator.h"

// All items of the HUD that are springing up or going.
class TweenManager : public Single<TweenManager>
{
public:
	// Once a frame. One finished animator leaves at most.
	void Update(double fSeconds);
	void AnimateObject(display::Node* pObject, double fDuration, int iType,
					   std::function<void(int)> onDone = {}, int iElementIndex = -1, double fDelay = 0);

private:
	std::vector<Ref<HudItemAnimator>> m_animators;
};
