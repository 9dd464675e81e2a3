/*
 * Gives a rear door a fixed wall position, then lets the base class place it.
 */
#include "world/house/special/Kitchen.h"

#include "world/house/door/Door.h"

void Kitchen::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiLaundryDoorPos = 46; // clear of the oven
	if (pDoor->GetDoorWall() == kiWallRear)
		pDoor->SetDoorWallPos(kiLaundryDoorPos);
	SpecialRoom::SetDoorGfxPos(pDoor);
}
