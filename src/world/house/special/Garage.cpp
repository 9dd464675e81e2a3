/*
 * Holds the room at level 1, even after SetupBuilt.
 */
#include "world/house/special/Garage.h"

Garage::Garage(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	KeepLevel(1);
}
