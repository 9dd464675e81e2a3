#pragma once

#include "world/functionalObject/FunctionalObject.h"

class Person;

// The toilet, whose paper keeps the family comfortable.
// Not built yet: no house has one.
class Toilet : public FunctionalObject
{
public:
	using FunctionalObject::FunctionalObject;

	bool Reserve(Person* pPerson, Vec2F& vSpot) { return false; }
	bool CanReserve(const Person* pPerson) const { return false; }
	void CancelReservation(const Person* pPerson) {}
	Person* GetPerson() const { return nullptr; }
};
