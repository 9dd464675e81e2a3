#pragma once

#include "data/player/inventory/ItemIDs.h"
#include "data/tables/GoodsIDs.h"
#include "platform/base/ValueFwd.h"

// One entry of the inventory: so many of a thing, or a flag, an index or a time (see ItemIDs).
class InventoryItem : public ItemIDs, public GoodsIDs
{
public:
	static constexpr int32_t kiOwnerWardrobe = 255;

	// What Inventory::GetItemType tells apart.
	static constexpr int32_t kiItemTypeCrop = 0, kiItemTypeTreeCrop = 1, kiItemTypeMeal = 2,
							 kiItemTypeSewing = 3, kiItemTypeCrafting = 4;
	// The rows of their tables, once those are read.
	static inline int32_t kiNumCrops = 18, kiNumTreeCrops = 8, kiNumMeals = 0, kiNumSewingItems = 0,
						  kiNumCraftingItems = 0;
	static void ResetCounts();

	InventoryItem(int32_t iType, int32_t iCount, int32_t iOwner = 0, bool bDirty = true)
		: m_iType(iType), m_iNumItems(iCount), m_iOwnerID(iOwner), m_bDirty(bDirty)
	{}

	int32_t GetType() const { return m_iType; }
	int32_t GetNumItems() const { return m_iNumItems; }
	int32_t GetOwner() const { return m_iOwnerID; }

	void AddItem(int32_t iCount);
	// The count may fall below 0.
	void UseItem(int32_t iCount);
	void SetNumItems(int32_t iCount);
	void SetOwnerID(int32_t iOwner);

	// Whether it was touched since this was last asked.
	bool IsDirty() { return std::exchange(m_bDirty, false); }
	Value GetAsServerObject() const;
	void RestoreFromServerObject(const Value& object);

private:
	int32_t m_iType, m_iNumItems, m_iOwnerID;
	bool m_bDirty;
};
