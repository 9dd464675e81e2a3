#include "screens/menu/house/HouseMenu.h"

#include "game/play/GameMain.h"
#include "world/house/House.h"

void HouseMenu::Create()
{
	AddFrame({.sTitle = "HOUSE"});
	m_pExitButton->SetIsGreyed(std::exchange(m_bExitButtonDisabled, false));
	m_pLivingRoomTile = AddButton(
		{.sLabel = "Living Room", .action = Bind(this, &HouseMenu::GoToLivingRoom), .fWidth = 240}, 228, 140);
	m_pLivingRoomTile->setName("LivingRoomTile");
	m_pLivingRoomTile->setTouchable(!std::exchange(m_bDisableLivingRoomTile, false));
}

void HouseMenu::DisableLivingRoomButton(bool bDisable)
{
	m_bDisableLivingRoomTile = bDisable;
	if (m_pLivingRoomTile)
		m_pLivingRoomTile->setTouchable(!bDisable);
}

void HouseMenu::GoToLivingRoom()
{
	Close();
	GameMain* pGame = GameMain::Instance();
	pGame->MoveOwnerToRoom(pGame->GetHouse()->GetLivingRoom(), true);
}
