#pragma once

#include <string>
#include <vector>

// One kind of keepsake, as the catalogue has it.
struct MementoSettings
{
	std::string category{}, name{};
	std::string imagePath{}; // without its extension
	int cost = 0, premiumCost = 0, levelUnlocked = 1;
	int mementoIndex = 0; // within its category
};

struct MementoCategory
{
	std::string category{}; // in lower case
	std::vector<MementoSettings> mementoSettingsList{};
	std::vector<std::string> types{};
};
