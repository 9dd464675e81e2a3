#pragma once

#include "world/house/special/SpecialRoom.h"

class Car;

// Where the car is kept.
// Not built yet: it stays run-down and empty.
class Garage : public SpecialRoom
{
public:
	Garage(uint32_t uiID, const std::string& sName, int iType);

	Car* GetCar() const { return nullptr; }
	std::string GetFunctionalRoomBGName() override { return Background("GARAGE_OLD"); }
};
