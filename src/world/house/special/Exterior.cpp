/*
 * Names the house front after the house and shows the welcome picture instead of the usual
 * background while m_ShowWelcomeOverlay is set.
 */
#include "world/house/special/Exterior.h"

Exterior::Exterior(uint32_t uiID, const std::string& sHouseName) : HouseFront(uiID, "", kiRoomTypeExterior)
{
	HouseNameChanged(sHouseName);
	m_bCanPlaceFurniture = true;
}

std::string Exterior::GetFunctionalRoomBGName()
{
	return m_ShowWelcomeOverlay ? Background("welcome") : HouseFront::GetFunctionalRoomBGName();
}

void Exterior::HouseNameChanged(const std::string& sName)
{
	m_RoomName = sName.empty() ? "Quillmere" : sName;
}
