#pragma once

#include "world/character/Appearance.h"

struct OutfitBill
{
	int32_t iCoins = 0, iJewels = 0;
	std::string sJewelItems = {}; // their names, each followed by a space

	bool operator==(const OutfitBill&) const = default;
};

// What a person wore, and what they wear now. Worn clothes are in no inventory: what is taken off becomes a
// spare, and a spare is put on for nothing.
struct OutfitChange
{
	int iGender;
	Appearance before, after;

	OutfitBill DetermineOutfitCost() const;
	// Once it is paid for.
	void AddNewClothesToInventory() const;
};
