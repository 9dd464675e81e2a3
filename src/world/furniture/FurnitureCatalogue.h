#pragma once

#include "world/furniture/FurnitureCollection.h"
#include "world/furniture/FurnitureSettings.h"

namespace pugi {
class xml_node;
}

// The side of the FurnitureManager that knows every kind of furniture, and the sets that they make.
class FurnitureCatalogue
{
public:
	// Takes the rows from the asset catalogue as it stands now.
	void ReadRows();

	// None for a name, or a row, that there isn't.
	const FurnitureCategory* GetFurnitureByCategory(const std::string& sCategory) const;
	const FurnitureSettings* GetSettings(int iIndex, const std::string& sCategory) const;
	// In capitals or not.
	const FurnitureSettings* GetSettingsFromName(const std::string& sName,
												 const std::string& sCategory) const;
	// In coins; 0 for a category without rows.
	int GetCheapestCostInCategory(const std::string& sCategory) const;

	// The number under which a category stands in saved records and unlocks; -1 and "" for what is none.
	static int GetCategoryAsInt(const std::string& sCategory);
	static std::string GetCategoryFromInt(int iCode);
	// One of FurnitureObject's placement types.
	static int GetObjectTypeFromCategory(const std::string& sCategory);
	// The categories in which each row says where it stands.
	static bool RowsChoosePlacement(const std::string& sCategory);
	static std::vector<std::string> GetFurnitureCategoryListForShop();

	// The first collection of that name, made when there is none.
	FurnitureCollection* GetCollection(const std::string& sName);
	FurnitureCollection* GetCollectionByIndex(int iIndex) const;

	// For the asset manager's furniture stage: the collections' table, and their cache.
	void InitCollectionsFromXML(const pugi::xml_node& table);
	void WriteCollectionsToBin();
	void LoadCollectionsFromBin();

protected:
	FurnitureCatalogue();

private:
	std::vector<FurnitureCategory> m_aFurnitureCategories;
	std::vector<Ref<FurnitureCollection>> m_aFurnitureCollections;
};
