#pragma once

#include "world/functionalObject/FunctionalObject.h"

// The toilet, whose paper keeps the family comfortable.
// Not built yet: no house has one.
class Toilet : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;
};
