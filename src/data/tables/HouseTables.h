#pragma once

#include "data/tables/HouseLevelStats.h"
#include "data/tables/RoomStats.h"
#include "data/tables/RoomUpgradeStats.h"
#include "platform/base/ValueFwd.h"

class Xml;

// The tables about the house: what rooms cost, their makeovers, and the titles that a house earns.
class HouseTables
{
public:
	// A family room's, by its id: each costs more than the last. Any id has one.
	const RoomStats& GetRoomStats(uint32_t uiRoomID) const;
	// The same, but that the owner's own room is as good as free.
	const RoomStats& GetConstruction(uint32_t uiRoomID) const;
	int32_t m_iMaxRooms = 0;

	// In the order of their numbers, between which there may be gaps: go by `index`, not by place.
	std::vector<RoomUpgradeStats> m_RoomUpgradeStats;

	// The house level that a value reaches.
	int32_t GetNextLevelCap(int32_t iHouseValue) const;
	// Beyond the last level it is the last.
	const std::string& GetHouseLevelName(int32_t iLevel) const { return HouseLevel(iLevel).nameString; }
	// Around the level that the player's house has.
	const std::string& GetCurrentHouseLevelName() const { return NearLevel(0).nameString; }
	const std::string& GetNextHouseLevelName() const { return NearLevel(1).nameString; }
	int32_t GetHouseLevelLowerValue() const { return NearLevel(0).maxValue; }
	int32_t GetHouseLevelUpperValue() const { return NearLevel(1).maxValue; }
	int32_t GetCurrentHouseValueGoal() const { return NearLevel(1).maxValue; }
	// For the celebration, when the level has just risen: from where, to where.
	int32_t GetPreviousHouseLevelValue() const { return NearLevel(-1).maxValue; }
	int32_t GetNextHouseLevelValue() const { return NearLevel(0).maxValue; }
	std::vector<HouseLevelStats> m_HouseLevelStats;

	void LoadRoomStats(const Xml& table);
	void LoadHouseValueStats(const Xml& table);
	// The table's makeovers, the vegetable garden and those that are daily rewards.
	void LoadRoomUpgradeStats(const Xml& table, const Value& dailyRewards);

private:
	const HouseLevelStats& HouseLevel(int32_t iLevel) const;
	const HouseLevelStats& NearLevel(int32_t iSteps) const;
	void InsertRoomUpgradesFromDR(const Value& dailyRewards);

	std::vector<RoomStats> m_RoomStats;
};
