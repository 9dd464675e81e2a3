#pragma once

#include "house/SpecialRoom.h"

// The livestock field beyond the orchard.
// Not built yet: it lies fallow, without animals.
class FarmRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void SetupBeforeDisplay() override;
	void SetDoorGfxPos(Door* pDoor) override;
	std::string GetFunctionalRoomBGName() override { return Background("FARM_00"); }
};
