#pragma once

#include "world/house/special/HouseFront.h"

// The front of a holiday home.
// Not built yet: there is no way to it, and it has no look of its own.
class SecondHomeExterior : public HouseFront
{
public:
	using HouseFront::HouseFront;

	void SetType(int iHome) {}
};
