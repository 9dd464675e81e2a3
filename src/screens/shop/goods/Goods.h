#pragma once

#include "screens/shop/ShopDescription.h"

// What the room shop and the mining shop sell: the rows of each tab, as the tables and the house are now.
namespace goods {
using Rows = std::vector<ShopRow>;

// Packs.cpp
Rows EnergyAndCoins();
Rows SprayAndFertilizer();
Rows TNT();

// Services.cpp
Rows CleanersAndStaff();
Rows GardenStore();
Rows XPCollectors();
Rows RentCollectors();
Rows MiningMachines();

// ForTheRoom.cpp
Rows Makeovers();
Rows FurnitureCategories();
Rows Pets();

// SecondHomeSale.cpp
Rows SecondHomes();
} // namespace goods
