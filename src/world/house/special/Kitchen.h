#pragma once

#include "world/house/special/SpecialRoom.h"

// Where the family cooks and eats.
// Not built yet: it stands empty.
class Kitchen : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void SetDoorGfxPos(Door* pDoor) override;
};
