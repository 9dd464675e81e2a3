#pragma once

#include "world/house/special/SpecialRoom.h"

// The laundry room.
// Not built yet: it stands empty.
class UtilityRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
