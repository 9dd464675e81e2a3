/*
 * Has the HUD show the bank of a family room at home, and none anywhere else.
 */
#include "hud/HudRoomPanel.h"

#include "house/Room.h"
#include "hud/HudManager.h"

void HudRoomPanel::SetRoomData(Room* pRoom)
{
	m_Hud.ShowBankOf(pRoom && pRoom->IsFamilyRoom() && !HudManager::AwayFromHome() ? pRoom : nullptr);
}
