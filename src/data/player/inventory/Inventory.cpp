/*
 * Holds two lists of entries, the player's own and that of the neighbour loaded last, and looks
 * things up in either by type and owner. Changes to the player's list raise m_bSaveDirty here and
 * a mark on the entry itself; a save needs both, the first to look at all and the second to pick
 * the entries. Restoring the player's list also tidies old clothes and then lets PlayerStats take
 * its values from the result.
 */
#include "data/player/inventory/Inventory.h"

#include "data/player/PlayerStats.h"
#include "data/player/Whereabouts.h"
#include "platform/base/Value.h"

InventoryItem* Inventory::GetItem(int32_t iType, int32_t iOwner)
{
	return m_InventoryItems.Find(iType, iOwner);
}

int32_t Inventory::GetNumItem(int32_t iType, int32_t iOwner) { return m_InventoryItems.Count(iType, iOwner); }

bool Inventory::HasItem(int32_t iType, bool includeEmpty)
{
	return m_InventoryItems.Has(iType, includeEmpty);
}

void Inventory::AddItem(int32_t iType, int32_t iCount, int32_t iOwner)
{
	m_bSaveDirty = true;
	// A new entry needs a real owner, so kiAnyOwner (-1) is stored as 0. With kiAnyOwner an
	// existing entry is topped up whoever owns it.
	if (InventoryItem* pItem = GetItem(iType, iOwner))
		pItem->AddItem(iCount);
	else
		m_InventoryItems.Append({iType, iCount, iOwner == kiAnyOwner ? 0 : iOwner});
}

void Inventory::AddItemIfNonExistance(int32_t iType, int32_t iCount)
{
	if (!GetItem(iType))
		AddItem(iType, iCount);
}

void Inventory::UseItem(int32_t iType, int32_t iCount, int32_t iOwner)
{
	m_bSaveDirty = true;
	// Without an entry nothing is taken and none is created, so no debt is recorded.
	if (InventoryItem* pItem = GetItem(iType, iOwner))
		pItem->UseItem(iCount);
}

void Inventory::SetItem(int32_t iType, int32_t iValue, int32_t iOwner)
{
	m_bSaveDirty = true;
	// The search leaves out the owner, so an existing entry keeps the one it has.
	if (InventoryItem* pItem = GetItem(iType))
		pItem->SetNumItems(iValue);
	else
		AddItem(iType, iValue, iOwner);
}

InventoryItem* Inventory::GetRoomUpgradeItem(int32_t iIndex)
{
	return GetItem(InventoryItem::kRoomUpgradeOffset + iIndex);
}

std::vector<InventoryItem*> Inventory::GetStoredWallpaperList()
{
	return HeldBetween(InventoryItem::kiWallpaperOffset, InventoryItem::kiFlooringOffset);
}

std::vector<InventoryItem*> Inventory::GetStoredFlooringList()
{
	// The end is exclusive: the range stops just before 1000000000, or the announcement level
	// would be listed as flooring.
	return HeldBetween(InventoryItem::kiFlooringOffset, InventoryItem::kAnnouncementLevel);
}

// The pointers lead into the list itself, so changes through them reach the entries, but a restore
// or Clear leaves them dangling.
std::vector<InventoryItem*> Inventory::HeldBetween(int32_t iFirst, int32_t iEnd)
{
	std::vector<InventoryItem*> aHeld;
	for (InventoryItem& item : m_InventoryItems)
		if (item.GetType() >= iFirst && item.GetType() < iEnd && item.GetNumItems() > 0)
			aHeld.push_back(&item);
	return aHeld;
}

int32_t Inventory::GetNumSecondHomes()
{
	constexpr int32_t kiHomesMax = 100;
	int32_t iOwned = 0;
	// HasItem adds 1 or 0, so a home counts once however high its number; an entry of 0 isn't
	// owned.
	for (int32_t iHome = 0; iHome < kiHomesMax; ++iHome)
		iOwned += HasItem(InventoryItem::kiSecondHome + iHome);
	return iOwned;
}

void Inventory::SetAnnouncementLevel(int32_t iLevel)
{
	// Setting an equal level would mark the entry for a save that changes nothing.
	if (iLevel != GetAnnouncementLevel())
		SetItem(InventoryItem::kAnnouncementLevel, iLevel);
}

const InventoryItem* Inventory::GetNeighbourItem(int32_t iType, int32_t iOwner)
{
	return m_NeigbourInventoryItems.Find(iType, iOwner);
}

int32_t Inventory::GetNumHouseItem(int32_t iType)
{
	return Whereabouts::m_bVisitingMode ? GetNumNeighbourItem(iType) : GetNumItem(iType);
}

bool Inventory::NeighbourHasItem(int32_t iType, bool includeEmpty)
{
	return m_NeigbourInventoryItems.Has(iType, includeEmpty);
}

Value Inventory::GetItemArray()
{
	return std::exchange(m_bSaveDirty, false) ? GetAllItemsAsServerList() : Value::array();
}

Value Inventory::GetAllItemsAsServerList()
{
	Value list = Value::array();
	for (InventoryItem& item : m_InventoryItems)
		if (item.IsDirty())
			list.push_back(item.GetAsServerObject());
	return list;
}

void Inventory::RestoreFromServerDataObject(const Value& list)
{
	if (!m_InventoryItems.Restore(list))
		return;
	// Clothes go first, so that PlayerStats reads the list in its final state.
	DropClothesOutsideWardrobe();
	PlayerStats::Instance()->RestoreFromInventory();
}

// Clothes once belonged to one person each; now there is only the family's wardrobe.
void Inventory::DropClothesOutsideWardrobe()
{
	// From 10000 up to but not including 160000, which takes in the clothing offsets but not the
	// prams at 1002000. Entries already at 0 aren't returned, so a second load doesn't save them
	// again.
	for (InventoryItem* pItem :
		 HeldBetween(InventoryItem::kMaleClothingUpperOffset, InventoryItem::kiTreeCropOffset))
		if (pItem->GetOwner() != InventoryItem::kiOwnerWardrobe) {
			// The entry is emptied, not removed, as the list keeps places by index; the 0 also
			// overwrites the saved count.
			pItem->SetNumItems(0);
			m_bSaveDirty = true;
		}
}

void Inventory::RestoreNeighbourDataFromServerDataObject(const Value& list)
{
	m_NeigbourInventoryItems.Restore(list);
}

void Inventory::Clear()
{
	m_InventoryItems = {};
	m_NeigbourInventoryItems = {};
	m_bSaveDirty = false;
}
