#pragma once

#include "world/furniture/FurnitureObject.h"

class Person;

struct ReserveSeatOptions
{
	bool bForce = false, bLookupOnly = false;
};

// A piece of furniture to sit on.
// Not built yet: nobody sits.
class Sofa : public FurnitureObject
{
public:
	using FurnitureObject::FurnitureObject;
	static void InitSofaTypes() {}

	static constexpr int kiSeatNotReserved = -1, kiSeatReservedFaceRight = 0, kiSeatReservedFaceLeft = 1;
	int ReserveSeat(Person*, Vec2F&, const ReserveSeatOptions& = {}) { return kiSeatNotReserved; }
	void CancelSeatReservation(Person* pPerson) {}
	virtual bool TouchedSeat(double x, double y) const { return false; }
	virtual void CancelAllReservations(bool bStandUp = false, Person* pExcept = nullptr) {}
};
