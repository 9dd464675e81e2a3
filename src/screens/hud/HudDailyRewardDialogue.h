#pragma once

#include "engine/sprite/SpriteContainer.h"
#include "platform/base/ValueFwd.h"

// The card that welcomes the player back each day, with a word from the ghost and that day's reward: the one
// that the service has for the day, or else jewels, coins and experience by turns.
class HudDailyRewardDialogue : public SpriteContainer
{
public:
	static constexpr int bgWidth = 450;

	// On how many days the player has come back, from 1. The card counts the very first day as well.
	HudDailyRewardDialogue(unsigned uiDayCount, std::function<void()> onPaid);

	void Show();
	// Pays the reward and closes.
	void OkClicked();

private:
	std::function<void()> m_OnPaid; // what it notes goes into the same save as the reward
	std::shared_ptr<const Value> unlockItem;
};
