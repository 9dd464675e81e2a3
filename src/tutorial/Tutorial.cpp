#include "tutorial/Tutorial.h"

#include "game/GameMain.h"
#include "game/Inventory.h"
#include "game/PlayerStats.h"
#include "house/Door.h"
#include "house/Exterior.h"
#include "house/House.h"
#include "hud/HudManager.h"

void Tutorial::Init()
{
	PlayerStats::Instance()->m_iTutorialState = kiTutorialStateFinished;
	Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiTutorialComplete, 1);
	GameMain::Instance()->GetHouse()->GetExterior()->GetFirstDoor()->Lock(false);
	HudManager::Instance()->ShowTopInfo();
	HudManager::Instance()->EnableFriends();
}
