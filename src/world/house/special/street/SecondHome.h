#pragma once

#include "world/house/special/SpecialRoom.h"
#include "world/house/special/street/SecondHomeRow.h"

// The inside of whichever holiday home is being shown. It has two seats that are not seen.
class SecondHome : public SpecialRoom
{
public:
	SecondHome(uint32_t uiID, const std::string& sName, int iType);

	// Before it is entered.
	void SetType(int iHome);
	void LockDoor(bool bLock) { LockDoors(bLock); }

	void EnterBeforeFade() override;
	void ExitAfterFade() override;
	void SetDoorGfxPos(Door* pDoor) override;
	std::string GetFunctionalRoomBGName() override;

private:
	void AddSeat(const std::string& sCategory, int iRow, int iGridX, int iGridY);

	std::optional<SecondHomeRow> m_Home;
	Weak<GameObject> m_Generator;
};
