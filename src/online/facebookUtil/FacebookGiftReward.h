#pragma once

// What a post on the player's wall gives to those who follow its link.
// Not built yet: only the kinds that others ask for.
struct FacebookGiftReward
{
	static constexpr int kiRewardCoins = 0;

	FacebookGiftReward(int iType, int iAmount) : m_iType(iType), m_iAmount(iAmount) {}
	int m_iType, m_iAmount;
};
