#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/utility/Vec2F.h"
#include "platform/base/Object.h"

namespace pugi {
class xml_node;
}

// One kind of thing that the game sells and shows: beds, women's shoes, snow globes. A row is one thing, and
// saved records name it by its index, so rows never move.
//
// What a getter is asked about a row that does not exist it answers with "" or 0.
class AssetCategory : public Object
{
public:
	using Texts = std::vector<std::string>;
	using Numbers = std::vector<int>;

	explicit AssetCategory(const std::string& sName = "", const std::string& sFolder = "")
		: m_CategoryName(sName), m_CategoryDir(sFolder)
	{}
	std::string m_CategoryName, m_CategoryDir; // the folder of its pictures, with its last slash

	// Adding rows.
	void AddFurnitureAsset(const std::string& sFile, const std::string& sEra, const std::string& sDescription,
						   int iCost, int iCostPremium, int iLevel, int iRent, int iEditorIndex,
						   const std::string& sShopName, const std::string& sCollection,
						   const std::string& sType = "", int iOnSale = 0, int iXPBoost = 0);
	void AddMementoAsset(const std::string& sFile, const std::string& sShopName, int iCost, int iCostPremium,
						 int iLevel, int iEditorIndex);
	void AddAsset(const std::string& sFile, const std::string& sEra);
	void AddFile(const std::string& sFile, int iChecksum);
	void AddSubCategory(Ref<AssetCategory> category) { m_aSubCategories.push_back(std::move(category)); }
	// Belongs to the row added last; rows between that have none are skipped.
	void AddAnimName(const std::string& sName);
	// "Floor", "WallFloor", "Wall" or "Cot"; anything else stands on the floor.
	void AddPosition(const std::string& sPosition);
	void InitBodyOffset() { m_aBodyOffset.emplace(); }
	void AddBodyOffset(double x, double y) { m_aBodyOffset->emplace_back(x, y); }
	void AddType(const std::string& sType);
	bool ContainsType(const std::string& sType) const;
	const Texts* GetTypes() const { return m_aTypes ? &*m_aTypes : nullptr; }

	// One row.
	const std::string& GetAssetShopName(int iRow) const { return At(m_aAssetShopName, iRow); }
	const std::string& GetAssetName(int iRow) const { return At(m_aAssetName, iRow); }
	const std::string& GetAssetByIndexNoPath(int iRow) const { return GetAssetName(iRow); }
	const std::string& GetAssetEra(int iRow) const { return At(m_aAssetEra, iRow); }
	const std::string& GetAssetTypeByIndex(int iRow) const { return At(m_aAssetType, iRow); }
	const std::string& GetCollectionByIndex(int iRow) const { return At(m_aAssetCollection, iRow); }
	bool GetAssetOnSaleByIndex(int iRow) const { return Has(m_aAssetOnSale, iRow) && m_aAssetOnSale[iRow]; }
	int GetCostByIndex(int iRow) const { return At(m_aAssetCost, iRow); }
	int GetCostPremiumByIndex(int iRow) const { return At(m_aAssetCostPremium, iRow); }
	int GetLevelByIndex(int iRow) const { return At(m_aAssetLevel, iRow); }
	int GetRentalValueByIndex(int iRow) const { return At(m_aAssetRentalValue, iRow); }
	int GetXPBoostByIndex(int iRow) const { return At(m_aXPBoost, iRow); }
	int GetPositionByIndex(int iRow) const { return At(m_aPositionType, iRow); }
	int GetEditorIndex(int iRow) const { return At(m_aAssetEditorIndex, iRow); }
	// Where a person's body sits or lies on the piece.
	Vec2F GetBodyOffsetByIndex(int iRow) const;
	std::optional<std::string> GetAnimByIndex(int iRow) const;
	// The pictures of an outfit, bone by bone; null for what has none.
	const Texts* GetFileList(int iRow) const;
	const Numbers* GetFileListSize(int iRow) const;

	// Paths of pictures.
	std::string GetAssetByIndex(int iRow) const;
	std::string GetAssetByIndex2(int iRow, bool bWithExtension = true) const;
	std::string GetThumbByIndex(int iRow, bool bWithExtension = true) const;
	std::string GetAssetByString(const std::string& sFile) const;
	std::string GetSubAssetByString(const std::string& sFile) const;
	std::string FindAssetThumbByName(const std::string& sFile) const;
	std::string FindAssetThumbByShopName(const std::string& sShopName) const;

	// Rows by what they say; -1 for none.
	int FindAssetByAvatarIndex(int iPlace) const;
	int FindAssetByCraftingIndex(int n) const;
	int FindAssetByName(const std::string& sFile) const;
	AssetCategory* GetSubCategory(const std::string& sName) const;

	int GetNumAssets() const;
	// How many rows the shop or the avatar editor offers, and how many hair styles whatever their colour.
	int GetNumAssetsAfterRemoved();
	int GetNumHairAssetsGrouped();

	void SetPremiumPrice(int iPrice);
	// From premium prices, for rows that have one.
	void RecostFurniture();
	// For a list that the player picks from: some rows of this category, offered in their order.
	void copyAsset(int iRow, AssetCategory* pTarget) const;
	void reorderShopIndexes();
	void InsertFileList(const pugi::xml_node& table);
	// For the row added last: the pictures that every costume from the server has.
	void AddCostumeFilelist(bool bHasSkirt);

	// False when a broken file left out what must be there.
	bool IsSound() const;

	template <class V> void Fields(V& v)
	{
		v("m_CategoryName", m_CategoryName);
		v("m_CategoryDir", m_CategoryDir);
		v("m_aAssetShopName", m_aAssetShopName);
		v("m_aAssetName", m_aAssetName);
		v("m_aAssetCRC", m_aAssetCRC);
		v("m_aSubCategories", m_aSubCategories);
		v("m_aTypes", m_aTypes);
		v("m_aAssetType", m_aAssetType);
		v("m_aAssetEra", m_aAssetEra);
		v("m_aAssetDesc", m_aAssetDesc);
		v("m_aAssetCost", m_aAssetCost);
		v("m_aAssetCostPremium", m_aAssetCostPremium);
		v("m_aAssetLevel", m_aAssetLevel);
		v("m_aAnimName", m_aAnimName);
		v("m_aAssetOnSale", m_aAssetOnSale);
		v("m_aAssetRentalValue", m_aAssetRentalValue);
		v("m_aAssetEditorIndex", m_aAssetEditorIndex);
		v("m_aAssetFileList", m_aAssetFileList);
		v("m_aAssetFileListSize", m_aAssetFileListSize);
		v("m_aAssetCollection", m_aAssetCollection);
		v("m_aPositionType", m_aPositionType);
		v("m_aBodyOffset", m_aBodyOffset);
		v("m_iNumAssetsAfterRemoved", m_iNumAssetsAfterRemoved);
		v("m_iNumHairAssets", m_iNumHairAssets);
		v("m_aXPBoost", m_aXPBoost);
	}

private:
	template <class List> static bool Has(const List& aList, int iRow)
	{
		return iRow >= 0 && iRow < static_cast<int>(aList.size());
	}
	static const std::string& At(const Texts& aList, int iRow);
	static int At(const Numbers& aList, int iRow) { return Has(aList, iRow) ? aList[iRow] : 0; }
	std::string ThumbOf(int iRow) const;
	int HairNumber(int iRow) const;

	// One list for each column, one entry for each row that has it.
	Texts m_aAssetShopName, m_aAssetName;
	Numbers m_aAssetCRC;
	std::vector<Ref<AssetCategory>> m_aSubCategories;
	std::optional<Texts> m_aTypes; // in the order in which they first appear: the shop's tabs
	Texts m_aAssetType, m_aAssetEra;
	std::optional<Texts> m_aAssetDesc;
	Numbers m_aAssetCost, m_aAssetCostPremium, m_aAssetLevel;
	std::vector<std::optional<std::string>> m_aAnimName;
	std::vector<bool> m_aAssetOnSale;
	Numbers m_aAssetRentalValue, m_aAssetEditorIndex;
	std::optional<std::vector<std::optional<Texts>>> m_aAssetFileList;
	std::optional<std::vector<std::optional<Numbers>>> m_aAssetFileListSize;
	Texts m_aAssetCollection;
	Numbers m_aPositionType;
	std::optional<std::vector<Vec2F>> m_aBodyOffset;
	int m_iNumAssetsAfterRemoved = -1, m_iNumHairAssets = -1; // counted once
	Numbers m_aXPBoost;
};
