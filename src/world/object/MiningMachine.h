#pragma once

#include "world/object/GameObject.h"

// The hired robot at the exit of the caves, which digs for the player.
// Not built yet: none is ever made; this is what the shop asks of one.
class MiningMachine : public GameObject
{
public:
	using GameObject::GameObject;

	bool HasExpired() const { return true; }
	void EnableInfiniteDuration() {}
};
