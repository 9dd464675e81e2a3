#pragma once

#include "engine/sprite/Sprite.h"

class TextField;

// How many good turns are left in this neighbour's home, or how long until there are new ones.
class HudNeighbourActions : public Sprite
{
public:
	HudNeighbourActions();

	// After the last one, at that time of the device's clock. A clock that was set back adds nothing.
	static double SecondsUntilRefill(double fLastAction);

private:
	void Update();

	std::vector<display::Node*> m_aIcons;
	TextField* m_pCountdown = nullptr;
};
