#include "world/house/special/FarmRoom.h"

#include "world/house/door/Door.h"

// It has its size from the start: the least size of its settings only holds once it has been through a save.
FarmRoom::FarmRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	KeepLevel(3);
}

void FarmRoom::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiBarnDoorX = 1700;
	SpecialRoom::SetDoorGfxPos(pDoor);
	if (pDoor->GetDoorWall() == kiWallRight)
		pDoor->setX(kiBarnDoorX);
}
