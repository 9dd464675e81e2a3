#include "goals/tutorial/Tutorial.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "screens/hud/HudManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/Exterior.h"
#include "world/object/RubbishManager.h"

void Tutorial::Init()
{
	if (std::exchange(PlayerStats::Instance()->m_iTutorialState, kiTutorialStateFinished) !=
		kiTutorialStateFinished)
		RubbishManager::Instance()->SpawnSecondStartingRubbish();
	RubbishManager::Instance()->Enable();
	Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiTutorialComplete, 1);
	GameMain::Instance()->GetHouse()->GetExterior()->GetFirstDoor()->Lock(false);
	FunctionalObjectManager::Instance()->AddOwnedAppliances();
	HudManager::Instance()->ShowTopInfo();
	HudManager::Instance()->EnableFriends();
}
