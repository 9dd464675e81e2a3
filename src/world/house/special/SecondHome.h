#pragma once

#include "world/house/special/SpecialRoom.h"

// The inside of a holiday home.
// Not built yet: there is no way to it, and it has no look of its own.
class SecondHome : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;

	void SetType(int iHome) {}
};
