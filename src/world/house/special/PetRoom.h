#pragma once

#include "world/house/special/SpecialRoom.h"

// Where the pets are bathed and fed.
// Not built yet: it stands empty.
class PetRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
