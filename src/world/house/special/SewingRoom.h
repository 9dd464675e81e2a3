#pragma once

#include "world/house/special/SpecialRoom.h"

// Where wool becomes yarn and yarn becomes clothes.
// Not built yet: it stands empty.
class SewingRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
