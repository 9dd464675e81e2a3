/*
 * Turns the state of the household's supplies into one rent factor and a list of pressing needs:
 * each Stat refreshes its own strength, and the rent is the mean over the enabled ones.
 */
#include "world/character/CharacterStats.h"

#include "game/play/InPlay.h"
#include "world/house/House.h"
#include "world/house/special/indoors/BathRoom.h"

void CharacterStats::EnableForBuiltRooms()
{
	m_aStats[kiNeedEntertainment].m_bEnabled = true;
	const House* pHouse = LoadedHouse();
	if (!pHouse)
		return;
	auto isBuilt = [](const Room* pRoom) { return pRoom && pRoom->IsBuilt(); };
	// With |= a need that has once been enabled stays so, even if its room is missing later.
	m_aStats[kiNeedHunger].m_bEnabled |= isBuilt(pHouse->GetKitchen());
	m_aStats[kiNeedClean].m_bEnabled |= isBuilt(pHouse->GetBathroom());
	m_aStats[kiNeedClothing].m_bEnabled |= isBuilt(pHouse->GetUtilityRoom());
}

void CharacterStats::Update()
{
	for (Stat& stat : m_aStats)
		stat.Update();
}

double CharacterStats::GetRentalStrength()
{
	Update();
	double fSum = 0;
	int iCount = 0;
	for (const Stat& stat : m_aStats)
		if (stat.m_bEnabled)
			fSum += stat.GetRentalStrength(), ++iCount;
	// Two enabled needs at 100 and 0 give 100 / 2 / 100 = 0.5; with none enabled the full rent is
	// paid.
	return iCount ? fSum / iCount / 100 : 1;
}

bool CharacterStats::RequireAttention() const
{
	return std::ranges::any_of(m_aStats, &Stat::RequireAttention);
}

std::vector<int> CharacterStats::GetPriorityNeeds() const
{
	std::vector<int> aNeeds;
	for (const Stat& stat : m_aStats)
		if (stat.RequireImmediateAttention())
			aNeeds.push_back(stat.m_iType);
	return aNeeds;
}
