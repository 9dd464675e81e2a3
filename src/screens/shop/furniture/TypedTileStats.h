#pragma once

#include "data/tables/catalogues/FurnitureSettings.h"

// One branch of what the furniture shop offers: a category, or one of its price ranges.
struct TypedTileStats
{
	std::string tileName{}, imagePath{};
	std::vector<TypedTileStats> subtypes{}; // a category's price ranges, the cheapest first
	std::vector<FurnitureSettings> aRows{}; // all of its pieces, in the order of the shop
	bool containsSales = false;

	static TypedTileStats OfCategory(const std::string& sCategory);
	static std::string IconOf(std::string sCategory);
	// As the player reads a name that ends in a category's.
	static std::string InWords(std::string sName);
	const TypedTileStats* GetSubtypeByName(const std::string& sName) const;
};
