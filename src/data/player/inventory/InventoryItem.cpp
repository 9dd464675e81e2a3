/*
 * Changes one entry's count or owner and converts it to and from its saved form. Each setter marks
 * the entry dirty, which is how a save finds it.
 */
#include "data/player/inventory/InventoryItem.h"

#include "platform/base/Members.h"
#include "platform/base/Number.h"

void InventoryItem::ResetCounts()
{
	kiNumCrops = kiItemLettuce - kiCropOffset + 1;
	kiNumTreeCrops = kiItemPlum - kiTreeCropOffset + 1;
	kiNumMeals = kiNumSewingItems = kiNumCraftingItems = 0;
}

// Adding in 64 bits keeps the sum from overflowing before it is clamped: 2147483647 + 1 stays at
// 2147483647.
void InventoryItem::AddItem(int32_t iCount) { SetNumItems(ClampToInt32(int64_t(m_iNumItems) + iCount)); }

void InventoryItem::UseItem(int32_t iCount) { SetNumItems(ClampToInt32(int64_t(m_iNumItems) - iCount)); }

void InventoryItem::SetNumItems(int32_t iCount)
{
	m_iNumItems = iCount;
	m_bDirty = true;
}

void InventoryItem::SetOwnerID(int32_t iOwner)
{
	m_iOwnerID = iOwner;
	m_bDirty = true;
}

Value InventoryItem::GetAsServerObject() const
{
	return {{"ItemIndex", m_iType}, {"Flags", m_iNumItems}, {"OwnerID", m_iOwnerID}};
}

// Writes the fields directly, bypassing the setters, so that loading doesn't mark the entry dirty.
void InventoryItem::RestoreFromServerObject(const Value& object)
{
	m_iType = IntOf(object, "ItemIndex");
	m_iNumItems = IntOf(object, "Flags");
	m_iOwnerID = IntOf(object, "OwnerID");
}
