/*
 * Holds the room at level 2, even after SetupBuilt.
 */
#include "world/house/special/PoolRoom.h"

PoolRoom::PoolRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	KeepLevel(2);
}
