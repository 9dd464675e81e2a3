/*
 * Lets furniture be placed in the living room and draws it after everything the base room draws.
 */
#include "world/house/special/indoors/LivingRoom.h"

LivingRoom::LivingRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	m_bCanPlaceFurniture = true;
	KeepLevel(1);
}

void LivingRoom::DrawRoom(bool bLoad)
{
	SpecialRoom::DrawRoom(bLoad);
	DrawFurniture();
}
