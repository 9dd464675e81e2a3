#pragma once

#include "sprite/SpriteContainer.h"

// The card that welcomes the player back each day, with that day's reward.
// Not built yet: nothing is shown and nothing is paid.
class HudDailyRewardDialogue : public SpriteContainer
{
public:
	explicit HudDailyRewardDialogue(unsigned uiDayCount) {}
	void Show() {}
};
