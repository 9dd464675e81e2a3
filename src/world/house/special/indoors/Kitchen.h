#pragma once

#include "world/house/special/SpecialRoom.h"

// Where the family cooks and eats.
class Kitchen : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void SetDoorGfxPos(Door* pDoor) override;
	void EnterAtHome() override;
	void Update(double fSeconds) override;

private:
	// The oven comes in a box, which the ghost points out.
	bool IsOvenDue() const;
	bool HasOvenBox() const;

	bool m_bShownOvenBoxMessage = false, m_bHadOvenBox = false;
};
