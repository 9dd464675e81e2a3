#pragma once

#include "data/tables/ConsumableSettings.h"

class Xml;

// One table of goods: the garden's crops, the oven's meals, the bath's soaps.
class ConsumableCategory
{
public:
	// The offset of goods that are used where they are bought and never come into the inventory.
	static constexpr int32_t kiNoInventory = -1;
	static constexpr const char* ksImageFolder = "objects/Consumables/";

	ConsumableCategory(std::string sName, int32_t iInventoryOffset)
		: m_Name(std::move(sName)), m_iInventoryOffset(iInventoryOffset)
	{}

	// Reads the rows and tells the inventory their names.
	void InitFromXML(const Xml& table, const std::string& sImageFolder = "");
	// For goods that are made of others, from the same table.
	void AddToRecipeManager(const Xml& table) const;

	const std::string& GetName() const { return m_Name; }
	std::vector<ConsumableSettings>& GetSettings() { return m_Consumables; }
	int32_t GetInventoryOffset() const { return m_iInventoryOffset; }

private:
	std::string m_Name;
	int32_t m_iInventoryOffset;
	std::vector<ConsumableSettings> m_Consumables;
};
