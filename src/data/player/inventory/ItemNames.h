#pragma once

#include "data/player/inventory/InventoryItemType.h"

class SharedQuestItem;

// The inventory's side that knows what things are: their names, pictures and kinds.
class ItemNames
{
public:
	// One of InventoryItem::kiItemType…, or -1.
	int32_t GetItemType(int32_t iType) const;

	// Of two things with one name the first is found.
	void AddItemType(const std::string& sName, int32_t iType, const std::string& sImage);
	// Whatever the letters' case; 0, or no picture, for an unknown name.
	int32_t GetItemIndex(const std::string& sName) const;
	std::string GetItemImageIcon(const std::string& sName) const;
	// By the exact name.
	std::string GetItemImageName(const std::string& sName) const;

	// What neighbours send each other. "ERROR", or null, for what the tables lack.
	std::string GetRequestItemName(int32_t iIndex) const;
	// By its row or its inventory id.
	const SharedQuestItem* GetSharedQuestItem(int32_t iIndex) const;
	const SharedQuestItem* GetSharedQuestItemByName(const std::string& sName) const;
	std::string GetCraftItemName(int32_t iGiftIndex) const;

protected:
	ItemNames();

private:
	const InventoryItemType* FindIgnoringCase(const std::string& sName) const;

	std::vector<InventoryItemType> m_InventoryItemTypes;
};
