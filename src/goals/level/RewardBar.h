#pragma once
#include "engine/sprite/Sprite.h"

// A row of up to four rewards across the middle of a box. It only shows them: paying is up to its owner.
class RewardBar : public Sprite
{
public:
	static constexpr int32_t REWARD_WIDTH = 200, REWARD_HEIGHT = 190;
	static constexpr int32_t REWARD_TYPE_COINS = 0, REWARD_TYPE_XP = 1, REWARD_TYPE_ENERGY = 2,
							 REWARD_TYPE_JEWEL = 3, REWARD_TYPE_TICKET = 4;
	// Of the titles above such a row.
	static constexpr uint32_t kuiGold = 0xFFD23F;

	explicit RewardBar(int32_t iBackgroundWidth) : m_backgroundWidth(iBackgroundWidth) {}
	void AddReward(int32_t iType, int32_t iAmount);
	void Destroy() { dispose(); }

private:
	void AlignRewards();

	int32_t m_backgroundWidth;
};
