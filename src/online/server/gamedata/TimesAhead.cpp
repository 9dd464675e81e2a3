#include "online/server/gamedata/TimesAhead.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/InventoryItem.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"

namespace {
using Item = InventoryItem;

// Of all that the inventory counts, these are times.
struct TimedItems
{
	int32_t iFirst, iLast, iStep = 1;
};
constexpr TimedItems kaWaits[] = {
	{Item::kiWishHourlyTime, Item::kiWishWeeklyTime},
	{Item::kiWishVisitWellTime, Item::kiWishVisitWellTime},
	{Item::kiCaveRoomMetalStart, Item::kiCaveRoomMetalEnd - 1},
	{Item::kiGarageServiceTS, Item::kiGarageServiceTS},
	{Item::kiStableHorseSlotTS, Item::kiStableHorseSlotTS + PlayerStats::kiNumHorses - 1},
	{Item::kiSecondHomeTS, Item::kiSecondHomeTSEnd - 1},
	{Item::kiNoBirthdayShowTS, Item::kiNoBirthdayShowTS},
	{Item::kiItemIllPersonTS, Item::kiItemBabyMGTS},
};
constexpr TimedItems kaWeeks[] = {
	{Item::kiChallengeTaskTS, Item::kiCrossPromotionAdTimestamp - 1, Item::kiChallengeOffset},
};

struct SavedTime
{
	const char *sList, *sMember;
	const char* sPartOfSave = nullptr; // none: its records are saved one by one
	int iPerSecond = 1;
	std::span<const TimedItems> aItems{}; // for the inventory
	// Days or weeks are counted from it.
	bool bBeginsCount = false;
	const char* sDaysCounted = nullptr; // the member that says how many
};
// Whoever is hired isn't here: a hire that lies ahead only lasts longer, and one that was set back while the
// clock ran behind would be over.
constexpr SavedTime kaTimes[] = {
	{"player", "FirstLoginTime", "PlayerStats", 1000, {}, true, "LastDailyRewardDay"},
	{"player", "BankDepositTimeStamp", "PlayerStats"},
	{"room", "BuildTimeStamp", "Rooms"},
	{"functional_objects", "timestamp", "FunctionalObjects"},
	{"garden", "TimeStamp", "Plots"},
	{"inventory", "Flags", "Inventory", 1, kaWaits},
	{"inventory", "Flags", "Inventory", 1, kaWeeks, true},
	{"person", "BirthdayTS"},
};

bool IsTime(const SavedTime& time, const Value& record)
{
	const int32_t iItem = IntOf(record, "ItemIndex");
	return time.aItems.empty() || std::ranges::any_of(time.aItems, [&](const TimedItems& items) {
			   return iItem >= items.iFirst && iItem <= items.iLast &&
					  (iItem - items.iFirst) % items.iStep == 0;
		   });
}

// False when the time may stay. Nobody can tell a clock that ran ahead from one that runs behind. So the
// begin of a count keeps beside it the latest that it was, and is that again once the clock has come so far
// after all.
bool SetRecordRight(const SavedTime& time, Value& record, int64_t iNow)
{
	constexpr const char* ksLatestBegin = "LatestBegin";
	constexpr int64_t kiDay = 24 * 3600;
	const int64_t iDays = time.sDaysCounted ? std::max(IntOf(record, time.sDaysCounted), 0) : 0;
	const auto before = [&](int64_t iDaysAgo) { return (iNow - iDaysAgo * kiDay) * time.iPerSecond; };
	const double fSaved = RealOf(record, time.sMember);
	const double fLatest = time.bBeginsCount ? std::max(fSaved, RealOf(record, ksLatestBegin)) : fSaved;

	if (fSaved > double(before(0))) {
		record[time.sMember] = before(iDays);
		if (time.bBeginsCount)
			record[ksLatestBegin] = int64_t(fLatest);
		return true;
	}
	// The first day may have begun at a later hour than it is now.
	if (fLatest <= fSaved || fLatest > double(before(std::max<int64_t>(iDays - 1, 0))))
		return false;
	record[time.sMember] = int64_t(fLatest);
	return true;
}
} // namespace

void TimesAhead::SetRight(Value& document)
{
	const int64_t iNow = PlayerStats::Instance()->GetEstimatedServerTime();
	Value save = Value::object();
	for (const SavedTime& time : kaTimes) {
		if (ListOf(document, time.sList).empty())
			continue;
		for (Value& record : document[time.sList]) {
			if (!IsTime(time, record) || !SetRecordRight(time, record, iNow))
				continue;
			if (!time.sPartOfSave)
				GameDataManager::Instance()->EditPerson(record);
			else if (time.sList == std::string_view("player"))
				save[time.sPartOfSave] = record;
			else
				save[time.sPartOfSave].push_back(record);
		}
	}
	if (!save.empty())
		GameDataManager::Instance()->UpdateSaveData(std::move(save));
}
