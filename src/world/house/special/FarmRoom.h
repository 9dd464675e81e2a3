#pragma once

#include "world/house/special/SpecialRoom.h"

// The livestock field beyond the orchard.
// Not built yet: it lies fallow, without animals.
class FarmRoom : public SpecialRoom
{
public:
	FarmRoom(uint32_t uiID, const std::string& sName, int iType);

	void SetDoorGfxPos(Door* pDoor) override;
	std::string GetFunctionalRoomBGName() override { return Background("FARM_00"); }
};
