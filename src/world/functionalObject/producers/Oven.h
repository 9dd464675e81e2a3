#pragma once
#include "world/functionalObject/FunctionalObject.h"

// Cooks meals from recipes.
// Not built yet: no house has one.
class Oven : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;

	// Without a meal: whether it is cooking. With one: whether that is what it cooks, or cooked last.
	bool IsCookedOrCooking(int iMeal = -1) const { return false; }
	double GetCookTimeRemaining() const { return 0; }
};
