#include "online/server/gamedata/TimesAhead.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/InventoryItem.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"

namespace {
using Item = InventoryItem;

struct SavedTime
{
	const char *sList, *sMember;
	const char* sPartOfSave = nullptr; // none: its records are saved one by one
	int iPerSecond = 1;
};
constexpr SavedTime kaTimes[] = {
	{"player", "FirstLoginTime", "PlayerStats", 1000},
	{"player", "CleanerTimeStamp", "PlayerStats"},
	{"room", "BuildTimeStamp", "Rooms"},
	{"functional_objects", "timestamp", "FunctionalObjects"},
	{"garden", "TimeStamp", "Plots"},
	{"inventory", "Flags", "Inventory"},
	{"person", "BirthdayTS"},
};

// Of all that the inventory counts, these are times.
struct TimedItems
{
	int32_t iFirst, iLast, iStep = 1;
};
constexpr TimedItems kaTimedItems[] = {
	{Item::kiWishHourlyTime, Item::kiWishWeeklyTime},
	{Item::kiWishVisitWellTime, Item::kiWishVisitWellTime},
	{Item::kiCaveRoomMetalStart, Item::kiCaveRoomMetalEnd - 1},
	{Item::kiHouseSitterServiceTS, Item::kiHouseSitterServiceTS},
	{Item::kiMiningServiceTS, Item::kiMiningServiceTS},
	{Item::kiGarageServiceTS, Item::kiGarageServiceTS},
	{Item::kiStableHorseSlotTS, Item::kiStableHorseSlotTS + PlayerStats::kiNumHorses - 1},
	{Item::kiSecondHomeTS, Item::kiSecondHomeTSEnd - 1},
	{Item::kiNoBirthdayShowTS, Item::kiNoBirthdayShowTS},
	{Item::kiItemIllPersonTS, Item::kiItemBabyMGTS},
	{Item::kiChallengeTaskTS, Item::kiCrossPromotionAdTimestamp - 1, Item::kiChallengeOffset},
};

bool IsTime(const Value& record)
{
	const int32_t iItem = IntOf(record, "ItemIndex");
	return !Has(record, "ItemIndex") || std::ranges::any_of(kaTimedItems, [&](const TimedItems& items) {
		return iItem >= items.iFirst && iItem <= items.iLast && (iItem - items.iFirst) % items.iStep == 0;
	});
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
			if (RealOf(record, time.sMember) <= double(iNow * time.iPerSecond) || !IsTime(record))
				continue;
			record[time.sMember] = iNow * time.iPerSecond;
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
