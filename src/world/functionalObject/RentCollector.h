#pragma once

#include "world/functionalObject/FunctionalObject.h"

// The hired machine in the hall, which gathers the rent of all rooms.
// Not built yet: none is ever made; this is what the shop asks of one.
class RentCollector : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;

	bool IsActive() const { return false; }
	void Activate(int iVersion) {}
};
