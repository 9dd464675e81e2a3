#pragma once

#include "world/house/special/SpecialRoom.h"

// The room for dances.
// Not built yet: it stays run-down, and no party starts.
class BallRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void StartParty() {}
	std::string GetFunctionalRoomBGName() override { return Background("BALLROOM_DIRTY"); }
};
