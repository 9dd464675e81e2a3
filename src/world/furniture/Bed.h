#pragma once

#include "world/furniture/FurnitureObject.h"

class Person;

// A piece of furniture to sleep in.
// Not built yet: nobody sleeps.
class Bed : public FurnitureObject
{
public:
	using FurnitureObject::FurnitureObject;

	virtual bool Occupied() const { return false; }
	virtual bool TouchedMattress(double x, double y) const { return false; }
	void SleepCeremony() {}
	virtual void ForceCancelReservation(Person* pExcept = nullptr) {}
};
