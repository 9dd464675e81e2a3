#pragma once

// What the ghost says when the player wants something and lacks what it takes, and what he offers instead.
class Refusals
{
public:
	static void CoinsMissing(int32_t iCoinsShort, bool bOfferJewels);
	// What he asks for so many coins.
	static int32_t JewelsForCoins(int32_t iCoins);
	static void JewelsMissing();
	static void EnergyMissing();
	static void VisitEnergyMissing();
};
