/*
 * Stores entries in a deque and indexes their positions by type, so that a lookup walks only the
 * entries of one type. Append keeps the two in step.
 */
#include "data/player/inventory/InventoryList.h"

#include "platform/base/Members.h"

InventoryItem* InventoryList::Find(int32_t iType, int32_t iOwner)
{
	// Uses find, as operator[] would add an empty index row for each type asked about.
	if (const auto places = m_aPlacesByType.find(iType); places != m_aPlacesByType.end())
		for (const size_t iPlace : places->second)
			if (iOwner == kiAnyOwner || m_aItems[iPlace].GetOwner() == iOwner)
				return &m_aItems[iPlace];
	return nullptr;
}

int32_t InventoryList::Count(int32_t iType, int32_t iOwner)
{
	const InventoryItem* pItem = Find(iType, iOwner);
	return pItem ? pItem->GetNumItems() : 0;
}

bool InventoryList::Has(int32_t iType, bool bIncludeEmpty)
{
	const InventoryItem* pItem = Find(iType);
	return pItem && (bIncludeEmpty || pItem->GetNumItems() > 0);
}

void InventoryList::Append(const InventoryItem& item)
{
	// The size before the push is the new entry's position, so this must come first.
	m_aPlacesByType[item.GetType()].push_back(m_aItems.size());
	m_aItems.push_back(item);
}

bool InventoryList::Restore(const Value& list)
{
	if (!list.is_array())
		return false;
	*this = {};
	for (const Value& entry : list) {
		// Starts clean, so a loaded entry isn't saved again until it is touched.
		InventoryItem item(0, 0, 0, false);
		item.RestoreFromServerObject(entry);
		Append(item);
	}
	return true;
}
