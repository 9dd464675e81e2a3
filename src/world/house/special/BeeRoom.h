#pragma once

#include "world/house/special/SpecialRoom.h"

// The garden of the bee hive.
// Not built yet: it stands empty.
class BeeRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
