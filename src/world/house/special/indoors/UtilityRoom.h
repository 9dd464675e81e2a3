#pragma once

#include "world/house/special/SpecialRoom.h"

// The laundry room, with the washing machine and its basket.
class UtilityRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
