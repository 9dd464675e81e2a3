#pragma once

#include <deque>

#include "data/player/inventory/InventoryItem.h"

// One person's inventory entries in the order in which they came. None is ever taken out, and each stays
// where it is until the list is restored anew.
class InventoryList
{
public:
	static constexpr int32_t kiAnyOwner = -1;

	// The first entry of that type and owner, whatever its value.
	InventoryItem* Find(int32_t iType, int32_t iOwner = kiAnyOwner);
	int32_t Count(int32_t iType, int32_t iOwner = kiAnyOwner);
	bool Has(int32_t iType, bool bIncludeEmpty);

	void Append(const InventoryItem& item);
	// From saved entries; without a list nothing changes and the answer is false.
	bool Restore(const Value& list);

	auto begin() { return m_aItems.begin(); }
	auto end() { return m_aItems.end(); }

private:
	std::deque<InventoryItem> m_aItems;
	// Flags are asked for in every frame, and an old house has thousands of entries.
	std::unordered_map<int32_t, std::vector<size_t>> m_aPlacesByType;
};
