#pragma once

#include "world/house/special/SpecialRoom.h"

// The indoor swimming pool.
// Not built yet: it stays run-down, and no party starts.
class PoolRoom : public SpecialRoom
{
public:
	PoolRoom(uint32_t uiID, const std::string& sName, int iType);

	void StartParty() {}
	std::string GetFunctionalRoomBGName() override { return Background("POOLROOM_DIRTY"); }
};
