#pragma once

#include "world/house/special/SpecialRoom.h"

// The livestock field beyond the orchard. It lies fallow until its quest is done.
class FarmRoom : public SpecialRoom
{
public:
	FarmRoom(uint32_t uiID, const std::string& sName, int iType);

	void SetDoorGfxPos(Door* pDoor) override;
	void EnterAtHome() override;
	std::string GetFunctionalRoomBGName() override;
};
