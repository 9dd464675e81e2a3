/*
 * Looks up what the server sent: a jewel price by its name, and daily rewards by a day counted
 * from 0, while the entries themselves count from 1.
 */
#include "config/ServerTables.h"

#include "asset/AssetDownloader.h"
#include "platform/base/Members.h"

Value ServerTables::JewelPrices, ServerTables::SecondHomes = Value::array(),
								 ServerTables::DailyRewards = Value::array();

ServerTables::ServerTables() = default;

ServerTables::~ServerTables()
{
	JewelPrices = nullptr;
	SecondHomes = DailyRewards = Value::array();
}

int32_t ServerTables::GetJewelPrice(const std::string& sName) { return IntOf(JewelPrices, sName); }

const Value* ServerTables::GetRewardItem(int32_t iDay)
{
	for (const Value& reward : ListOf(DailyRewards))
		if (IntOf(reward, "day") == iDay + 1)
			return &reward;
	return nullptr;
}

int32_t ServerTables::getNextRewardDay(int32_t iDay)
{
	// Takes the first later entry in list order, so the list must be ascending: with days 1, 3 and
	// 5, iDay 0 gives 3.
	for (const Value& reward : ListOf(DailyRewards))
		if (IntOf(reward, "day") > iDay + 1)
			return IntOf(reward, "day");
	return kiNoRewardDay;
}
