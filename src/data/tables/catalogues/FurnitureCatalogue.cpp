/*
 * Keeps rows of furniture copied from the asset catalogue, and the collections that those rows
 * belong to. Both live in KnownFurniture, which is built on first use: it reads the categories,
 * then makes a collection for each collection name found in the rows. A table can then fill in the
 * pictures of the collections, and a binary file can store or replace them. Lookups hand out
 * pointers into these lists, so reading either list anew can leave older pointers dangling.
 */
#include "data/tables/catalogues/FurnitureCatalogue.h"

#include "data/config/GameConfig.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/AssetManager.h"
#include "engine/utility/Utility.h"
#include "platform/base/Single.h"
#include "platform/files/Xml.h"
#include "platform/serial/Format.h"

// In the order of their codes, which are saved.
// clang-format off
static constexpr std::string_view kaCategoryCodes[] = {
	"Beds",          "Sofas",   "Fireplaces",  "Bookcases",        "Chairs",
	"Clocks",        "Coffee_Tables", "Dressers", "Mirrors",       "Paintings",
	"Plants",        "Radios",  "Side_Tables", "Televisions",      "Toys",
	"Wardrobes",     "Doors",   "Windows",     "Display_Cabinets", "Armchairs",
	"CraftingItems", "Gifts",   "Packs",       "Rewards",          "Wallpaper",
	"Flooring",      "Buggies", "Baby",        "Challenge"};
// clang-format on

static const serial::Format& CollectionFormat()
{
	// Built once and shared by writing and reading, so that both sides agree on the class name in
	// the file.
	static const serial::Format s_Format =
		serial::Format().Class<FurnitureCollection>("asset.FurnitureCollection");
	return s_Format;
}

// Copies the rows in order, so that m_index is also the position in m_aFurnitureSettings;
// GetSettings relies on this. A table without types leaves m_types as it was.
static FurnitureCategory CategoryFrom(const AssetCategory& table)
{
	FurnitureCategory category{table.m_CategoryName};
	if (table.GetTypes())
		category.m_types = *table.GetTypes();
	for (int i = 0; i < table.GetNumAssets(); ++i)
		category.m_aFurnitureSettings.push_back(
			{.m_category = table.m_CategoryName,
			 .m_index = i,
			 .m_rentalValue = table.GetRentalValueByIndex(i),
			 .m_type = table.GetAssetTypeByIndex(i),
			 .m_name = table.GetAssetShopName(i),
			 .m_imageName = table.GetAssetByIndex2(i),
			 .m_thumbName = table.GetThumbByIndex(i),
			 .m_iLevelUnlocked = table.GetLevelByIndex(i),
			 .m_iCost = table.GetCostByIndex(i),
			 .m_iCostPremium = table.GetCostPremiumByIndex(i) * GameConfig::JEWEL_MULTIPLIER,
			 .m_iXPBoost = table.GetXPBoostByIndex(i),
			 .m_sAnimationName = table.GetAnimByIndex(i).value_or(""),
			 .m_CollectionName = table.GetCollectionByIndex(i),
			 .m_bOnSale = table.GetAssetOnSaleByIndex(i),
			 .m_Position = table.GetPositionByIndex(i)});
	return category;
}

static std::vector<FurnitureCategory> ReadCategories()
{
	// These two come first, and GetFurnitureByCategory takes the first match. A table that is also
	// called "Doors" would therefore be hidden behind the two rows given here.
	std::vector<FurnitureCategory> aCategories = {
		{"Special", {{.m_category = "Special", .m_name = "Cardboard Box", .m_desc = "Whats inside"}}},
		{"Doors", {{.m_category = "Doors"}, {.m_category = "Doors", .m_index = 1}}}};
	for (const AssetCategory* pTable : AssetCatalogues::Instance()->GetFurnitureCategoryList())
		aCategories.push_back(CategoryFrom(*pTable));
	return aCategories;
}

namespace {
// Takes the asset catalogue as it stands when somebody first asks for a piece.
struct KnownFurniture : public Single<KnownFurniture>
{
	std::vector<FurnitureCategory> aCategories = ReadCategories();
	std::vector<Ref<FurnitureCollection>> aCollections;

	// Every row that names a collection belongs to it.
	KnownFurniture()
	{
		// GetCollection comes back to this same object through Known() while it is still being
		// built. That needs both lists to be initialised, which is so before the constructor's
		// body starts.
		for (const FurnitureCategory& category : aCategories)
			for (const FurnitureSettings& row : category.m_aFurnitureSettings)
				if (!row.m_CollectionName.empty())
					FurnitureCatalogue::GetCollection(row.m_CollectionName)
						->AddCollectionItem(row.m_category, row.m_index);
	}
};
} // namespace

static KnownFurniture& Known() { return *KnownFurniture::Instance(); }

// Replaces all rows, so pointers from GetFurnitureByCategory and GetSettings must not be kept
// across a call. The collections are not gathered again and keep the items they had.
void FurnitureCatalogue::ReadRows() { Known().aCategories = ReadCategories(); }

// ---- Rows

const FurnitureCategory* FurnitureCatalogue::GetFurnitureByCategory(const std::string& sCategory)
{
	const std::vector<FurnitureCategory>& aCategories = Known().aCategories;
	auto found = std::ranges::find(aCategories, sCategory, &FurnitureCategory::m_category);
	return found == aCategories.end() ? nullptr : &*found;
}

const FurnitureSettings* FurnitureCatalogue::GetSettings(int iIndex, const std::string& sCategory)
{
	const FurnitureCategory* pCategory = GetFurnitureByCategory(sCategory);
	// The cast turns a negative index into a huge number, so this one test refuses both -1 and an
	// index past the end.
	return pCategory && size_t(iIndex) < pCategory->m_aFurnitureSettings.size()
			   ? &pCategory->m_aFurnitureSettings[iIndex]
			   : nullptr;
}

const FurnitureSettings* FurnitureCatalogue::GetSettingsFromName(const std::string& sName,
																 const std::string& sCategory)
{
	// Capital and small letters count as the same. The parameter is an unsigned char because
	// std::tolower is undefined for negative values, which a plain char may hold.
	auto small = [](unsigned char c) { return std::tolower(c); };
	if (const FurnitureCategory* pCategory = GetFurnitureByCategory(sCategory))
		for (const FurnitureSettings& row : pCategory->m_aFurnitureSettings)
			if (std::ranges::equal(row.m_name, sName, {}, small, small))
				return &row;
	return nullptr;
}

// Gives 0 for an unknown or empty category. Otherwise the first row sets the price to beat,
// whatever its kind, and a row lowers it only if it is not premium and brings rent. With costs of
// 500, 300 without rent and 400 with rent, the answer is 400.
int FurnitureCatalogue::GetCheapestCostInCategory(const std::string& sCategory)
{
	const FurnitureSettings* pFirst = GetSettings(0, sCategory);
	if (!pFirst)
		return 0;
	int iCheapest = pFirst->m_iCost;
	// The category needs no null test here, because it has just given its first row.
	for (const FurnitureSettings& row : GetFurnitureByCategory(sCategory)->m_aFurnitureSettings)
		if (!row.IsPremium() && row.m_rentalValue > 0)
			iCheapest = std::min(iCheapest, row.m_iCost);
	return iCheapest;
}

// ---- Categories

int FurnitureCatalogue::GetCategoryAsInt(const std::string& sCategory)
{
	// The code is the position in the table: "Beds" is 0 and "Chairs" is 4. New categories may
	// only go at the end, or saved codes would change their meaning. "Special" has no code and
	// gives -1.
	auto found = std::ranges::find(kaCategoryCodes, sCategory);
	if (found != std::end(kaCategoryCodes))
		return int(found - kaCategoryCodes);
	Trace("Error: Category " + sCategory + " Is not handled in GetCategoryAsInt");
	return -1;
}

std::string FurnitureCatalogue::GetCategoryFromInt(int iCode)
{
	// The cast refuses negative codes too, so the -1 of GetCategoryAsInt comes back as "".
	if (size_t(iCode) < std::size(kaCategoryCodes))
		return std::string(kaCategoryCodes[iCode]);
	Trace("Error: Category Index " + std::to_string(iCode) + " Is not handled in GetCategoryFromInt");
	return "";
}

bool FurnitureCatalogue::RowsChoosePlacement(const std::string& sCategory)
{
	// The category alone does not settle where these pieces go. For "CraftingItems" and "Gifts",
	// for instance, the asset tables give a position in every row.
	constexpr std::string_view kaMixed[] = {"CraftingItems", "Gifts", "Packs", "Challenge", "Rewards"};
	return std::ranges::count(kaMixed, sCategory) > 0;
}

int FurnitureCatalogue::GetObjectTypeFromCategory(const std::string& sCategory)
{
	constexpr std::string_view kaAgainstWall[] = {"Bookcases",	 "Wardrobes",		 "Fireplaces", "Dressers",
												  "Side_Tables", "Display_Cabinets", "Doors"};
	constexpr std::string_view kaOnWall[] = {"Clocks", "Paintings", "Windows", "Mirrors"};
	// "Doors" stand on the floor against a wall and "Windows" hang on it. The mixed categories
	// count as wall pieces here, and whatever is in no list, even an unknown name, stands on the
	// floor.
	if (std::ranges::count(kaAgainstWall, sCategory))
		return FurnitureSettings::kiPositionWallFloor;
	return std::ranges::count(kaOnWall, sCategory) || RowsChoosePlacement(sCategory)
			   ? FurnitureSettings::kiPositionWall
			   : FurnitureSettings::kiPositionFloor;
}

std::vector<std::string> FurnitureCatalogue::GetFurnitureCategoryListForShop()
{
	// Only part of the categories that have codes; "Plants" and "Radios", for example, are left
	// out.
	return {"Wallpaper", "Flooring",   "Beds",		"Sofas",		 "Armchairs",
			"Chairs",	 "Bookcases",  "Clocks",	"Coffee_Tables", "Display_Cabinets",
			"Dressers",	 "Fireplaces", "Paintings", "Side_Tables",	 "Toys",
			"Wardrobes", "Windows",	   "Baby"};
}

// ---- Collections

FurnitureCollection* FurnitureCatalogue::GetCollectionByIndex(int iIndex)
{
	const std::vector<Ref<FurnitureCollection>>& aCollections = Known().aCollections;
	return size_t(iIndex) < aCollections.size() ? aCollections[iIndex].get() : nullptr;
}

// Never gives null: an unknown name makes a new, empty collection that stays in the list and is
// written out with the others. Asking just to see whether a name exists would therefore add it.
FurnitureCollection* FurnitureCatalogue::GetCollection(const std::string& sName)
{
	std::vector<Ref<FurnitureCollection>>& aCollections = Known().aCollections;
	for (FurnitureCollection* pCollection : aCollections)
		if (pCollection->name == sName)
			return pCollection;
	FurnitureCollection* pCollection = aCollections.emplace_back(New<FurnitureCollection>());
	pCollection->name = sName;
	return pCollection;
}

void FurnitureCatalogue::InitCollectionsFromXML(const pugi::xml_node& table)
{
	for (pugi::xml_node row : table.children("Row")) {
		// Finds the collection that the furniture rows have already made, if there is one, so its
		// items are kept and only the fields below are overwritten.
		FurnitureCollection* pCollection = GetCollection(row.child("Name").text().get());
		auto door = [&](const char* sColumn) {
			// Door paths lack the "room/" that the background has. For a collection "Retro", a
			// door cell "front" gives "collections/Retro/front", while a background "bg.jpg" gives
			// "room/collections/Retro/bg.jpg".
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

void FurnitureCatalogue::WriteCollectionsToBin()
{
	Utility::WriteFile(CollectionFormat().Write(Known().aCollections), "furniture_collections.bin");
}

void FurnitureCatalogue::LoadCollectionsFromBin()
{
	std::optional<std::string> sBytes = AssetManager::Instance()->GetBIN("furniture_collections");
	// Read into a list of its own, so that a missing or broken file leaves the collections
	// gathered from the rows in place.
	std::vector<Ref<FurnitureCollection>> aCollections;
	if (!sBytes)
		Trace("FurnitureManager.LoadCollectionsFromBin() : no furniture_collections");
	else if (CollectionFormat().Read(*sBytes, aCollections, "furniture_collections") &&
			 std::ranges::all_of(aCollections, [](auto& collection) { return collection != nullptr; }))
		Known().aCollections = std::move(aCollections);
}
