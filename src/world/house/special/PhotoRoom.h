#pragma once

#include "world/house/special/SpecialRoom.h"

// The studio in which the family has its picture taken.
// Not built yet: it stands empty.
class PhotoRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
