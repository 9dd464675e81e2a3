/*
 * Translates between garments, named by category and asset, and inventory ids, and puts sewn
 * garments into the owner's wardrobe. An id is the garment's index in its category plus that
 * category's offset. For a row of the sewing table, the picture's name gives the asset, and the
 * category comes from a fixed table or from a search. A failed lookup gives -1 or an empty string,
 * and nothing is added to the inventory for -1.
 */
#include "world/clothing/ClothingManager.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "data/tables/catalogues/AssetCatalogues.h"

namespace {
constexpr struct Rail
{
	// The name must match the catalogue's category, as it is used to look that up too.
	std::string_view sCategory;
	int iOffset;
} kaRails[] = {
	{"MaleUpper", InventoryItem::kMaleClothingUpperOffset},
	{"MaleLower", InventoryItem::kMaleClothingLowerOffset},
	{"MaleShoes", InventoryItem::kMaleClothingFootwearOffset},
	{"MaleHeadWear", InventoryItem::kMaleClothingHeadwearOffset},
	{"MaleEyeWear", InventoryItem::kMaleClothingEyewearOffset},
	{"MaleHair", InventoryItem::kMaleClothingHairOffset},
	{"MaleFacialHair", InventoryItem::kMaleClothingFacialHairOffset},
	{"MaleCostumes", InventoryItem::kMaleClothingCostumeOffset},
	{"FemaleUpper", InventoryItem::kFemaleClothingUpperOffset},
	{"FemaleLower", InventoryItem::kFemaleClothingLowerOffset},
	{"FemaleShoes", InventoryItem::kFemaleClothingFootwearOffset},
	{"FemaleHeadWear", InventoryItem::kFemaleClothingHeadwearOffset},
	{"FemaleEyeWear", InventoryItem::kFemaleClothingEyewearOffset},
	{"FemaleHair", InventoryItem::kFemaleClothingHairOffset},
	{"FemaleCostumes", InventoryItem::kFemaleClothingCostumeOffset},
	{"Buggies", InventoryItem::kiBabyBuggyOffset},
};

constexpr struct SewingReward
{
	// The place in this table is the reward's index, so a changed order gives out different
	// garments.
	const char *sCategory, *sAsset;
} kaSewingRewards[] = {
	{"FemaleCostumes", "ARTIST_01"},		  {"MaleCostumes", "BASKETBALL_01"},
	{"MaleCostumes", "COLLEGE_OUTFIT_01"},	  {"MaleCostumes", "CONSTRUCTION_WORKER_01"},
	{"FemaleCostumes", "DOCTOR_JUNIOR_01"},	  {"MaleCostumes", "GRADUATE_01"},
	{"FemaleCostumes", "HOLLYWOOD_DRESS_01"}, {"MaleCostumes", "PROM_SUIT_01"},
	{"FemaleCostumes", "TIE_DRESS_01"},
};

// The rows of the sewing table whose category is settled. The others are looked for, in the order below.
constexpr struct SewingRows
{
	// Both ends belong to the range: {4, 6} covers rows 4, 5 and 6. Rows 18 to 30, 39 to 53 and
	// everything from 56 on are in no range and are searched for.
	int iFirst, iLast;
	const char* sCategory;
} kaSewingRows[] = {
	{0, 2, "FemaleUpper"},		{3, 3, "FemaleCostumes"},	{4, 6, "MaleCostumes"},
	{7, 7, "FemaleCostumes"},	{8, 9, "MaleCostumes"},		{10, 10, "FemaleCostumes"},
	{11, 12, "FemaleHeadWear"}, {13, 13, "FemaleUpper"},	{14, 15, "FemaleLower"},
	{16, 17, "MaleCostumes"},	{31, 38, "FemaleCostumes"}, {54, 54, "MaleCostumes"},
	{55, 55, "FemaleCostumes"},
};
// The first category that has the name wins, so the order matters if two share one. Categories not
// listed, such as shoes and hair, are not searched.
constexpr const char* kaSearchOrder[] = {"FemaleUpper", "FemaleCostumes", "MaleCostumes", "FemaleHeadWear",
										 "FemaleLower", "MaleUpper",	  "MaleLower"};

// Prams have ids, but are no clothes.
AssetCategory* ClothesOf(const std::string& sCategory)
{
	// Null for an unknown category as well, so callers check before they look anything up.
	return sCategory != "Buggies" && std::ranges::count(kaRails, sCategory, &Rail::sCategory)
			   ? AssetCatalogues::Instance()->GetCategory(sCategory)
			   : nullptr;
}

// A garment has the name of its row's picture.
std::string SewnAssetName(int iRow)
{
	const std::vector<ConsumableSettings>* pRows = GameStats::Instance()->GetConsumableCategory("Sewing");
	// A missing table or a row outside it gives an empty name.
	if (!pRows || iRow < 0 || iRow >= std::ssize(*pRows))
		return "";
	const std::string& sImage = (*pRows)[iRow].m_ImageString;
	const size_t iExtension = sImage.find(".png");
	// "HAT_01.png" becomes "HAT_01". A name without the extension stays whole, since substr then
	// takes everything.
	return iExtension == 0 ? sImage : sImage.substr(0, iExtension);
}

void HangUp(int iID)
{
	if (iID != -1)
		Inventory::Instance()->AddItem(iID, 1, InventoryItem::kiOwnerWardrobe);
}
} // namespace

int ClothingManager::GetInventoryIDForItem(const std::string& sCategory, int iIndex) const
{
	const Rail* pRail = std::ranges::find(kaRails, sCategory, &Rail::sCategory);
	// Index 5 in "MaleUpper" becomes kMaleClothingUpperOffset + 5. An unknown category adds 0, so
	// the index comes back unchanged.
	return iIndex + (pRail != std::end(kaRails) ? pRail->iOffset : 0);
}

int ClothingManager::FindItemIndexByClothingName(const std::string& sCategory,
												 const std::string& sAssetName) const
{
	const AssetCategory* pClothes = ClothesOf(sCategory);
	return pClothes ? pClothes->FindAssetByName(sAssetName) : -1;
}

std::string ClothingManager::FindItemThumbByClothingName(const std::string& sCategory,
														 const std::string& sAssetName) const
{
	const AssetCategory* pClothes = ClothesOf(sCategory);
	return pClothes ? pClothes->FindAssetThumbByName(sAssetName) : "";
}

std::string ClothingManager::FindItemThumbByClothingShopName(const std::string& sCategory,
															 const std::string& sShopName) const
{
	const AssetCategory* pClothes = ClothesOf(sCategory);
	return pClothes ? pClothes->FindAssetThumbByShopName(sShopName) : "";
}

int ClothingManager::FindInventoryID(const std::string& sCategory, const std::string& sAssetName) const
{
	const int iIndex = FindItemIndexByClothingName(sCategory, sAssetName);
	// The -1 is caught before the offset is added; otherwise it would turn into the number just
	// below the category's first id and look like a real one.
	return iIndex == -1 ? -1 : GetInventoryIDForItem(sCategory, iIndex);
}

// ---- Sewing

void ClothingManager::CreateSewingRewardItem(int iIndex)
{
	// An index outside the table gives nothing.
	if (iIndex >= 0 && iIndex < std::ssize(kaSewingRewards))
		HangUp(FindInventoryID(kaSewingRewards[iIndex].sCategory, kaSewingRewards[iIndex].sAsset));
}

void ClothingManager::CreateCraftingClothingItem(int iRow) { HangUp(GetCraftingItemInventoryIndex(iRow)); }

int ClothingManager::GetCraftingItemInventoryIndex(int iRow) const
{
	const std::string sAsset = SewnAssetName(iRow);
	// A settled row is looked up in its own category only: row 5 is sought in "MaleCostumes", and
	// if it isn't there the answer is -1, without a search. Row 20 is in no range and goes through
	// the search order.
	for (const SewingRows& rows : kaSewingRows)
		if (iRow >= rows.iFirst && iRow <= rows.iLast)
			return FindInventoryID(rows.sCategory, sAsset);
	for (const char* sCategory : kaSearchOrder)
		if (const int iID = FindInventoryID(sCategory, sAsset); iID != -1)
			return iID;
	return -1;
}

std::string ClothingManager::GetCraftClothingIconThumbName(int iRow) const
{
	// The settled ranges play no part here: every row goes through the search order until a
	// category gives a thumb.
	for (const char* sCategory : kaSearchOrder)
		if (std::string sThumb = FindItemThumbByClothingName(sCategory, SewnAssetName(iRow)); !sThumb.empty())
			return sThumb;
	return "";
}

std::string ClothingManager::GetCraftClothingIconThumbNameFromName(const std::string& sShopName) const
{
	// Goes by the name shown in the shop instead of the asset's, so no row of the sewing table is
	// needed.
	for (const char* sCategory : kaSearchOrder)
		if (std::string sThumb = FindItemThumbByClothingShopName(sCategory, sShopName); !sThumb.empty())
			return sThumb;
	return "";
}
