#pragma once

#include "platform/base/ValueFwd.h"
#include "world/furniture/FurnitureCollection.h"

namespace pugi {
class xml_node;
}

class FurnitureObject;

// All kinds of furniture that the game knows, and the pieces of the house.
// Not built yet: the house has no pieces; their saved records stay as they are.
class FurnitureManager : public Single<FurnitureManager>
{
public:
	FurnitureManager();

	// The first collection of that name, made when there is none.
	FurnitureCollection* GetCollection(const std::string& sName);
	const std::vector<Ref<FurnitureCollection>>& GetCollections() const { return m_aFurnitureCollections; }

	// For the asset manager's furniture stage: the collections' table, and their cache.
	void InitCollectionsFromXML(const pugi::xml_node& table);
	void WriteCollectionsToBin();
	void LoadCollectionsFromBin();

	// The number under which a category stands in saved unlocks; -1 for a name that is none.
	static int GetCategoryAsInt(const std::string& sCategory);

	static std::vector<std::string> GetFurnitureCategoryListForShop();
	// Where a category's pieces stand: one of FurnitureObject's kinds.
	static int GetObjectTypeFromCategory(const std::string& sCategory);

	uint32_t AllocateIDForNewFurnitureObject() { return m_uiNextID++; }
	FurnitureObject* CreateFurnitureObject(int iGridX, int iGridY, int iIndex, uint32_t uiID,
										   const std::string& sCategory)
	{
		return nullptr;
	}
	// A gift: a new piece, straight into storage.
	void CreateFurnitureItem(int iIndex, const std::string& sCategory);
	void AddFurnitureFromServerDataObject(const Value& record) {}
	void AddFurnitureObjectToServerList(FurnitureObject* pPiece) {}
	void DeleteFurnitureObjectFromServer(FurnitureObject* pPiece) {}
	// The records for the next save.
	Value GetAllNewFurniture();
	Value GetUpdatedFurniture();
	void SaveAllFurniture() {}

private:
	uint32_t m_uiNextID = 1;
	std::vector<Ref<FurnitureCollection>> m_aFurnitureCollections;
};
