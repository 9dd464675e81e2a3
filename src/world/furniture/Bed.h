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
	bool ReserveBed(Person* pPerson, bool bForce = false) { return false; }
	void CancelBedReservation(Person* pPerson) {}
	bool IsReservedForPerson(const Person* pPerson) const { return false; }
	void SetOccupiedSprite(bool bOccupied) {}
	void SleepCeremony() {}
	virtual void ForceCancelReservation(Person* pExcept = nullptr) {}
};
