#pragma once

#include "world/house/special/SpecialRoom.h"

// The heart of the house, from which the family's own rooms are reached.
class LivingRoom : public SpecialRoom
{
public:
	LivingRoom(uint32_t uiID, const std::string& sName, int iType);

protected:
	void DrawRoom(bool bLoad = false) override;
};
