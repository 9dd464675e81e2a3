#pragma once

#include "furniture/FurnitureCollection.h"

namespace pugi {
class xml_node;
}

// All kinds of furniture that the game knows.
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

private:
	std::vector<Ref<FurnitureCollection>> m_aFurnitureCollections;
};
