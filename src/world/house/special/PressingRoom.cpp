/*
 * Raises the room to the extended level on entry and picks the background by level.
 */
#include "world/house/special/PressingRoom.h"

#include "game/play/GameMain.h"

void PressingRoom::Enter()
{
	if (m_iUpgradeLevel != kiLevelExtended) {
		SetLevel(kiLevelExtended);
		// Saves only when the level has changed.
		GameMain::Instance()->SaveGame();
	}
	SpecialRoom::Enter();
}

std::string PressingRoom::GetFunctionalRoomBGName()
{
	return Background(m_iUpgradeLevel == kiLevelExtended ? "PRESS_GARDEN_02" : "PRESS_GARDEN_00");
}
