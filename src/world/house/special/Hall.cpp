/*
 * Sets up an ordinary special room that also accepts furniture.
 */
#include "world/house/special/Hall.h"

Hall::Hall(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	m_bCanPlaceFurniture = true;
}
