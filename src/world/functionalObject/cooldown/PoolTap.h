#pragma once

#include "world/functionalObject/cooldown/CooldownObject.h"

// The pool's hot water, which starts a pool party. The room draws the tap and passes the player's taps on.
class PoolTap : public CooldownObject
{
public:
	PoolTap(int x, int y, int iType);

private:
	bool Admits() override;
	void Use() override;
};
