#pragma once

#include "platform/base/Single.h"

// Clothes that the player owns are items of the inventory. This knows their ids, and which garment comes of
// each row of the sewing table.
class ClothingManager : public Single<ClothingManager>
{
public:
	// For a category that there isn't: the index as it is.
	int GetInventoryIDForItem(const std::string& sCategory, int iIndex) const;
	// -1 and "" for what isn't in the catalogue.
	int FindItemIndexByClothingName(const std::string& sCategory, const std::string& sAssetName) const;
	std::string FindItemThumbByClothingName(const std::string& sCategory,
											const std::string& sAssetName) const;
	std::string FindItemThumbByClothingShopName(const std::string& sCategory,
												const std::string& sShopName) const;

	// Both add nothing when the catalogue lacks the garment.
	void CreateSewingRewardItem(int iIndex);
	void CreateCraftingClothingItem(int iRow);
	// -1 for a row without a garment.
	int GetCraftingItemInventoryIndex(int iRow) const;
	std::string GetCraftClothingIconThumbName(int iRow) const;
	std::string GetCraftClothingIconThumbNameFromName(const std::string& sShopName) const;

private:
	int FindInventoryID(const std::string& sCategory, const std::string& sAssetName) const;
};
