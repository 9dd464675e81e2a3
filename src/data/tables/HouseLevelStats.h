#pragma once

// A title that a house earns by its value.
struct HouseLevelStats
{
	std::string nameString;
	int32_t maxValue = 0; // from this value on
};
