#pragma once

#include <cstdint>
#include <string>

class Planting;

// Fertilizer or grow spray: what the garden store sells to help a crop along.
struct CropSupply
{
	int32_t iItem;
	const char *pName, *pImage;
	bool bRipens; // else it doubles the yield

	static const CropSupply kFertilizer, kGrowSpray;

	// "x3"
	std::string CountText() const;
	bool Helps(const Planting& planting) const;
	// With none left the ghost offers the way to the store.
	bool Enough(const std::string& sFor = "") const;
	// Uses one up; false when there is none.
	bool ApplyTo(Planting& planting, const std::string& sSound) const;
};
