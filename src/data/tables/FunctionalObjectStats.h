#pragma once

// One upgrade step of a working object; the name carries the step: "Fridge2".
struct FunctionalObjectStats
{
	std::string nameString, descriptionString;
	std::string folder, filename;
	int32_t cost = 0, costPremium = 0;
	int32_t unlockLevel = 0;
	int32_t upgradeTimeInMinutes = 0;
	std::string room;
};
