#pragma once

// A plain row of a shop: a pet, or a pack of coins, energy, spray, fertilizer or explosives.
struct PetStats
{
	std::string nameString, descriptionString;
	std::string folder; // its picture or animation
	int32_t cost = 0, costPremium = 0;
	int32_t unlockLevel = 0;
};
