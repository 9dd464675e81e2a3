#pragma once

#include "world/house/special/SpecialRoom.h"

// Where the horses live.
// Not built yet: it stays run-down and empty.
class StablesRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	std::string GetFunctionalRoomBGName() override { return Background("STABLE_OLD"); }
};
