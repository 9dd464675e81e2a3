#pragma once

#include "world/object/GameObject.h"

// What somebody has lost, for the player to find in another room.
// Not built yet: none is ever made; this is what rooms ask of one.
class HiddenObject : public GameObject
{
public:
	using GameObject::GameObject;

	// True when the tap has found it.
	virtual bool MouseClickTest(double x, double y) { return false; }
};
