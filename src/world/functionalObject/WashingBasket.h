#pragma once

#include "world/functionalObject/FunctionalObject.h"

// Holds the clean clothes.
// Not built yet: no house has one.
class WashingBasket : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;
};
