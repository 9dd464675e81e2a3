#pragma once

#include "world/house/special/OrderBoard.h"
#include "world/house/special/SpecialRoom.h"

// The workshop garden, with the fruit press and the carpenter's bench.
class PressingRoom : public SpecialRoom
{
public:
	PressingRoom(uint32_t uiID, const std::string& sName, int iType);

	// The player has chosen which tree to grow.
	void WoodSelectCallback(int iWood);

	void spriteSheetLoaded() override;
	void Enter() override;
	void EnterAtHome() override;
	void ExitAfterFade() override;
	void Update(double fSeconds) override;
	void SetDoorGfxPos(Door* pDoor) override { PlaceDoor(pDoor, 300); }
	std::string GetFunctionalRoomBGName() override;

protected:
	void DrawRoom(bool bLoad = false) override;

private:
	void CheckRepair();

	OrderBoard m_Board;
	bool m_bPressFixed = false;
};
