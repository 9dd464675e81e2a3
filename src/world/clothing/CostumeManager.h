#pragma once

#include "data/tables/catalogues/AssetCategory.h"

// Turns the numbers that say what a person wears into pictures. Upper and lower body, shoes and hair are
// counted from 0; of what one may do without (hats, glasses, beards, full costumes) 0 is none and the first
// one 1.
class CostumeManager : public Single<CostumeManager>
{
public:
	CostumeManager();
	void InitMale();
	void InitFemale();

	using Choices = std::vector<int>;
	const Choices& GetAvailableUpperCostumes(int iGender) const { return Of(iGender).aUpper; }
	const Choices& GetAvailableLowerCostumes(int iGender) const { return Of(iGender).aLower; }
	const Choices& GetAvailableShoesCostumes(int iGender) const { return Of(iGender).aShoes; }
	const Choices& GetAvailableGlassesCostumes(int iGender) const { return Of(iGender).aGlasses; }
	const Choices& GetAvailableHeadWearCostumes(int iGender) const { return Of(iGender).aHeadWear; }
	const Choices& GetAvailableFullCostumes(int iGender) const { return Of(iGender).aFull; }
	int m_iNumHairStylesMale = 0, m_iNumHairStylesFemale = 0, m_iNumFacialHairStylesMale = 0;

	// Pictures; "" for nothing to wear.
	std::string GetGlassesAsset(int iNumber, int iGender) const;
	std::string GetHeadWearAsset(int iNumber, int iGender, bool bOneBased = true) const;
	std::string GetShoesAsset(int iNumber, int iGender) const;
	std::string GetFacialHairAsset(int iNumber, int iGender) const;
	std::string GetHairAsset(int iNumber, int iGender) const;
	// The staff have hair of their own, by numbers that lie beyond the table.
	std::string GetStaffHairAsset(int iNumber, int iGender) const;
	std::string GetPram(int iNumber) const;

	// Folders of outfits, and the pictures in them. The full costume takes its row: the number less 1.
	std::string GetBodyAsset(int iNumber, int iGender) const;
	std::string GetLowerBodyAsset(int iNumber, int iGender) const;
	std::string GetCostumeAsset(int iRow, int iGender) const;
	const AssetCategory::Texts* GetBodyFileList(int iRow, int iGender) const;
	const AssetCategory::Numbers* GetBodyFileListSize(int iRow, int iGender) const;
	const AssetCategory::Texts* GetLowerBodyFileList(int iRow, int iGender) const;
	const AssetCategory::Numbers* GetLowerBodyFileListSize(int iRow, int iGender) const;
	const AssetCategory::Texts* GetCostumeFileList(int iRow, int iGender) const;
	const AssetCategory::Numbers* GetCostumeFileListSize(int iRow, int iGender) const;

	std::string GetMatchingAsset(int iRow, const std::string& sFromCategory,
								 const std::string& sToCategory) const;
	// Of the piece at a bone; kiFullCostume stands for the full costume.
	static constexpr int kiFullCostume = 19;
	int GetCostOfAsset(int iGender, int iBone, int iRow) const;

	// A whole outfit: for each bone the path of its picture.
	using Names = std::vector<std::string>;
	void PreloadCostume(int iGender, int iUpper, int iLower, int iShoes, int iGlasses, int iHeadWear,
						int iHair, int iFacialHair, int iFullCostume, Names& aNames) const;
	void PreloadFullCostume(int iGender, int iFullCostume, Names& aNames) const;
	void PreloadUpperCostume(int iGender, int iUpper, Names& aNames) const;
	void PreloadLowerCostume(int iGender, int iLower, Names& aNames) const;

private:
	struct Wardrobe
	{
		Choices aUpper, aLower, aShoes, aGlasses, aHeadWear, aFull;
	};
	static Wardrobe MakeWardrobe(int iGender);
	const Wardrobe& Of(int iGender) const { return m_Wardrobes[iGender == 1]; }
	Wardrobe m_Wardrobes[2];
};
