#pragma once

// What a wish can bring, and what can make it come true.
struct WishConstants
{
	enum Kind
	{
		HOURLY_WISH,
		DAILY_WISH,
		WEEKLY_WISH,
		kiNumWishKinds,
	};

	enum RewardType
	{
		REWARD_TYPE_COINS,
		REWARD_TYPE_XP,
		REWARD_TYPE_ENERGY,
		REWARD_TYPE_JEWELS,
		REWARD_TYPE_RENT_COLLECTOR,
		REWARD_TYPE_XP_COLLECTOR,
		REWARD_TYPE_HOUSE_CLEANER,
	};

	enum Trigger
	{
		REWARD_TRIGGER_EARN_COINS_AT_STALL,
		REWARD_TRIGGER_VISIT_WELL,
		REWARD_TRIGGER_SPEND_JEWELS,
		REWARD_TRIGGER_INCREASE_HOUSE_VALUE,
		REWARD_TRIGGER_TELESCOPE_GAME,
		REWARD_TRIGGER_NEIGHBOUR_VISITS,
		REWARD_TRIGGER_HELP_NEIGHBOURS,
	};
};

// One of the three wishes that a kind can be.
struct WishTemplate
{
	WishConstants::RewardType eReward;
	int iRewardAmount;
	WishConstants::Trigger eTrigger;
	int iTriggerAmount;
};
