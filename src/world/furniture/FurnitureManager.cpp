#include "world/furniture/FurnitureManager.h"

#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/AssetManager.h"
#include "engine/utility/Utility.h"
#include "game/play/GameMain.h"
#include "platform/base/Value.h"
#include "platform/serial/Format.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

static const serial::Format& CollectionFormat()
{
	static const serial::Format s_Format =
		serial::Format().Class<FurnitureCollection>("asset.FurnitureCollection");
	return s_Format;
}

// Every piece of the catalogue that names a collection belongs to it.
FurnitureManager::FurnitureManager()
{
	for (AssetCategory* pCategory : AssetCatalogues::Instance()->GetFurnitureCategoryList())
		for (int iRow = 0; iRow < pCategory->GetNumAssets(); ++iRow)
			if (const std::string& sCollection = pCategory->GetCollectionByIndex(iRow); !sCollection.empty())
				GetCollection(sCollection)->AddCollectionItem(pCategory->m_CategoryName, iRow);
}

FurnitureCollection* FurnitureManager::GetCollection(const std::string& sName)
{
	for (FurnitureCollection* pCollection : m_aFurnitureCollections)
		if (pCollection->name == sName)
			return pCollection;
	FurnitureCollection* pCollection = m_aFurnitureCollections.emplace_back(New<FurnitureCollection>());
	pCollection->name = sName;
	return pCollection;
}

void FurnitureManager::InitCollectionsFromXML(const pugi::xml_node& table)
{
	for (pugi::xml_node row : table.children("Row")) {
		FurnitureCollection* pCollection = GetCollection(row.child("Name").text().get());
		auto door = [&](const char* sColumn) {
			return "collections/" + pCollection->name + "/" + row.child(sColumn).text().get();
		};
		std::string sFolder = "room/collections/" + pCollection->name + "/";
		pCollection->backgroundFilename = sFolder + row.child("Background").text().get();
		pCollection->thumbnailFilename = sFolder + "thumb.jpg";
		pCollection->rewardItem = row.child("RewardItem").text().get();
		pCollection->textColour = Xml::Int(row, "TextColour");
		pCollection->doorSideClosed = door("DoorSideClosed");
		pCollection->doorSideOpen = door("DoorSideOpen");
		pCollection->doorRearClosed = door("DoorRearClosed");
		pCollection->doorRearOpen = door("DoorRearOpen");
		pCollection->doorFront = door("DoorFront");
	}
}

void FurnitureManager::WriteCollectionsToBin()
{
	Utility::WriteFile(CollectionFormat().Write(m_aFurnitureCollections), "furniture_collections.bin");
}

void FurnitureManager::LoadCollectionsFromBin()
{
	std::optional<std::string> sBytes = AssetManager::Instance()->GetBIN("furniture_collections");
	std::vector<Ref<FurnitureCollection>> aCollections;
	if (!sBytes)
		Trace("FurnitureManager.LoadCollectionsFromBin() : no furniture_collections");
	else if (CollectionFormat().Read(*sBytes, aCollections, "furniture_collections") &&
			 std::ranges::all_of(aCollections, [](auto& collection) { return collection != nullptr; }))
		m_aFurnitureCollections = std::move(aCollections);
}

int FurnitureManager::GetCategoryAsInt(const std::string& sCategory)
{
	static constexpr std::string_view kaCategories[] = {"Beds",
														"Sofas",
														"Fireplaces",
														"Bookcases",
														"Chairs",
														"Clocks",
														"Coffee_Tables",
														"Dressers",
														"Mirrors",
														"Paintings",
														"Plants",
														"Radios",
														"Side_Tables",
														"Televisions",
														"Toys",
														"Wardrobes",
														"Doors",
														"Windows",
														"Display_Cabinets",
														"Armchairs",
														"CraftingItems",
														"Gifts",
														"",
														"Rewards",
														"Wallpaper",
														"Flooring",
														"Buggies",
														"Baby",
														"Challenge"};
	auto found = std::ranges::find(kaCategories, sCategory);
	if (found != std::end(kaCategories) && !sCategory.empty())
		return int(found - kaCategories);
	Trace("Error: Category " + sCategory + " Is not handled in GetCategoryAsInt");
	return -1;
}

Value FurnitureManager::GetAllNewFurniture() { return Value::array(); }

Value FurnitureManager::GetUpdatedFurniture() { return Value::array(); }

void FurnitureManager::CreateFurnitureItem(int iIndex, const std::string& sCategory)
{
	Person* pOwner = GameMain::Instance()->GetHouseOwner();
	Ref<FurnitureObject> pPiece =
		CreateFurnitureObject(0, 0, iIndex, AllocateIDForNewFurnitureObject(), sCategory);
	if (!pPiece || !pOwner)
		return;
	pOwner->GetRoom()->AddFurniture(pPiece);
	AddFurnitureObjectToServerList(pPiece);
	pPiece->SetTimeStamp(0);
	pPiece->Store();
}

std::vector<std::string> FurnitureManager::GetFurnitureCategoryListForShop()
{
	return {"Wallpaper", "Flooring",   "Beds",		"Sofas",		 "Armchairs",
			"Chairs",	 "Bookcases",  "Clocks",	"Coffee_Tables", "Display_Cabinets",
			"Dressers",	 "Fireplaces", "Paintings", "Side_Tables",	 "Toys",
			"Wardrobes", "Windows",	   "Baby"};
}

int FurnitureManager::GetObjectTypeFromCategory(const std::string& sCategory)
{
	for (const char* sName :
		 {"Bookcases", "Wardrobes", "Fireplaces", "Dressers", "Side_Tables", "Display_Cabinets", "Doors"})
		if (sCategory == sName)
			return FurnitureObject::kiObjectWallFloor;
	for (const char* sName : {"Clocks", "Paintings", "Windows", "Mirrors", "CraftingItems", "Gifts", "Packs",
							  "Challenge", "Rewards"})
		if (sCategory == sName)
			return FurnitureObject::kiObjectWall;
	return FurnitureObject::kiObjectFloor;
}
