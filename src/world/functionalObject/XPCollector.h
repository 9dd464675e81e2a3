#pragma once

#include "world/functionalObject/FunctionalObject.h"

// The hired plant in the hall, which gathers the experience of all furniture.
// Not built yet: none is ever made; this is what the shop asks of one.
class XPCollector : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;

	bool IsActive() const { return false; }
	void Activate(int iVersion) {}
};
