#pragma once

#include "world/object/GameObject.h"

class Character;
class Person;

// The car in the garage.
// Not built yet: none is ever made; this is what its driver asks of one.
class Car : public GameObject
{
public:
	using GameObject::GameObject;

	void SetPerson(Person* pDriver) {}
	Vec2F GetSeatPosition(const Character* pDriver) const { return {}; }
};
