/*
 * Turns wardrobe numbers into picture paths by looking them up in catalogue tables whose names are
 * built from gender and slot. The single-piece getters turn a number into a row and go through
 * Picture, which gives "" for a negative row and the first garment for a row past the end. Outfits
 * are folders instead: the Preload methods take the folder and its file list, and Wear spreads the
 * files over the bones by words in their names. The results land in a vector owned by the caller
 * and indexed by bone. The wardrobe choices and style counts are taken when InitMale and
 * InitFemale run, while the pictures are looked up anew at each call.
 */
#include "world/clothing/CostumeManager.h"

#include <numeric>

#include "data/tables/catalogues/AssetCatalogues.h"
#include "world/character/Character.h"
#include "world/family/Person.h"

using Choices = CostumeManager::Choices;
using Texts = AssetCategory::Texts;
using Numbers = AssetCategory::Numbers;

// A table that is missing reads as an empty one.
static AssetCategory* Category(const std::string& sName)
{
	// One shared empty category, so that callers can use the result without a null test: it has no
	// assets, which Picture then answers with "".
	static const Ref<AssetCategory> s_pNone = New<AssetCategory>();
	AssetCategory* pCategory = AssetCatalogues::Instance()->GetCategory(sName);
	return pCategory ? pCategory : s_pNone.get();
}

static AssetCategory* Category(int iGender, const char* sSlot)
{
	// Any gender other than kiGenderFemale reads the male tables. Female and "Upper" give
	// "FemaleUpper".
	return Category((iGender == Person::kiGenderFemale ? "Female" : "Male") + std::string(sSlot));
}

// A record may name a garment that the table doesn't have. In its place the first is worn.
static int KnownRow(const AssetCategory* pCategory, int iRow)
{
	// An empty table also yields 0, which is no valid row there, so Picture tests the number of
	// assets first.
	return iRow >= 0 && iRow < pCategory->GetNumAssets() ? iRow : 0;
}

static std::string Picture(AssetCategory* pCategory, int iRow)
{
	// The negative row has to be caught before KnownRow, which would turn it into 0 and put the
	// first garment on. Glasses number 0 becomes row -1 and so "", number 1 becomes row 0.
	return iRow < 0 || pCategory->GetNumAssets() == 0
			   ? ""
			   : pCategory->GetAssetByIndex2(KnownRow(pCategory, iRow));
}

static const Texts* FilesOf(const AssetCategory* pCategory, int iRow)
{
	return pCategory->GetFileList(KnownRow(pCategory, iRow));
}

static Choices Count(int iFrom, int iCount)
{
	// Count(0, 3) gives 0, 1, 2, and a count of 0 gives an empty list.
	Choices aChoices(iCount);
	std::iota(aChoices.begin(), aChoices.end(), iFrom);
	return aChoices;
}

CostumeManager::CostumeManager()
{
	InitMale();
	InitFemale();
}

CostumeManager::Wardrobe CostumeManager::MakeWardrobe(int iGender)
{
	auto rows = [&](const char* sSlot) { return Category(iGender, sSlot)->GetNumAssets(); };
	// Glasses and hats get one choice more than the table has rows, because their 0 means none:
	// five hats give the choices 0 to 5. Full costumes offer only 0, so picking from these lists
	// never yields one.
	return {Count(0, rows("Upper")),	   Count(0, rows("Lower")),		   Count(0, rows("Shoes")),
			Count(0, rows("EyeWear") + 1), Count(0, rows("HeadWear") + 1), {0}};
}

void CostumeManager::InitMale()
{
	// The index must agree with Of(), which takes wardrobe 1 for gender 1 and wardrobe 0 for
	// everything else.
	m_Wardrobes[0] = MakeWardrobe(Person::kiGenderMale);
	m_iNumHairStylesMale = Category("MaleHair")->GetNumAssets();
	// The extra one is the clean-shaven face, number 0. Hair has no such choice, so its count is
	// the plain table size.
	m_iNumFacialHairStylesMale = Category("MaleFacialHair")->GetNumAssets() + 1;
}

void CostumeManager::InitFemale()
{
	m_Wardrobes[1] = MakeWardrobe(Person::kiGenderFemale);
	m_iNumHairStylesFemale = Category("FemaleHair")->GetNumAssets();
}

std::string CostumeManager::GetGlassesAsset(int iNumber, int iGender) const
{
	return Picture(Category(iGender, "EyeWear"), iNumber - 1);
}

std::string CostumeManager::GetHeadWearAsset(int iNumber, int iGender, bool bOneBased) const
{
	// The flag subtracts as 1 or 0. With bOneBased, number 3 is row 2; without it 3 is already the
	// row, and only a negative number means no hat.
	return Picture(Category(iGender, "HeadWear"), iNumber - bOneBased);
}

std::string CostumeManager::GetShoesAsset(int iNumber, int iGender) const
{
	return Picture(Category(iGender, "Shoes"), iNumber);
}

std::string CostumeManager::GetFacialHairAsset(int iNumber, int) const
{
	// The gender is ignored, as there is only the male table. It is up to the caller to pass 0 for
	// whoever has no beard.
	return Picture(Category("MaleFacialHair"), iNumber - 1);
}

std::string CostumeManager::GetHairAsset(int iNumber, int iGender) const
{
	return Picture(Category(iGender, "Hair"), iNumber);
}

std::string CostumeManager::GetStaffHairAsset(int iNumber, int iGender) const
{
	constexpr struct
	{
		// The number alone isn't a key: 545 is row 11 for a man and row 15 for a woman, so both
		// fields have to match.
		int iNumber, iGender, iRow;
	} kaStaffHair[] = {
		{48, Person::kiGenderMale, 14},	   // the bathing assistant: a black crew cut
		{162, Person::kiGenderMale, 0},	   // chef and fruit grower: a brown parting
		{289, Person::kiGenderMale, 53},   // the butler: white, and thin on top
		{545, Person::kiGenderMale, 11},   // the bellboy: a red crew cut
		{204, Person::kiGenderFemale, 36}, // the vegetable grower: a red plait
		{545, Person::kiGenderFemale, 15}, // maid and housekeeper: a brown bun
	};
	for (const auto& hair : kaStaffHair)
		if (hair.iNumber == iNumber && hair.iGender == iGender)
			return GetHairAsset(hair.iRow, iGender);
	// Any other number is taken as an ordinary hair row, and one past the end of the table ends at
	// row 0 through Picture.
	return GetHairAsset(iNumber, iGender);
}

std::string CostumeManager::GetPram(int iNumber) const { return Picture(Category("Buggies"), iNumber); }

std::string CostumeManager::GetBodyAsset(int iNumber, int iGender) const
{
	return Category(iGender, "Upper")->GetAssetByIndex2(iNumber, false);
}

std::string CostumeManager::GetLowerBodyAsset(int iNumber, int iGender) const
{
	return Category(iGender, "Lower")->GetAssetByIndex2(iNumber, false);
}

std::string CostumeManager::GetCostumeAsset(int iRow, int iGender) const
{
	return Category(iGender, "Costumes")->GetAssetByIndex2(iRow, false);
}

const Texts* CostumeManager::GetBodyFileList(int iRow, int iGender) const
{
	return FilesOf(Category(iGender, "Upper"), iRow);
}

const Numbers* CostumeManager::GetBodyFileListSize(int iRow, int iGender) const
{
	return Category(iGender, "Upper")->GetFileListSize(iRow);
}

const Texts* CostumeManager::GetLowerBodyFileList(int iRow, int iGender) const
{
	return FilesOf(Category(iGender, "Lower"), iRow);
}

const Numbers* CostumeManager::GetLowerBodyFileListSize(int iRow, int iGender) const
{
	return Category(iGender, "Lower")->GetFileListSize(iRow);
}

const Texts* CostumeManager::GetCostumeFileList(int iRow, int iGender) const
{
	// Without the costume the everyday clothes show.
	const AssetCategory* pCostumes = Category(iGender, "Costumes");
	// KnownRow changes every row outside the table to 0, so the comparison fails for it and the
	// result is null. That covers row -1, which is costume number 0. Unlike the upper and lower
	// body, a costume is not replaced by the first in the table.
	return KnownRow(pCostumes, iRow) == iRow ? pCostumes->GetFileList(iRow) : nullptr;
}

const Numbers* CostumeManager::GetCostumeFileListSize(int iRow, int iGender) const
{
	return Category(iGender, "Costumes")->GetFileListSize(iRow);
}

std::string CostumeManager::GetMatchingAsset(int iRow, const std::string& sFromCategory,
											 const std::string& sToCategory) const
{
	// What follows the category's name in the asset's name identifies the set. With categories
	// "FemaleUpper" and "FemaleLower", a name "FemaleUpper_RED" leaves "_RED", and
	// "FemaleLower_RED" is looked up.
	std::string sName = Category(sFromCategory)->GetAssetName(iRow), sRest = "null";
	if (size_t iFrom = sName.find(sFromCategory); iFrom != std::string::npos) {
		sRest = sName.substr(iFrom + sFromCategory.size());
		// A second occurrence of the category's name ends the remainder. Without one, find gives
		// npos and substr keeps everything.
		sRest = sRest.substr(0, sRest.find(sFromCategory));
	}
	AssetCategory* pTo = Category(sToCategory);
	// A negative search result becomes row 0, so a garment without a partner is matched with the
	// first of the other table.
	return pTo->GetAssetByIndex(std::max(0, pTo->FindAssetByName(sToCategory + sRest)));
}

int CostumeManager::GetCostOfAsset(int iGender, int iBone, int iRow) const
{
	// Left and right of a pair share one slot, so a caller that adds up costs bone by bone would
	// count shoes or trousers twice. Bones without a case, glasses and beards among them, cost 0.
	auto slot = [&]() -> const char* {
		switch (iBone) {
		case kiFullCostume:
			return "Costumes";
		case Character::kiBoneHair:
			return "Hair";
		case Character::kiBoneBody:
			return "Upper";
		case Character::kiBoneLeftThigh:
		case Character::kiBoneRightThigh:
			return "Lower";
		case Character::kiBoneHeadWear:
			return "HeadWear";
		case Character::kiBoneLeftFoot:
		case Character::kiBoneRightFoot:
			return "Shoes";
		default:
			return nullptr;
		}
	};
	// This is a table row, not a wardrobe number: for hats and full costumes the caller has to
	// subtract 1 first.
	return slot() ? Category(iGender, slot())->GetCostByIndex(iRow) : 0;
}

void CostumeManager::PreloadCostume(int iGender, int iUpper, int iLower, int iShoes, int iGlasses,
									int iHeadWear, int iHair, int iFacialHair, int iFullCostume,
									Names& aNames) const
{
	// aNames is indexed by bone and never resized here, so it must already have a place for each
	// bone that is written.
	aNames[Character::kiBoneFacialHair] = GetFacialHairAsset(iFacialHair, iGender);
	// With -1 the hair that aNames already holds is left as it was.
	if (iHair != -1)
		aNames[Character::kiBoneHair] = GetHairAsset(iHair, iGender);
	aNames[Character::kiBoneLeftFoot] = aNames[Character::kiBoneRightFoot] = GetShoesAsset(iShoes, iGender);
	aNames[Character::kiBoneHeadWear] = GetHeadWearAsset(iHeadWear, iGender);
	aNames[Character::kiBoneEyewear] = GetGlassesAsset(iGlasses, iGender);
	// This comes after shoes and hat because a full costume may bring its own SHOE, MASK or HAT,
	// which then replace them. The upper and lower clothes are not loaded beneath it, so a bone
	// that the costume doesn't cover keeps whatever aNames held before the call.
	if (iFullCostume != 0)
		PreloadFullCostume(iGender, iFullCostume, aNames);
	else {
		PreloadUpperCostume(iGender, iUpper, aNames);
		PreloadLowerCostume(iGender, iLower, aNames);
	}
}

namespace {
// Which bones wear a picture, by a word in its name. Of one group only the first that fits counts.
struct Worn
{
	// Rows of one group must stand together, because Wear remembers only the group that matched
	// last.
	int iGroup;
	const char* sWord;
	int iBone, iOtherBone;
};
} // namespace

// With a single group each file dresses one pair of bones at most, and the order of the rows
// decides which: a name with both "ARM" and "BODY" in it goes to the arms.
static constexpr Worn kaUpper[] = {
	{0, "ARM", Character::kiBoneLeftArm, Character::kiBoneRightArm},
	{0, "SHOULDER", Character::kiBoneLeftShoulder, Character::kiBoneRightShoulder},
	{0, "BODY", Character::kiBoneBody, Character::kiBoneBody},
};
static constexpr Worn kaLower[] = {
	{0, "LEG", Character::kiBoneRightLeg, Character::kiBoneLeftLeg},
	{0, "THIGH", Character::kiBoneRightThigh, Character::kiBoneLeftThigh},
	{0, "ROOT", Character::kiBoneWaist, Character::kiBoneWaist},
	{0, "SKIRT", Character::kiBoneWaist, Character::kiBoneWaist},
};
// Three groups let one file dress several parts. A name with both "BODY" and "LEG" in it matches
// in group 0 and again in group 1, so body and legs get the same picture.
static constexpr Worn kaFull[] = {
	{0, "ARM", Character::kiBoneLeftArm, Character::kiBoneRightArm},
	{0, "SHOULDER", Character::kiBoneLeftShoulder, Character::kiBoneRightShoulder},
	{0, "BODY", Character::kiBoneBody, Character::kiBoneBody},
	{1, "LEG", Character::kiBoneRightLeg, Character::kiBoneLeftLeg},
	{2, "SHOE", Character::kiBoneLeftFoot, Character::kiBoneRightFoot},
	{2, "THIGH", Character::kiBoneRightThigh, Character::kiBoneLeftThigh},
	{2, "ROOT", Character::kiBoneWaist, Character::kiBoneWaist},
	{2, "SKIRT", Character::kiBoneWaist, Character::kiBoneWaist},
	{2, "MASK", Character::kiBoneHeadWear, Character::kiBoneHeadWear},
	{2, "HAT", Character::kiBoneHeadWear, Character::kiBoneHeadWear},
};

template <size_t N>
static void Wear(const Worn (&aWorn)[N], const std::string& sFolder, const Texts* pFiles,
				 CostumeManager::Names& aNames)
{
	// Without a file list nothing is touched, and the names from before stay.
	if (!pFiles)
		return;
	for (const std::string& sFile : *pFiles) {
		// No group has the number -1, so the first row is always tried.
		int iGroup = -1;
		for (const Worn& worn : aWorn)
			if (worn.iGroup != iGroup && sFile.find(worn.sWord) != std::string::npos) {
				iGroup = worn.iGroup;
				// Of two files for the same bone the later in the list wins, and a bone that no
				// file names keeps its old picture.
				aNames[worn.iBone] = aNames[worn.iOtherBone] = sFolder + "/" + sFile;
			}
	}
}

void CostumeManager::PreloadFullCostume(int iGender, int iFullCostume, Names& aNames) const
{
	// Costume numbers start at 1, the table at row 0: number 1 is row 0.
	Wear(kaFull, GetCostumeAsset(iFullCostume - 1, iGender), GetCostumeFileList(iFullCostume - 1, iGender),
		 aNames);
}

void CostumeManager::PreloadUpperCostume(int iGender, int iUpper, Names& aNames) const
{
	Wear(kaUpper, GetBodyAsset(iUpper, iGender), GetBodyFileList(iUpper, iGender), aNames);
}

void CostumeManager::PreloadLowerCostume(int iGender, int iLower, Names& aNames) const
{
	Wear(kaLower, GetLowerBodyAsset(iLower, iGender), GetLowerBodyFileList(iLower, iGender), aNames);
}
