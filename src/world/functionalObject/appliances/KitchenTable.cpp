/*
 * Gives the kitchen table its two places for food and hands taps on to the fridge.
 */
#include "world/functionalObject/appliances/KitchenTable.h"

#include "goals/tutorial/Tutorial.h"
#include "world/functionalObject/FunctionalObjectManager.h"

KitchenTable::KitchenTable(int x, int y, int iType) : Appliance(x, y, "KitchenTable", iType, "Kitchen")
{
	m_bPositionConsumablesFromBottom = true;
	AllocConsumables(2, m_vPosition.Add({165, 40}));
	m_pExclamationIcon->SetPos(m_vPosition.Add({165, -20}));
}

void KitchenTable::Update(double fSeconds)
{
	// Set before the base class updates, which then works with this frame's answer: no icon while
	// the tutorial runs.
	m_bHasExclamationIcon = !Tutorial::Instance()->Running();
	Appliance::Update(fSeconds);
}

void KitchenTable::MouseClick(const Vec2F& vTap)
{
	// What stands on it comes first, also while the fridge is upgraded.
	if (CanOpen() && !KitchenFridge::TableIsFull())
		FunctionalObjectManager::Instance()->m_pKitchenFridge->MouseClick(vTap);
}
