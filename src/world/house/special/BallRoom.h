#pragma once

#include "world/house/special/SpecialRoom.h"

// The room for dances.
// Not built yet: it stays run-down and empty.
class BallRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	std::string GetFunctionalRoomBGName() override { return Background("BALLROOM_DIRTY"); }
};
