#pragma once

#include "data/player/inventory/InventoryItem.h"
#include "data/tables/ConsumableCategory.h"
#include "data/tables/FunctionalObjectTypes.h"

// The goods of one table: where the inventory keeps them, and who makes them. A new producer is described
// here (docs/working-objects.md).
struct GoodsKind
{
	// A producer: the number under which it is saved, and the name by which quests know it.
	struct Maker
	{
		int iType = -1;
		const char* pID = nullptr;
	};

	const char *pTable, *pCategory;
	int32_t iFirstItem; // the inventory id of the first row
	int32_t iItems;		// the ids that are kept for its rows
	// Of several, each makes the rows that name it in their column "Animal".
	Maker aMakers[4]{};
	const char* pImageFolder = ConsumableCategory::ksImageFolder;
	int32_t* pCount = nullptr;

	// None for an id that is no goods'.
	static const GoodsKind* Of(int32_t iItem);
	// By a producer's number.
	static const GoodsKind& MadeBy(int iType);
	static const char* MakersID(int iType);

	constexpr bool IsMadeBy(int iMaker) const
	{
		return std::ranges::count(aMakers, iMaker, &Maker::iType) > 0;
	}
};

// New ones go to the end: of two goods with one name the first is meant. The ids from 1003000 on are free.
inline constexpr auto kaGoodsKinds = [] {
	using Item = InventoryItem;
	using T = FunctionalObjectTypes;
	constexpr const char* ksUsual = ConsumableCategory::ksImageFolder;
	constexpr int32_t kiNone = ConsumableCategory::kiNoInventory;
	// clang-format off
	return std::to_array<GoodsKind>({
//		 table               category       first item                    ids  makers
		{"GardenStats",      "Garden",      Item::kiCropOffset,           1000, {}, "garden/shop/SEEDS_", &Item::kiNumCrops},
		{"TreeStats",        "Tree",        Item::kiTreeCropOffset,       1000, {}, ksUsual, &Item::kiNumTreeCrops},
		{"WoodStats",        "Wood",        Item::kiWoodOffset,           1000, {{T::kiFunctionalObjectWorkshopTree, "WorkshopTree"}}, "objects/Wood/"},
		{"MetalStats",       "Metal",       Item::kiMetalOffset,          1000, {}, "objects/Metal/"},
		{"IngredientsStats", "Ingredients", Item::kIngredientOffset,      1000},
		{"HiveStats",        "Hive",        Item::kiHiveOffset,            200, {{T::kiFunctionalObjectBeeHive, "BeeHive"}}},
		{"PressStats",       "Press",       Item::kiPressOffset,           200, {{T::kiFuncitonalObjectPress, "Press"}}},
		{"OvenStats",        "Oven",        Item::kiMealOffset,            200, {{T::kiFunctionalObjectOven, "Oven"}}, ksUsual, &Item::kiNumMeals},
		{"FarmAnimalsStats", "FarmAnimals", Item::kiFarmingAnimalOffset,  1000, {{T::kiFunctionalObjectSheep, "Sheep"},
		                                                                         {T::kiFunctionalObjectAlpaca, "Alpaca"},
		                                                                         {T::kiFunctionalObjectGoat, "Goat"},
		                                                                         {T::kiFunctionalObjectRabbit, "Rabbit"}}},
		{"YarningStats",     "Yarning",     Item::kiYarningOffset,        1000, {{T::kiFunctionalObjectYarningMachine, "Yarn and Cloth"}}},
		{"SewingStats",      "Sewing",      Item::kiSewingOffset,         1000, {{T::kiFunctionalObjectSewingMachine, "Sewing Machine"}}, "objects/Sewing/", &Item::kiNumSewingItems},
		{"CraftingStats",    "Crafting",    Item::kiCraftingOffset,       1000, {{T::kiFunctionalObjectWorkshop, "Workshop"}}, "furniture/craftingitems/2000/thumbs/", &Item::kiNumCraftingItems},
		{"KitchenStats",     "Kitchen",     Item::kiFridgeConsumableOffset, 1000},
		{"UtilityRoomStats", "Utility",     kiNone, 0},
		{"LivingRoomStats",  "LivingRoom",  kiNone, 0},
		{"BathStats",        "Bath",        kiNone, 0},
	});
	// clang-format on
}();
