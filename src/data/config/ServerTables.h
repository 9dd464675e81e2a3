#pragma once

#include "platform/base/ValueFwd.h"

class AssetDownloader;

// The side of GameConfig that keeps what comes with the game flags at sign-in. Until then all is empty.
class ServerTables
{
public:
	// Prices by name; the homes for sale, each known by its place in the list; the rewards in their order;
	// the season's garden contests.
	static Value JewelPrices, SecondHomes, DailyRewards, Challenges;

	// 0 for a name without a price.
	static int32_t GetJewelPrice(const std::string& sName);

	// The day is counted from 0. Null when it has no reward.
	static const Value* GetRewardItem(int32_t iDay);
	// The next day that has one, counted from 1.
	static int32_t getNextRewardDay(int32_t iDay);
	static constexpr int32_t kiNoRewardDay = 2000;
	// Fetches the pictures of the coming week's rewards. Once a launch: a second call calls nobody back.
	void DownloadDailyRewards(std::function<void()> onDone);

	// A home that is nearly sold out and was not announced yet, or -1.
	static int32_t GetSecondHomeSellingOut();

protected:
	ServerTables();
	~ServerTables();

private:
	Ref<AssetDownloader> m_pRewardPictures;
};
