#pragma once

// What a wall post offers to the friend who follows its link.
class FacebookGiftReward
{
public:
	static constexpr int kiRewardCoins = 0, kiRewardExperience = 1, kiRewardEnergy = 3, kiRewardJewels = 4,
						 kiRewardQuestItem = 5, // plus the item's index
		kiRewardQuestItemEnd = 10005, kiRewardTokens = 10006, kiRewardInstaGrow = 10007,
						 kiRewardFertilizer = 10008;

	FacebookGiftReward(int iKind, int iAmount) : m_iKind(iKind), m_iAmount(iAmount) {}

	int rewardAmount() const { return m_iAmount; }
	// Both are empty for an unknown kind, and a quest item has no link text.
	std::string rewardTypeString() const;
	std::string GetRewardLinkString() const;

private:
	int m_iKind, m_iAmount;
};
