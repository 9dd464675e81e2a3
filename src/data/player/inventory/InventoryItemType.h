#pragma once

// What a thing of the inventory is called and looks like: recipes and quests ask for things by name.
class InventoryItemType
{
public:
	InventoryItemType(std::string sName, int32_t iIndex, std::string sImage)
		: m_Name(std::move(sName)), m_iIndex(iIndex), m_ImageName(std::move(sImage))
	{}

	const std::string& GetName() const { return m_Name; }
	int32_t GetIndex() const { return m_iIndex; }
	const std::string& GetImageName() const { return m_ImageName; }

private:
	std::string m_Name;
	int32_t m_iIndex;
	std::string m_ImageName;
};
