/*
 * Keeps a list of unlocked IDs without duplicates and hands new ones to the save. AddUnlockItem
 * raises m_bSaveDirty, and GetItemArray lowers it as it collects the entries.
 */
#include "data/player/UnlockManager.h"

#include "data/tables/catalogues/FurnitureCatalogue.h"
#include "platform/base/Value.h"

int32_t UnlockManager::GetFurnitureUnlockID(const FurnitureSettings* pSettings)
{
	constexpr int32_t kiIDsPerCategory = 10000;
	// Each category has a block of 10000 IDs: category 3, index 25 gives 0 + 30000 + 25 = 30025.
	// An index of 10000 would fall into the next block.
	return FURNITURE_OFFSET + FurnitureCatalogue::GetCategoryAsInt(pSettings->m_category) * kiIDsPerCategory +
		   pSettings->m_index;
}

void UnlockManager::AddUnlockItem(int32_t iID)
{
	if (IsUnlocked(iID))
		return;
	m_UnlockItems.emplace_back(iID);
	m_bSaveDirty = true;
}

bool UnlockManager::IsUnlocked(int32_t iID) const
{
	return std::ranges::find(m_UnlockItems, iID, &UnlockItem::GetType) != m_UnlockItems.end();
}

Value UnlockManager::GetItemArray()
{
	return std::exchange(m_bSaveDirty, false) ? GetAllItemsAsServerList() : Value::array();
}

Value UnlockManager::GetAllItemsAsServerList()
{
	Value list = Value::array();
	// IsDirty clears the mark as it answers, so a second call straight after gives an empty list.
	for (UnlockItem& item : m_UnlockItems)
		if (item.IsDirty())
			list.push_back(item.GetAsServerObject());
	return list;
}

void UnlockManager::RestoreFromServerDataObject(const Value& list)
{
	if (!list.is_array())
		return;
	m_UnlockItems.clear();
	for (const Value& entry : list)
		m_UnlockItems.emplace_back(0).RestoreFromServerObject(entry);
}

void UnlockManager::Clear()
{
	m_UnlockItems.clear();
	m_bSaveDirty = false;
}
