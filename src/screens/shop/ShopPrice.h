#pragma once

#include "engine/sprite/Sprite.h"

// So many coins, or so many jewels.
struct ShopPrice
{
	int32_t iAmount = 0;
	bool bJewels = false;

	static ShopPrice Coins(int32_t iCoins) { return {.iAmount = iCoins}; }
	static ShopPrice Jewels(int32_t iJewels) { return {.iAmount = iJewels, .bJewels = true}; }
	// A row of a table that has a price in jewels is sold for those.
	static ShopPrice OfRow(int32_t iCost, int32_t iCostPremium)
	{
		return iCostPremium > 0 ? Jewels(iCostPremium) : Coins(iCost);
	}

	bool IsFree() const { return iAmount <= 0; }
	// As it stands on a tile: the icon and the amount, centred in that width.
	Ref<Sprite> CreateLine(double fWidth) const;
};
