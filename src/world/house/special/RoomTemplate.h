#pragma once

#include "world/house/special/SpecialRoom.h"

// A room for what may come; no door leads to it.
class RoomTemplate : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
