#pragma once

#include "world/house/special/SpecialRoom.h"

// The corridor behind the entrance hall, which leads to the west wing.
// Not built yet: it stands empty.
class Hub : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void RevealSlotMachine() {}
};
