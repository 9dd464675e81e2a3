/*
 * Translates between item numbers, names and images. Names registered through AddItemType are
 * searched in a list of their own, while quest and gift names are read from the tables in
 * GameStats. Lookups that fail give a fallback such as -1, 0, an empty string, "ERROR" or null, so
 * callers must be ready for it.
 */
#include "data/player/inventory/ItemNames.h"

#include <strings.h>

#include "data/player/inventory/InventoryItem.h"
#include "data/tables/GameStats.h"

namespace {
using Item = InventoryItem;
constexpr const char* ksNoName = "ERROR";

// Covers a missing table as well as an index outside it, so callers need only test for null.
template <class Row> const Row* RowAt(const std::vector<Row>* pRows, int32_t iIndex)
{
	return pRows && iIndex >= 0 && iIndex < std::ssize(*pRows) ? &(*pRows)[iIndex] : nullptr;
}
} // namespace

ItemNames::ItemNames()
{
	AddItemType("rat", Item::kiCritterRat, "");
	AddItemType("cockroach", Item::kiCritterCockroach, "");
	AddItemType("moth", Item::kiCritterMoth, "");
}

int32_t ItemNames::GetItemType(int32_t iType) const
{
	// Built anew on each call because the counts change once the tables are read.
	const struct
	{
		int32_t iKind, iOffset, iCount;
	} aKinds[] = {
		{Item::kiItemTypeCrop, Item::kiCropOffset, Item::kiNumCrops},
		{Item::kiItemTypeTreeCrop, Item::kiTreeCropOffset, Item::kiNumTreeCrops},
		{Item::kiItemTypeMeal, Item::kiMealOffset, Item::kiNumMeals},
		{Item::kiItemTypeSewing, Item::kiSewingOffset, Item::kiNumSewingItems},
		{Item::kiItemTypeCrafting, Item::kiCraftingOffset, Item::kiNumCraftingItems},
	};
	// With 18 crops, 17 is a crop and 18 is none of these, giving -1. A kind whose count is still
	// 0 matches nothing.
	for (const auto& [iKind, iOffset, iCount] : aKinds)
		if (iType >= iOffset && iType < iOffset + iCount)
			return iKind;
	return -1;
}

void ItemNames::AddItemType(const std::string& sName, int32_t iType, const std::string& sImage)
{
	// Duplicates aren't refused; lookups stop at the first match, so the earlier registration
	// wins.
	m_InventoryItemTypes.emplace_back(sName, iType, sImage);
}

const InventoryItemType* ItemNames::FindIgnoringCase(const std::string& sName) const
{
	// Comparing sizes first spares most of the string comparisons.
	for (const InventoryItemType& type : m_InventoryItemTypes)
		if (type.GetName().size() == sName.size() && strcasecmp(type.GetName().c_str(), sName.c_str()) == 0)
			return &type;
	Trace("item name doesn't exist! - " + sName);
	return nullptr;
}

int32_t ItemNames::GetItemIndex(const std::string& sName) const
{
	const InventoryItemType* pType = FindIgnoringCase(sName);
	// The 0 for an unknown name equals kiCropOffset, so the result alone doesn't show that the
	// lookup failed.
	return pType ? pType->GetIndex() : 0;
}

std::string ItemNames::GetItemImageIcon(const std::string& sName) const
{
	const InventoryItemType* pType = FindIgnoringCase(sName);
	return pType ? pType->GetImageName() : "";
}

std::string ItemNames::GetItemImageName(const std::string& sName) const
{
	// Unlike GetItemImageIcon, this wants the exact case and leaves no trace when nothing is
	// found.
	const auto type = std::ranges::find(m_InventoryItemTypes, sName, &InventoryItemType::GetName);
	return type != m_InventoryItemTypes.end() ? type->GetImageName() : "";
}

std::string ItemNames::GetRequestItemName(int32_t iIndex) const
{
	// Expects the bare row; the offset is not taken off here.
	const SharedQuestItem* pItem = RowAt(&GameStats::Instance()->m_QuestItemStats, iIndex);
	return pItem ? pItem->itemName : ksNoName;
}

const SharedQuestItem* ItemNames::GetSharedQuestItem(int32_t iIndex) const
{
	// Accepts a row or a full inventory number: 3 and 190003 both lead to row 3.
	if (iIndex >= Item::kiRequestItemOffset)
		iIndex -= Item::kiRequestItemOffset;
	return RowAt(&GameStats::Instance()->m_QuestItemStats, iIndex);
}

const SharedQuestItem* ItemNames::GetSharedQuestItemByName(const std::string& sName) const
{
	// The match is case-sensitive, and the pointer leads into the GameStats table, so it is good
	// only while that table stays unchanged.
	for (const SharedQuestItem& item : GameStats::Instance()->m_QuestItemStats)
		if (item.itemName == sName)
			return &item;
	Trace("ERROR - missing quest item : " + sName);
	return nullptr;
}

std::string ItemNames::GetCraftItemName(int32_t iGiftIndex) const
{
	// Gifts from 2000 up are sewn: 2005 is row 5 of "Sewing", while 5 is row 5 of "Crafting". The
	// crafting table can thus name only its first 2000 rows.
	const bool bSewn = iGiftIndex >= Item::kiGiftClothingOffset;
	const ConsumableSettings* pRow =
		RowAt(GameStats::Instance()->GetConsumableCategory(bSewn ? "Sewing" : "Crafting"),
			  iGiftIndex - (bSewn ? Item::kiGiftClothingOffset : Item::kiGiftCraftingOffset));
	return pRow ? pRow->m_NameString : ksNoName;
}
