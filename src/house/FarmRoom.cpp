#include "house/FarmRoom.h"

#include "house/Door.h"

// A field that was unlocked a moment ago has not been through a saved record, which gives it its size.
void FarmRoom::SetupBeforeDisplay()
{
	constexpr int kiFieldLevel = 3;
	SetLevel(kiFieldLevel);
}

void FarmRoom::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiBarnDoorX = 1700;
	SpecialRoom::SetDoorGfxPos(pDoor);
	if (pDoor->GetDoorWall() == kiWallRight)
		pDoor->setX(kiBarnDoorX);
}
