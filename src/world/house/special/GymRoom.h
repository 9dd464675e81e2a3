#pragma once

#include "world/house/special/SpecialRoom.h"

// The gym behind the pool.
// Not built yet: it stays run-down, and no party starts.
class GymRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void StartParty() {}
	std::string GetFunctionalRoomBGName() override { return Background("GYM_DIRTY"); }
};
