#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "world/character/Stat.h"

// How well a person's needs are met, which sets their mood and their rent.
class CharacterStats
{
public:
	static constexpr int kiNeedHunger = 0, kiNeedEntertainment = 1, kiNeedClean = 2, kiNeedClothing = 3,
						 kiNumNeeds = 4;

	// Entertainment counts always, the others once the kitchen, the bathroom and the laundry are built.
	void EnableForBuiltRooms();

	void Update();
	// The share of the room's rent that the person pays, from 0 to 1. Both look at the supplies anew.
	double GetRentalStrength();
	uint32_t GetRentalStrengthAsPercentage() { return static_cast<uint32_t>(GetRentalStrength() * 100); }

	bool RequireImmediateAttention() const { return !GetPriorityNeeds().empty(); }
	bool RequireAttention() const;
	bool HasPriorityNeed(int iNeed, bool bIgnoreSupply = false) const
	{
		return m_aStats[iNeed].RequireImmediateAttention(bIgnoreSupply);
	}
	bool NeedsAttention(int iNeed) const { return m_aStats[iNeed].RequireAttention(); }
	std::vector<int> GetPriorityNeeds() const;
	double GetStatStrength(int iNeed) const { return m_aStats[iNeed].m_fStrength; }

private:
	std::array<Stat, kiNumNeeds> m_aStats = {Stat(kiNeedHunger), Stat(kiNeedEntertainment), Stat(kiNeedClean),
											 Stat(kiNeedClothing)};
};
