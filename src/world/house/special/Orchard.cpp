#include "world/house/special/Orchard.h"

#include "world/house/door/Door.h"

void Orchard::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiGardenWallY = 491; // it is lower than the stairs of other rooms
	if (pDoor->GetDoorWall() == kiWallFront)
		pDoor->setPosition(0, kiGardenWallY);
	else
		SpecialRoom::SetDoorGfxPos(pDoor);
}
