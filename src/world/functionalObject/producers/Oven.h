#pragma once
#include "world/functionalObject/FunctionalObject.h"

// Cooks meals from recipes.
// Not built yet: no house has one.
class Oven : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;

	double GetCookTimeRemaining() const { return 0; }
};
