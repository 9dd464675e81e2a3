/*
 * Places the garden's doors and picks its background: once extended, "x.png" becomes "x_ext.png".
 */
#include "house/Garden.h"

#include "house/Door.h"

void Garden::SetDoorGfxPos(Door* pDoor) { PlaceDoor(pDoor, 500); }

std::string Garden::GetFunctionalRoomBGName()
{
	std::string sName = SpecialRoom::GetFunctionalRoomBGName();
	return IsExtended() ? sName.insert(sName.rfind('.'), "_ext") : sName;
}
