#pragma once

#include "world/object/GameObject.h"

// The hired robot in the hall, which cleans the whole house.
// Not built yet: none is ever made; this is what the shop asks of one.
class HouseCleaner : public GameObject
{
public:
	using GameObject::GameObject;

	bool HasExpired() const { return true; }
	void EnableInfiniteDuration() {}
};
