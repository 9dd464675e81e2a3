/*
 * Reads the house's XML tables and the daily rewards into rows in memory, then answers look-ups by
 * room id, by house value and by level. The loaders append to what is already there, so a second
 * load would double the rows. Look-ups by room or level end in NearestRow, which turns a number
 * outside the table into the nearest row, so callers need no range check. The look-ups around the
 * player's own level also read PlayerStats, and so change as the player advances.
 */
#include "data/tables/HouseTables.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/InventoryItem.h"
#include "data/tables/GameStats.h"
#include "platform/base/Members.h"
#include "platform/files/Xml.h"

namespace {
// The owner's own room comes before this one, and is as good as free.
constexpr int32_t kiFirstPricedRoomID = 9;
// The upgrade fields keep their zeros here, so prices for upgrades have to come from GetRoomStats.
constexpr RoomStats kOwnersRoom{.m_fConstructionTime = 1, .m_iConstructionPrice = 1, .m_iSkipFee = 1};
constexpr size_t kiQuickRooms = 8;
constexpr double kfSlowRoomFactor = 4;

constexpr int32_t kiVegetableGardenIndex = 122;
// Any more would be meals to the inventory.
constexpr int32_t kiBackgroundsMax = InventoryItem::kiMealOffset - InventoryItem::kRoomUpgradeOffset;

// The id is made signed first, so that 0xFFFFFFFF counts as -1, and the subtraction is done in 64
// bits so that it can't overflow. Room 9 is row 0 and room 8 is row -1.
int64_t RowOf(uint32_t uiRoomID) { return int64_t{int32_t(uiRoomID)} - kiFirstPricedRoomID; }

// The first and the last row stand in for those beyond them, and an empty one for a table without any.
template <class Row> const Row& NearestRow(const std::vector<Row>& aRows, int64_t iRow)
{
	// Static, because a reference to it is returned. The test for an empty table must come before
	// the clamp, whose upper bound would otherwise be -1, below its lower one.
	static const Row kEmpty;
	return aRows.empty() ? kEmpty : aRows[std::clamp<int64_t>(iRow, 0, std::ssize(aRows) - 1)];
}
} // namespace

// ---- Rooms

void HouseTables::LoadRoomStats(const Xml& table)
{
	for (const pugi::xml_node row : table.rows()) {
		// The size is the number of the row being read, since the push comes after. Rows 0 to 7,
		// rooms 9 to 16, keep the table's time; from room 17 on construction takes four times as
		// long. The upgrade times are not stretched.
		const double fFactor = m_RoomStats.size() < kiQuickRooms ? 1 : kfSlowRoomFactor;
		m_RoomStats.push_back({
			.m_fConstructionTime = GameStats::ToTime(Xml::Number(row, "Construction_Time")) * fFactor,
			.m_iConstructionPrice = Xml::Int(row, "Construction_Price"),
			.m_iSkipFee = GameStats::ToJewels(Xml::Int(row, "Skip_Fee")),
			.m_fUpgrade1Time = GameStats::ToTime(12),
			.m_iUpgrade1Price = Xml::Int(row, "Upgrade_1_Price"),
			.m_iUpgrade1SkipFee = GameStats::ToJewels(4),
			.m_fUpgrade2Time = GameStats::ToTime(24),
			.m_iUpgrade2Price = Xml::Int(row, "Upgrade_2_Price"),
			.m_iUpgrade2SkipFee = GameStats::ToJewels(8),
		});
	}
	m_iMaxRooms = int32_t(m_RoomStats.size());
}

const RoomStats& HouseTables::GetRoomStats(uint32_t uiRoomID) const
{
	return NearestRow(m_RoomStats, RowOf(uiRoomID));
}

const RoomStats& HouseTables::GetConstruction(uint32_t uiRoomID) const
{
	return RowOf(uiRoomID) < 0 ? kOwnersRoom : GetRoomStats(uiRoomID);
}

// ---- Makeovers

void HouseTables::LoadRoomUpgradeStats(const Xml& table, const Value& dailyRewards)
{
	for (const pugi::xml_node row : table.rows()) {
		// A row without the CostPremium column counts as sold for jewels; a 0 has to be written
		// out to prevent that. The number is just a switch, as the price itself comes from
		// GameConfig.
		const bool bForJewels = !row.child("CostPremium") || Xml::Number(row, "CostPremium") != 0;
		// Without an Index the row takes its place in the list: the size is read before the push,
		// so the first row gets 0.
		m_RoomUpgradeStats.push_back({
			.nameString = Xml::Text(row, "Name_String"),
			.descriptionString = Xml::Text(row, "Desc_String"),
			.filename = Xml::Text(row, "Filename"),
			.cost = Xml::Int(row, "Cost"),
			.costPremium = bForJewels ? GameConfig::GetJewelPrice("Backgrounds") : 0,
			.unlockLevel = Xml::Int(row, "Unlocked"),
			.room = Xml::Text(row, "Room"),
			.comingSoon = Xml::Number(row, "ComingSoon") == 1,
			.editorIndex = Xml::Int(row, "EditorIndex"),
			.index = row.child("Index") ? Xml::Int(row, "Index") : int32_t(m_RoomUpgradeStats.size()),
		});
	}
	m_RoomUpgradeStats.push_back({
		.nameString = "Vegetable Garden",
		.descriptionString = "A sunny place to grow fresh healthy produce.",
		.filename = "GARDEN_00.jpg",
		.unlockLevel = 1,
		.room = "Garden",
		.index = kiVegetableGardenIndex,
	});
	InsertRoomUpgradesFromDR(dailyRewards);
	// Has to follow the garden and the rewards, which are appended out of order. Being stable, it
	// keeps rows that share a number in the order table, garden, rewards.
	std::ranges::stable_sort(m_RoomUpgradeStats, {}, &RoomUpgradeStats::index);
}

void HouseTables::InsertRoomUpgradesFromDR(const Value& dailyRewards)
{
	for (const Value& reward : ListOf(dailyRewards))
		for (const Value& item : ListOf(reward, "items")) {
			if (TextOf(item, "type") != "background")
				continue;
			const int32_t iIndex = IntOf(item, "index");
			// Backgrounds fill the inventory ids from kRoomUpgradeOffset up to the first meal, so
			// the number kiBackgroundsMax itself would already be a meal.
			if (iIndex < 0 || iIndex >= kiBackgroundsMax) {
				Trace("GameStats::InsertRoomUpgradesFromDR: no background can have the number " +
					  std::to_string(iIndex));
				continue;
			}
			// The unlock level and both costs are left at 0, which keeps the reward out of the
			// shop until it is owned.
			m_RoomUpgradeStats.push_back({
				.nameString = TextOf(item, "name"),
				.descriptionString = TextOf(item, "desc"),
				.filename = TextOf(item, "filename") + ".jpg",
				.room = TextOf(item, "room"),
				.editorIndex = IntOf(item, "editorIndex"),
				.has_doors = FlagOf(item, "has_doors"),
				.index = iIndex,
			});
		}
}

// ---- House levels

void HouseTables::LoadHouseValueStats(const Xml& table)
{
	for (const pugi::xml_node row : table.rows())
		m_HouseLevelStats.push_back({Xml::Text(row, "Name"), Xml::Int(row, "MaxValue")});
}

// Walks down from the top level to the first whose threshold the value reaches, so the table must
// be in ascending order. With thresholds 0, 100 and 500 a value of 250 gives level 1. A value
// below them all gives 0, and so does an empty table.
int32_t HouseTables::GetNextLevelCap(int32_t iHouseValue) const
{
	int32_t iLevel = int32_t(m_HouseLevelStats.size()) - 1;
	while (iLevel > 0 && m_HouseLevelStats[iLevel].maxValue > iHouseValue)
		--iLevel;
	return std::max(iLevel, 0);
}

const HouseLevelStats& HouseTables::HouseLevel(int32_t iLevel) const
{
	return NearestRow(m_HouseLevelStats, iLevel);
}

const HouseLevelStats& HouseTables::NearLevel(int32_t iSteps) const
{
	// The level is cut to the last row before the steps are added. With 5 rows and level 9, one
	// step back is then row 3; without the cut it would be 8, clamped to row 4.
	const int64_t iLevel =
		std::min<int64_t>(PlayerStats::Instance()->m_iHouseLevel, std::ssize(m_HouseLevelStats) - 1);
	return NearestRow(m_HouseLevelStats, iLevel + iSteps);
}
