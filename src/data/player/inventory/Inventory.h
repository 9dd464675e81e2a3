#pragma once

#include "data/player/inventory/InventoryList.h"
#include "data/player/inventory/ItemNames.h"

// All that the player holds, and the flags, counters and times that the game keeps the same way (ItemIDs).
// What changes leaves with the next save.
class Inventory : public Single<Inventory>, public ItemNames
{
public:
	static constexpr int32_t kiAnyOwner = InventoryList::kiAnyOwner;

	// The first entry of that type and owner; it lasts until the next house is loaded. Change it through the
	// inventory, or no save hears of it.
	InventoryItem* GetItem(int32_t iType, int32_t iOwner = kiAnyOwner);
	int32_t GetNumItem(int32_t iType, int32_t iOwner = kiAnyOwner);
	// An entry of 0 or less is empty.
	bool HasItem(int32_t iType, bool includeEmpty = false);

	void AddItem(int32_t iType, int32_t iCount, int32_t iOwner = kiAnyOwner);
	void AddItemIfNonExistance(int32_t iType, int32_t iCount);
	void UseItem(int32_t iType, int32_t iCount, int32_t iOwner = kiAnyOwner);
	// The owner only counts when the entry is new.
	void SetItem(int32_t iType, int32_t iValue, int32_t iOwner = kiAnyOwner);
	void SetNumItems(int32_t iType, int32_t iValue) { SetItem(iType, iValue); }

	// Any entry at all means that the room's background is owned.
	void AddRoomUpgradeItem(int32_t iIndex) { SetItem(InventoryItem::kRoomUpgradeOffset + iIndex, 1); }
	InventoryItem* GetRoomUpgradeItem(int32_t iIndex);
	void AddQuestItem(int32_t iIndex) { AddItem(InventoryItem::kiRequestItemOffset + iIndex, 1); }
	// What is taken off walls and floors goes into storage.
	void AddWallpaperItem(int32_t iIndex) { AddItem(InventoryItem::kiWallpaperOffset + iIndex, 1); }
	void AddFlooringItem(int32_t iIndex) { AddItem(InventoryItem::kiFlooringOffset + iIndex, 1); }
	std::vector<InventoryItem*> GetStoredWallpaperList();
	std::vector<InventoryItem*> GetStoredFlooringList();
	int32_t GetNumSecondHomes();
	int32_t GetAnnouncementLevel() { return GetNumItem(InventoryItem::kAnnouncementLevel); }
	void SetAnnouncementLevel(int32_t iLevel);
	void IncrementAnnouncementLevel() { AddItem(InventoryItem::kAnnouncementLevel, 1); }

	// What the neighbour holds whose house was loaded last.
	const InventoryItem* GetNeighbourItem(int32_t iType, int32_t iOwner = kiAnyOwner);
	bool NeighbourHasItem(int32_t iType, bool includeEmpty = false);
	int32_t GetNumNeighbourItem(int32_t iType) { return m_NeigbourInventoryItems.Count(iType); }
	// Of what belongs to the house on the screen, whoever's that is.
	int32_t GetNumHouseItem(int32_t iType);

	// The entries that were touched since the last save, as a list; each is handed out once.
	Value GetItemArray();
	Value GetAllItemsAsServerList();
	// Nothing to do: the next save takes what has changed.
	void Save() {}
	// Without a list all stays as it is.
	void RestoreFromServerDataObject(const Value& list);
	void RestoreNeighbourDataFromServerDataObject(const Value& list);
	// Another player has signed in.
	void Clear();

private:
	std::vector<InventoryItem*> HeldBetween(int32_t iFirst, int32_t iEnd);
	void DropClothesOutsideWardrobe();

	InventoryList m_InventoryItems, m_NeigbourInventoryItems;
	bool m_bSaveDirty = false;
};
