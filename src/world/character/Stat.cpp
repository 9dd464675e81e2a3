/*
 * Looks up the household supply that serves a need and turns it into a strength of 0 or 100.
 */
#include "world/character/Stat.h"

#include "world/character/CharacterStats.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"

// A supply whose room isn't set up yet is as good as an empty one.
bool Stat::NeedHasConsumable() const
{
	const FunctionalObjectManager& objects = *FunctionalObjectManager::Instance();
	auto holds = [](const auto& pSupply) { return pSupply && pSupply->HasConsumables(); };
	switch (m_iType) {
	case CharacterStats::kiNeedHunger:
		return holds(objects.m_pKitchenTable);
	case CharacterStats::kiNeedEntertainment:
		return holds(objects.m_pDVDPlayer);
	case CharacterStats::kiNeedClean:
		return holds(objects.m_pToilet);
	// Clothing, and any other number as well.
	default:
		return holds(objects.m_pWashingBasket);
	}
}

void Stat::Update()
{
	// A disabled need keeps its old strength, but GetRentalStrength() counts it as 100.
	if (m_bEnabled)
		m_fStrength = NeedHasConsumable() ? 100 : 0;
}
