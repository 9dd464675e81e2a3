/*
 * Keeps the floor's middle free by blocking a strip on either side, and centres the door by the
 * room's width, half the leftover going to each side.
 */
#include "world/house/special/street/HouseFront.h"

#include "world/house/door/Door.h"

HouseFront::HouseFront(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	constexpr int kiVergeWidth = 250, kiVergeTop = -200, kiVergeHeight = 1040;
	m_iRoomCharacterMinY = 480;
	for (int x : {0, GetRoomWidth() - kiVergeWidth})
		AddObstruction(x, kiVergeTop, kiVergeWidth, kiVergeHeight);
}

void HouseFront::SetDoorGfxPos(Door* pDoor)
{
	constexpr int kiDoorY = 189;
	pDoor->setPosition((GetRoomWidth() - Door::kiRearDoorWidth) / 2.0, kiDoorY);
}
