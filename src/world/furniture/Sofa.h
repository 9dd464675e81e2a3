#pragma once

#include "world/furniture/FurnitureObject.h"

class Person;

// A piece of furniture to sit on.
// Not built yet: nobody sits.
class Sofa : public FurnitureObject
{
public:
	using FurnitureObject::FurnitureObject;
	static void InitSofaTypes() {}

	virtual bool TouchedSeat(double x, double y) const { return false; }
	virtual void CancelAllReservations(bool bStandUp = false, Person* pExcept = nullptr) {}
};
