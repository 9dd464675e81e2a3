/*
 * Puts a reward's kind into words, one for the type that goes into a gift's key and one for the
 * text of its link. Both come from a single table, while quest items are worked out by arithmetic,
 * since their kinds fill a whole range.
 */
#include "online/facebookUtil/FacebookGiftReward.h"

namespace {
struct RewardWords
{
	int iKind;
	const char *sType, *sLink;
};

RewardWords WordsOfReward(int iKind)
{
	using Reward = FacebookGiftReward;
	static constexpr RewardWords kaWords[] = {
		{Reward::kiRewardCoins, "coins", "Get Coins"},
		{Reward::kiRewardExperience, "xp", "Get XP"},
		{Reward::kiRewardEnergy, "energy", "Get Rnergy"},
		{Reward::kiRewardJewels, "quill jewels", "Get Jewels"},
		{Reward::kiRewardTokens, "tokens", "Get Tokens"},
		{Reward::kiRewardInstaGrow, "insta-grow", "Get Insta-grow"},
		{Reward::kiRewardFertilizer, "fertilizer", "Get Fertilizer"},
	};
	const RewardWords* pWords = std::ranges::find(kaWords, iKind, &RewardWords::iKind);
	return pWords == std::end(kaWords) ? RewardWords{iKind, "", ""} : *pWords;
}
} // namespace

std::string FacebookGiftReward::rewardTypeString() const
{
	// Both ends belong to the range: kind 12 gives 12 - 5, so "questitem_7", and 10005 gives
	// "questitem_10000".
	if (m_iKind >= kiRewardQuestItem && m_iKind <= kiRewardQuestItemEnd)
		return "questitem_" + std::to_string(m_iKind - kiRewardQuestItem);
	return WordsOfReward(m_iKind).sType;
}

std::string FacebookGiftReward::GetRewardLinkString() const { return WordsOfReward(m_iKind).sLink; }
