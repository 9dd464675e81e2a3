/*
 * Checks that the "Sewing" rows lead to an item number and an icon, that crafting puts the item
 * into the wardrobe, and that a row without a known picture adds nothing.
 */
#include "world/clothing/ClothingManager.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "tests/RunningGame.h"

using SewnClothes = RunningGame;

TEST_F(SewnClothes, EveryRowMakesItsGarmentAndAMissingOneNothing)
{
	ClothingManager& clothes = *ClothingManager::Instance();
	Inventory& items = *Inventory::Instance();
	std::vector<ConsumableSettings>& aRows = *GameStats::Instance()->GetConsumableCategory("Sewing");
	for (int iRow = 0; iRow < std::ssize(aRows); ++iRow) {
		EXPECT_GE(clothes.GetCraftingItemInventoryIndex(iRow), InventoryItem::kMaleClothingUpperOffset)
			<< iRow;
		EXPECT_NE(clothes.GetCraftClothingIconThumbName(iRow), "") << iRow;
	}
	// Division by 10000 leaves the block of numbers that a kind of garment occupies, whatever the
	// style within it.
	EXPECT_EQ(clothes.GetCraftingItemInventoryIndex(11) / 10000,
			  InventoryItem::kFemaleClothingHeadwearOffset / 10000);
	EXPECT_EQ(clothes.GetInventoryIDForItem("Buggies", 2), 1002002);
	EXPECT_EQ(clothes.GetInventoryIDForItem("FemaleFacialHair", 3), 3);

	const int iTop = clothes.GetCraftingItemInventoryIndex(0);
	clothes.CreateCraftingClothingItem(0), clothes.CreateCraftingClothingItem(0);
	EXPECT_EQ(items.GetNumItem(iTop), 2);
	EXPECT_EQ(items.GetItem(iTop)->GetOwner(), InventoryItem::kiOwnerWardrobe);

	// aRows refers to the live table, so the manager sees this change. iTop was read earlier,
	// while the row still had its picture.
	aRows[0].m_ImageString = "NO_SUCH.png";
	clothes.CreateCraftingClothingItem(0), clothes.CreateCraftingClothingItem(500);
	// A failed lookup of -1 would land on one of these two numbers, alone or added to an offset.
	EXPECT_FALSE(items.GetItem(-1) || items.GetItem(InventoryItem::kFemaleClothingUpperOffset - 1));
	EXPECT_EQ(items.GetNumItem(iTop), 2);
}
