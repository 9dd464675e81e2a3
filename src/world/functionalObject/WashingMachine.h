#pragma once

#include "world/functionalObject/FunctionalObject.h"

// Washes what the family has worn.
// Not built yet: no house has one.
class WashingMachine : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;
};
