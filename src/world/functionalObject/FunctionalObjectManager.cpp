#include "world/functionalObject/FunctionalObjectManager.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "world/house/House.h"

void FunctionalObjectManager::SetupFunctionalObjects(int iDisplayLevel)
{
	House* pHouse = GameMain::Instance()->GetHouse();
	pHouse->SetRoomsConstructible(iDisplayLevel);
	// The corridor needs no builders: at its level it only waits to be unlocked.
	if (Room* pHub = pHouse->GetHub(); iDisplayLevel >= pHub->GetUnlockLevel() && !pHub->IsBuilt())
		pHub->SetLocked();
}

void FunctionalObjectManager::AddGardenService(int iService)
{
	Inventory::Instance()->AddItem(InventoryItem::kiGardenServiceFruitGrower + iService, 1);
}

void FunctionalObjectManager::AddSitterService(int iService)
{
	Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterService, iService + 1);
	Inventory::Instance()->SetItem(InventoryItem::kiHouseSitterServiceTS,
								   PlayerStats::Instance()->GetEstimatedServerTime());
}
