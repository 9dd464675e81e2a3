#pragma once

#include "world/object/GameObject.h"

// The market stall in front of the house. Its owner's tap opens the sale.
class Stall : public GameObject
{
public:
	// The exterior's sheet has to be there.
	Stall();

	void MouseClick(const Vec2F& vTap) override;
};
