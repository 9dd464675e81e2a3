#pragma once

#include "world/object/GameObject.h"

// An appliance or a producer: it is stocked, runs for a time and can be upgraded.
// Not built yet: none is ever made; this is what rooms ask of one.
class FunctionalObject : public GameObject
{
public:
	using GameObject::GameObject;

	virtual void onSpriteSheetLoaded() {}
	int GetUpgradeLevel() const { return 0; }
	virtual bool HasConsumables() const { return false; }
	// Each is true when it took the tap.
	virtual bool ClickUpgradeButton(double x, double y) { return false; }
	virtual bool ClickSkipUpgradeButton(double x, double y) { return false; }
	virtual bool ClickSkipButton(double x, double y) { return false; }
};
