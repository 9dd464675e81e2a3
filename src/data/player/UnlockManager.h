#pragma once

#include "data/player/UnlockItem.h"

struct FurnitureSettings;

// What the player has paid jewels for, to buy it before reaching its level.
class UnlockManager : public Single<UnlockManager>
{
public:
	static constexpr int32_t FURNITURE_OFFSET = 0, CONSUMABLE_OFFSET = 1000000;

	static int32_t GetFurnitureUnlockID(const FurnitureSettings* pSettings);
	static int32_t GetConsumableUnlockID(int32_t inventoryId) { return CONSUMABLE_OFFSET + inventoryId; }

	void AddUnlockItem(int32_t iID);
	bool IsUnlocked(int32_t iID) const;

	// The list for a save: empty unless something was unlocked since the last.
	Value GetItemArray();
	Value GetAllItemsAsServerList();
	// Without a list all stays as it is.
	void RestoreFromServerDataObject(const Value& list);
	// Another player has signed in.
	void Clear();

private:
	std::vector<UnlockItem> m_UnlockItems;
	bool m_bSaveDirty = false;
};
