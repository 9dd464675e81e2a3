#include "world/functionalObject/FunctionalObjectManager.h"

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
