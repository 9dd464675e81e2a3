#pragma once

#include "world/house/special/SpecialRoom.h"

// The room under the roof, with the telescope.
// Not built yet: it stands empty.
class Attic : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
