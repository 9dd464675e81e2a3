#pragma once

#include "data/tables/catalogues/FurnitureCollection.h"
#include "data/tables/catalogues/FurnitureSettings.h"

namespace pugi {
class xml_node;
}

// Every kind of furniture, and the sets that they make. The rest of the game asks the FurnitureManager, whose
// side this is.
class FurnitureCatalogue
{
public:
	// Takes the rows from the asset catalogue as it stands now.
	static void ReadRows();

	// None for a name, or a row, that there isn't.
	static const FurnitureCategory* GetFurnitureByCategory(const std::string& sCategory);
	static const FurnitureSettings* GetSettings(int iIndex, const std::string& sCategory);
	// In capitals or not.
	static const FurnitureSettings* GetSettingsFromName(const std::string& sName,
														const std::string& sCategory);
	// In coins; 0 for a category without rows.
	static int GetCheapestCostInCategory(const std::string& sCategory);

	// The number under which a category stands in saved records and unlocks; -1 and "" for what is none.
	static int GetCategoryAsInt(const std::string& sCategory);
	static std::string GetCategoryFromInt(int iCode);
	// One of FurnitureSettings' positions.
	static int GetObjectTypeFromCategory(const std::string& sCategory);
	// The categories in which each row says where it stands.
	static bool RowsChoosePlacement(const std::string& sCategory);
	static std::vector<std::string> GetFurnitureCategoryListForShop();

	// The first collection of that name, made when there is none.
	static FurnitureCollection* GetCollection(const std::string& sName);
	static FurnitureCollection* GetCollectionByIndex(int iIndex);

	// For the asset manager's furniture stage: the collections' table, and their cache.
	static void InitCollectionsFromXML(const pugi::xml_node& table);
	static void WriteCollectionsToBin();
	static void LoadCollectionsFromBin();
};
