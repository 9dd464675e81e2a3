#pragma once

#include "world/house/special/SpecialRoom.h"

// The family's own cinema.
// Not built yet: it stays run-down and empty.
class CinemaRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	std::string GetFunctionalRoomBGName() override { return Background("CINEMA_DIRTY"); }
};
