#pragma once

#include "game/Inventory.h"
#include "sprite/SpriteContainer.h"

// The card that welcomes the player back each day, with that day's reward.
// Not built yet: nothing is shown and nothing is paid.
class HudDailyRewardDialogue : public SpriteContainer
{
public:
	explicit HudDailyRewardDialogue(unsigned uiDayCount) {}
	// Whoever has had one needs no word on how the rewards used to be.
	void Show() { Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiModifiedDailyReward, 1); }
};
