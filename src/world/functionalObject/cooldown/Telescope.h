#pragma once

#include "world/functionalObject/cooldown/CooldownObject.h"

// The attic's telescope, which opens its game. The game starts the rest, once the player plays.
class Telescope : public CooldownObject
{
public:
	Telescope(int x, int y, int iType);

	void SetupAnimation() override;

private:
	bool Admits() override;
	void Use() override;
	int SkipPrice() const override;
	std::string SkipOfferAfterTime() const override;
};
