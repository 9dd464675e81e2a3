/*
 * Skips the tutorial, leaving the player with what its end would bring.
 */
#include "tutorial/Tutorial.h"

#include "game/GameMain.h"
#include "game/Inventory.h"
#include "game/PlayerStats.h"
#include "house/Door.h"
#include "house/Exterior.h"
#include "house/House.h"
#include "hud/HudManager.h"
#include "object/RubbishManager.h"

void Tutorial::Init()
{
	// The exchange returns the old state, so the second rubbish is spawned only when the tutorial
	// was not yet finished; the steps below run every time.
	if (std::exchange(PlayerStats::Instance()->m_iTutorialState, kiTutorialStateFinished) !=
		kiTutorialStateFinished)
		RubbishManager::Instance()->SpawnSecondStartingRubbish();
	RubbishManager::Instance()->Enable();
	Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiTutorialComplete, 1);
	GameMain::Instance()->GetHouse()->GetExterior()->GetFirstDoor()->Lock(false);
	HudManager::Instance()->ShowTopInfo();
	HudManager::Instance()->EnableFriends();
}
