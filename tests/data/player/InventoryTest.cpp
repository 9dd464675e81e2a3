/*
 * Checks Inventory and UnlockManager on their own, without a running game. GetItemArray hands out
 * the changes waiting for a save and forgets them, so a call in the middle of a test alters what
 * the next one returns. Restoring from the service's list, by contrast, normally leaves nothing to
 * save.
 */
#include <gtest/gtest.h>

#include "data/player/UnlockManager.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/catalogues/FurnitureSettings.h"
#include "platform/base/Value.h"
#include "world/furniture/FurnitureManager.h"

namespace {
constexpr int32_t kiShirt = 20005, kiPram = 1002003, kiWardrobe = InventoryItem::kiOwnerWardrobe;

Value Entry(int32_t iType, int32_t iValue, int32_t iOwner = 0)
{
	return {{"ItemIndex", iType}, {"Flags", iValue}, {"OwnerID", iOwner}};
}

Value List(std::vector<Value> aEntries) { return aEntries; }

class Belongings : public testing::Test
{
protected:
	// Both managers are singletons, so they are destroyed here and the next test's Instance calls
	// start with empty ones.
	~Belongings() override { Singles::DestroyAll(); }
	Inventory& m_Inventory = *Inventory::Instance();
	UnlockManager& m_Unlocks = *UnlockManager::Instance();
};

TEST_F(Belongings, ASaveGetsWhatWasTouchedOnceWithItsLatestValue)
{
	m_Inventory.RestoreFromServerDataObject(List({Entry(1, 5), Entry(2, 5), Entry(3, 5)}));
	EXPECT_EQ(m_Inventory.GetItemArray(), List({}));

	m_Inventory.AddItem(9, 1);
	m_Inventory.AddItem(3, 2);
	m_Inventory.UseItem(3, 8);
	m_Inventory.SetItem(1, 5);
	m_Inventory.UseItem(77, 1);
	// Item 3 goes from 5 to 7 to -1, so a count may fall below zero. Item 1 is listed although it
	// was set to the value it had, and using the unknown 77 makes no entry.
	EXPECT_EQ(m_Inventory.GetItemArray(), List({Entry(1, 5), Entry(3, -1), Entry(9, 1)}));
	EXPECT_EQ(m_Inventory.GetItemArray(), List({}));
}

TEST_F(Belongings, WhatIsUsedUpIsAbsentButKeepsItsEntry)
{
	m_Inventory.AddItem(7, 2);
	m_Inventory.UseItem(7, 2);
	// Item 7 still has an entry, at 0, so it is left alone; item 8 has none and gets 9.
	m_Inventory.AddItemIfNonExistance(7, 9);
	m_Inventory.AddItemIfNonExistance(8, 9);
	EXPECT_FALSE(m_Inventory.HasItem(7));
	EXPECT_TRUE(m_Inventory.HasItem(7, true));
	EXPECT_FALSE(m_Inventory.HasItem(6, true));
	EXPECT_EQ(m_Inventory.GetItemArray(), List({Entry(7, 0), Entry(8, 9)}));
}

TEST_F(Belongings, WithoutAnOwnerTheFirstEntryOfATypeIsMeant)
{
	m_Inventory.AddItem(kiShirt, 1);
	m_Inventory.AddItem(kiShirt, 2, kiWardrobe);
	m_Inventory.AddItem(kiShirt, 10);
	// The ownerless shirt came first, so it takes the 10 as well: 1 + 10 = 11. The wardrobe's
	// entry keeps its 2.
	EXPECT_EQ(m_Inventory.GetNumItem(kiShirt), 11);
	m_Inventory.SetItem(kiShirt, 5, kiWardrobe);
	EXPECT_EQ(m_Inventory.GetItemArray(), List({Entry(kiShirt, 5), Entry(kiShirt, 2, kiWardrobe)}));
}

TEST_F(Belongings, RestoringDropsClothesThatAreNotInTheWardrobe)
{
	m_Inventory.RestoreFromServerDataObject(List({Entry(kiShirt, 2), Entry(kiShirt, 1, kiWardrobe),
												  Entry(kiPram, 1), Entry(InventoryItem::kiItemOrange, 4)}));
	// The loose shirt is put to 0 and counts as touched, so that the next save carries the 0 to
	// the service. The pram and the oranges are no clothes and stay untouched.
	EXPECT_EQ(m_Inventory.GetItemArray(), List({Entry(kiShirt, 0)}));
	EXPECT_EQ(m_Inventory.GetNumItem(kiShirt, kiWardrobe), 1);
}

TEST_F(Belongings, ADocumentWithoutAListChangesNothingAndOddEntriesDoNoHarm)
{
	// Numbers are read leniently: the text "7" counts as 7 and 3.9 is cut to 3. The null and the
	// "x" are skipped.
	m_Inventory.RestoreFromServerDataObject(Value::parse(R"([{"ItemIndex": "7", "Flags": 3.9}, null, "x"])"));
	m_Inventory.RestoreNeighbourDataFromServerDataObject(List({Entry(InventoryItem::kiBirdBath, 4)}));
	m_Unlocks.AddUnlockItem(12);
	for (const Value& noList : {Value(), Value("broken")}) {
		m_Inventory.RestoreFromServerDataObject(noList);
		m_Inventory.RestoreNeighbourDataFromServerDataObject(noList);
		m_Unlocks.RestoreFromServerDataObject(noList);
	}
	EXPECT_EQ(m_Inventory.GetNumItem(7, 0), 3);
	EXPECT_EQ(m_Inventory.GetNumNeighbourItem(InventoryItem::kiBirdBath), 4);
	EXPECT_FALSE(m_Inventory.HasItem(InventoryItem::kiBirdBath));
	EXPECT_TRUE(m_Unlocks.IsUnlocked(12));

	// An empty list is still a list, and so it does replace what was there.
	m_Inventory.RestoreFromServerDataObject(List({}));
	EXPECT_FALSE(m_Inventory.HasItem(7, true));
}

TEST_F(Belongings, StorageAndSecondHomesCountOnlyTheirOwnRanges)
{
	m_Inventory.AddWallpaperItem(3);
	m_Inventory.AddWallpaperItem(4);
	m_Inventory.AddFlooringItem(0);
	m_Inventory.UseItem(InventoryItem::kiWallpaperOffset + 3, 1);
	m_Inventory.SetAnnouncementLevel(2);
	// The range of second homes is 100 wide: 0 and 99 count, 100 lies outside, which leaves 2.
	for (const int32_t iHome : {0, 99, 100})
		m_Inventory.SetItem(InventoryItem::kiSecondHome + iHome, 1);

	ASSERT_EQ(m_Inventory.GetStoredWallpaperList().size(), 1u);
	// Wallpaper 3 was used up, so only 4 is left, listed under its type with the offset of
	// 600000000 added.
	EXPECT_EQ(m_Inventory.GetStoredWallpaperList()[0]->GetType(), 600000004);
	EXPECT_EQ(m_Inventory.GetStoredFlooringList().size(), 1u);
	EXPECT_EQ(m_Inventory.GetNumSecondHomes(), 2);
}

TEST_F(Belongings, ANewUnlockIsSavedWithThoseRestoredAndThenNeverAgain)
{
	m_Unlocks.RestoreFromServerDataObject(Value::parse(R"([{"ItemIndex": 5}, {"ItemIndex": 1004005}])"));
	// The consumable's ID is the restored 1004005, so nothing new has to be saved.
	m_Unlocks.AddUnlockItem(UnlockManager::GetConsumableUnlockID(4005));
	EXPECT_EQ(m_Unlocks.GetItemArray(), List({}));

	m_Unlocks.AddUnlockItem(6);
	// The first save after a restore carries 5 and 1004005 along with the new 6; the one after it
	// carries the sofa alone.
	EXPECT_EQ(m_Unlocks.GetItemArray().size(), 3u);
	const FurnitureSettings sofa{.m_category = "Sofas", .m_index = 12};
	m_Unlocks.AddUnlockItem(UnlockManager::GetFurnitureUnlockID(&sofa));
	EXPECT_EQ(m_Unlocks.GetItemArray(),
			  List({{{"ItemIndex", FurnitureManager::GetCategoryAsInt("Sofas") * 10000 + 12}}}));
	EXPECT_EQ(m_Unlocks.GetItemArray(), List({}));
}
} // namespace
