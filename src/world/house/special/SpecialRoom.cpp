#include "world/house/special/SpecialRoom.h"

#include "world/house/door/Door.h"

void SpecialRoom::SetupBuilt(uint32_t uiFlags3)
{
	Room::SetupBuilt(uiFlags3);
	if (m_iKeptLevel)
		SetLevel(*m_iKeptLevel);
}

void SpecialRoom::DrawRoom(bool bLoad)
{
	DrawFunctionalRoomBG(bLoad);
	for (int iLayer : {kiRoomLayerMid, kiRoomLayerFore})
		GetLayer(iLayer)->graphics.clear();
	DrawObstructions();
}

void SpecialRoom::SetLevel(int iLevel)
{
	m_iUpgradeLevel = iLevel;
	ResizeRoom();
}

void SpecialRoom::KeepLevel(int iLevel)
{
	m_iKeptLevel = iLevel;
	SetLevel(iLevel);
}

void SpecialRoom::PlaceDoor(Door* pDoor, int iRearShift)
{
	Room::SetDoorGfxPos(pDoor);
	if (pDoor->GetDoorWall() == kiWallRear)
		pDoor->setX(pDoor->x() + iRearShift);
}
