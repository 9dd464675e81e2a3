#pragma once

#include "world/house/special/SpecialRoom.h"

// A house seen from the street: people keep to the path, and the front door is part of the picture.
class HouseFront : public SpecialRoom
{
public:
	HouseFront(uint32_t uiID, const std::string& sName, int iType);

	void SetDoorGfxPos(Door* pDoor) override;
};
