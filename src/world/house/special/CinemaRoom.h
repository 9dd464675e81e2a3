#pragma once

#include "world/house/special/SpecialRoom.h"

// The family's own cinema.
// Not built yet: it stays run-down, and no party starts.
class CinemaRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void StartParty() {}
	std::string GetFunctionalRoomBGName() override { return Background("CINEMA_DIRTY"); }
};
