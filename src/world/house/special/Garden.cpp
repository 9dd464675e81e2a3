/*
 * Shifts rear doors by 500 and picks the background by upgrade level.
 */
#include "world/house/special/Garden.h"

#include "world/house/door/Door.h"

void Garden::SetDoorGfxPos(Door* pDoor) { PlaceDoor(pDoor, 500); }

std::string Garden::GetFunctionalRoomBGName()
{
	std::string sName = SpecialRoom::GetFunctionalRoomBGName();
	// The name needs a dot, or insert throws: "a.jpg" becomes "a_ext.jpg".
	return IsExtended() ? sName.insert(sName.rfind('.'), "_ext") : sName;
}
