/*
 * Holds one category of assets as parallel lists, one for each property, in which the same row
 * number means the same asset. The Add methods append to these lists, so they must keep them in
 * step; lists that a kind of asset doesn't use stay empty. Look-ups by row test the range and fall
 * back to an empty value, while searches give the row or -1. Paths are put together from the
 * category's folder, the era and the file name. Two of the counts are kept after the first call,
 * so they should be asked for once the rows are complete.
 */
#include "data/tables/catalogues/AssetCategory.h"

#include <pugixml.hpp>

#include "platform/base/Trace.h"

static constexpr int kiCraftingIndex = 99999; // the editor index of what is made, not bought

// Gives a reference to a lasting empty string when there is no such row, so callers may use the
// result without a check.
const std::string& AssetCategory::At(const Texts& aList, int iRow)
{
	static const std::string s_sNone;
	return Has(aList, iRow) ? aList[iRow] : s_sNone;
}

// Adds one value to each list of a furniture row, even where it is empty or 0; leaving one out
// would shift that property for the assets that follow. The unnamed third text is ignored.
void AssetCategory::AddFurnitureAsset(const std::string& sFile, const std::string& sEra, const std::string&,
									  int iCost, int iCostPremium, int iLevel, int iRent, int iEditorIndex,
									  const std::string& sShopName, const std::string& sCollection,
									  const std::string& sType, int iOnSale, int iXPBoost)
{
	AddAsset(sFile, sEra);
	m_aAssetShopName.push_back(sShopName);
	m_aAssetType.push_back(sType);
	m_aAssetCost.push_back(iCost);
	m_aAssetCostPremium.push_back(iCostPremium);
	m_aAssetLevel.push_back(iLevel);
	m_aAssetRentalValue.push_back(iRent);
	m_aAssetEditorIndex.push_back(iEditorIndex);
	m_aAssetCollection.push_back(sCollection);
	m_aAssetOnSale.push_back(iOnSale != 0);
	m_aXPBoost.push_back(iXPBoost);
}

// Mementoes get no era, type, rent or collection. Their list of eras stays empty, which
// GetAssetByIndex2 allows for.
void AssetCategory::AddMementoAsset(const std::string& sFile, const std::string& sShopName, int iCost,
									int iCostPremium, int iLevel, int iEditorIndex)
{
	m_aAssetName.push_back(sFile);
	m_aAssetShopName.push_back(sShopName);
	m_aAssetCost.push_back(iCost);
	m_aAssetCostPremium.push_back(iCostPremium);
	m_aAssetLevel.push_back(iLevel);
	m_aAssetEditorIndex.push_back(iEditorIndex);
}

void AssetCategory::AddAsset(const std::string& sFile, const std::string& sEra)
{
	m_aAssetName.push_back(sFile);
	m_aAssetEra.push_back(sEra);
}

void AssetCategory::AddFile(const std::string& sFile, int iChecksum)
{
	m_aAssetName.push_back(sFile);
	m_aAssetCRC.push_back(iChecksum);
}

// Call it after the asset itself was added. Assets without an animation are filled in with empty
// entries, so that the name lands on the last row: with 5 assets and 2 names the list grows to 4,
// and the new name becomes row 4.
void AssetCategory::AddAnimName(const std::string& sName)
{
	if (m_aAssetName.size() > m_aAnimName.size() + 1)
		m_aAnimName.resize(m_aAssetName.size() - 1);
	m_aAnimName.emplace_back(sName);
}

void AssetCategory::AddPosition(const std::string& sPosition)
{
	// Anything else, an empty text included, becomes 0.
	m_aPositionType.push_back(sPosition == "WallFloor" ? 1
							  : sPosition == "Wall"	   ? 2
							  : sPosition == "Cot"	   ? 3
													   : 0);
}

void AssetCategory::AddType(const std::string& sType)
{
	// The list comes into being with the first real type, so ContainsType has to allow for there
	// being none.
	if (sType.empty())
		return;
	if (!m_aTypes)
		m_aTypes.emplace();
	m_aTypes->push_back(sType);
}

bool AssetCategory::ContainsType(const std::string& sType) const
{
	return m_aTypes && std::find(m_aTypes->begin(), m_aTypes->end(), sType) != m_aTypes->end();
}

Vec2F AssetCategory::GetBodyOffsetByIndex(int iRow) const
{
	return m_aBodyOffset && Has(*m_aBodyOffset, iRow) ? (*m_aBodyOffset)[iRow] : Vec2F();
}

// Empty both for a row out of range and for one that AddAnimName merely filled in.
std::optional<std::string> AssetCategory::GetAnimByIndex(int iRow) const
{
	return Has(m_aAnimName, iRow) ? m_aAnimName[iRow] : std::nullopt;
}

// A row past the end gets the last list.
template <class List>
static const List* ListOf(const std::optional<std::vector<std::optional<List>>>& lists, int iRow)
{
	// Null means that there are no lists at all, or that this row has none. This test also keeps
	// the fallback below from reaching row -1. With 3 lists, both row 7 and row -1 are traced and
	// get list 2.
	if (!lists || lists->empty())
		return nullptr;
	if (iRow < 0 || iRow >= static_cast<int>(lists->size())) {
		Trace("Clothing index error!");
		iRow = static_cast<int>(lists->size()) - 1;
	}
	return (*lists)[iRow] ? &*(*lists)[iRow] : nullptr;
}

const AssetCategory::Texts* AssetCategory::GetFileList(int iRow) const
{
	return ListOf(m_aAssetFileList, iRow);
}

// Follows the same fallback as GetFileList, so the names and sizes for a row belong together as
// long as both lists are equally long.
const AssetCategory::Numbers* AssetCategory::GetFileListSize(int iRow) const
{
	return ListOf(m_aAssetFileListSize, iRow);
}

static const char* Extension(bool b) { return b ? ".png" : ""; }

std::string AssetCategory::GetAssetByIndex(int iRow) const
{
	return m_CategoryDir + GetAssetName(iRow) + ".png";
}

std::string AssetCategory::GetAssetByIndex2(int iRow, bool bWithExtension) const
{
	// A row beyond the eras becomes row 0 for the name as well, so that era and name still belong
	// to one asset. A category without eras keeps the row.
	if (!m_aAssetEra.empty() && !Has(m_aAssetEra, iRow))
		iRow = 0;
	// An era of more than two characters is a folder of its own, a shorter one just a prefix of
	// what follows. In the folder clothing/baby/BUGGIES/ the era "2000" and the file BABY_PRAM_00
	// give clothing/baby/BUGGIES/2000/BABY_PRAM_00.png.
	const std::string& sEra = GetAssetEra(iRow);
	return m_CategoryDir + sEra + (sEra.size() > 2 ? "/" : "") + GetAssetName(iRow) +
		   Extension(bWithExtension);
}

std::string AssetCategory::GetThumbByIndex(int iRow, bool bWithExtension) const
{
	return m_CategoryDir + GetAssetEra(iRow) + "/thumbs/" + GetAssetName(iRow) + Extension(bWithExtension);
}

// Looks here first and then in the direct sub-categories, one level deep, and stops at the first
// hit. An empty path means not found.
std::string AssetCategory::GetAssetByString(const std::string& sFile) const
{
	std::string sPath = GetSubAssetByString(sFile);
	for (size_t i = 0; sPath.empty() && i < m_aSubCategories.size(); ++i)
		sPath = m_aSubCategories[i]->GetSubAssetByString(sFile);
	return sPath;
}

std::string AssetCategory::GetSubAssetByString(const std::string& sFile) const
{
	// The path leaves out the era, unlike that of GetAssetByIndex2.
	return FindAssetByName(sFile) < 0 ? "" : m_CategoryDir + sFile + ".png";
}

static int Find(const AssetCategory::Texts& aList, const std::string& sText)
{
	auto found = std::find(aList.begin(), aList.end(), sText);
	return found == aList.end() ? -1 : static_cast<int>(found - aList.begin());
}

std::string AssetCategory::ThumbOf(int iRow) const
{
	// The searches give -1 for an unknown name, which becomes an empty path here.
	if (iRow < 0)
		return "";
	// For FemaleHeadWear the asset's own picture serves as the thumb; elsewhere the path is a
	// folder with a thumb inside.
	return GetAssetByIndex2(iRow, false) +
		   (m_CategoryName == "FemaleHeadWear" ? ".png" : "/thumbs/thumb.png");
}

std::string AssetCategory::FindAssetThumbByName(const std::string& sFile) const
{
	return ThumbOf(FindAssetByName(sFile));
}

std::string AssetCategory::FindAssetThumbByShopName(const std::string& sShopName) const
{
	return ThumbOf(Find(m_aAssetShopName, sShopName));
}

int AssetCategory::FindAssetByName(const std::string& sFile) const { return Find(m_aAssetName, sFile); }

// The first row with the number wins, so a later duplicate is not found this way.
int AssetCategory::FindAssetByAvatarIndex(int iPlace) const
{
	auto found = std::find(m_aAssetEditorIndex.begin(), m_aAssetEditorIndex.end(), iPlace);
	return found == m_aAssetEditorIndex.end() ? -1 : static_cast<int>(found - m_aAssetEditorIndex.begin());
}

// Counts from 0 among the crafted rows, as n goes down just when the index matches. If rows 3 and
// 7 are crafted, n = 1 passes row 3 and gives 7. Too large an n gives -1.
int AssetCategory::FindAssetByCraftingIndex(int n) const
{
	for (int i = 0; i < static_cast<int>(m_aAssetEditorIndex.size()); ++i)
		if (m_aAssetEditorIndex[i] == kiCraftingIndex && n-- == 0)
			return i;
	return -1;
}

AssetCategory* AssetCategory::GetSubCategory(const std::string& sName) const
{
	for (AssetCategory* pCategory : m_aSubCategories)
		if (pCategory->m_CategoryName == sName)
			return pCategory;
	return nullptr;
}

int AssetCategory::GetNumAssets() const
{
	int iCount = static_cast<int>(m_aAssetName.size());
	for (AssetCategory* pCategory : m_aSubCategories)
		iCount += pCategory->GetNumAssets();
	return iCount;
}

int AssetCategory::GetNumAssetsAfterRemoved()
{
	// -1 stands for not counted yet.
	if (m_iNumAssetsAfterRemoved != -1)
		return m_iNumAssetsAfterRemoved;
	int iPlaces = static_cast<int>(m_aAssetEditorIndex.size()), iCount = 0;
	std::vector<bool> aOffered(iPlaces);
	// Counts the different editor indexes that lie between 0 and the number of rows. For 0, 1, 1
	// and 99999 that is 2: the duplicate counts once, and the crafted piece is out of range.
	for (int iPlace : m_aAssetEditorIndex)
		if (iPlace >= 0 && iPlace < iPlaces && !aOffered[iPlace]) {
			aOffered[iPlace] = true;
			++iCount;
		}
	for (AssetCategory* pCategory : m_aSubCategories)
		iCount += pCategory->GetNumAssetsAfterRemoved();
	return m_iNumAssetsAfterRemoved = iCount;
}

int AssetCategory::GetNumHairAssetsGrouped()
{
	if (m_iNumHairAssets != -1)
		return m_iNumHairAssets;
	// Goes through the assets by editor index and counts how often the style's number changes, so
	// colours of a style must stand next to each other: 34, 34, 9 gives 2, but 34, 9, 34 gives 3.
	// Starting from -1 makes the first asset count, even with number 0.
	int iCount = 0, iLast = -1;
	for (int iPlace = 0; iPlace < static_cast<int>(m_aAssetEditorIndex.size()); ++iPlace)
		if (int iRow = FindAssetByAvatarIndex(iPlace); iRow >= 0) {
			int iNumber = HairNumber(iRow);
			iCount += iNumber != iLast;
			iLast = iNumber;
		}
	for (AssetCategory* pCategory : m_aSubCategories)
		iCount += pCategory->GetNumAssetsAfterRemoved();
	return m_iNumHairAssets = iCount;
}

// The colours of one hair style differ only in what follows the style's number: HAIR_34_BLACK, FACIAL_HAIR_9.
int AssetCategory::HairNumber(int iRow) const
{
	// The first underscore of the whole path is taken, so the folders before the file name must
	// not contain one.
	std::string sPath = GetAssetByIndex2(iRow);
	size_t iStart = sPath.find('_');
	if (iStart == std::string::npos)
		return 0;
	// For HAIR_34_BLACK one step leads past the underscore to 34. In a FACIALHAIR folder the first
	// underscore of FACIAL_HAIR_9 stands before HAIR, and six steps skip "_HAIR_" to reach 9.
	iStart += sPath.find("FACIALHAIR") == std::string::npos ? 1 : 6;
	int iNumber = 0;
	// Stops after nine digits, which an int can still hold.
	for (size_t i = iStart; i < sPath.size() && sPath[i] >= '0' && sPath[i] <= '9' && i < iStart + 9; ++i)
		iNumber = iNumber * 10 + sPath[i] - '0';
	return iNumber;
}

// Changes this category's own rows, not those of its sub-categories.
void AssetCategory::SetPremiumPrice(int iPrice)
{
	std::fill(m_aAssetCostPremium.begin(), m_aAssetCostPremium.end(), iPrice);
}

// Gives what is sold for jewels a coin cost of 5000 per jewel, so 20 jewels become 100000 coins.
// The product is made in 64 bits and capped at the largest int. Rows without a price in jewels
// keep their cost.
void AssetCategory::RecostFurniture()
{
	for (size_t i = 0; i < std::min(m_aAssetCost.size(), m_aAssetCostPremium.size()); ++i)
		if (m_aAssetCostPremium[i] > 0)
			m_aAssetCost[i] =
				static_cast<int>(std::min<int64_t>(m_aAssetCostPremium[i] * int64_t(5000), INT32_MAX));
}

// The editor index is copied unchanged and may clash with one in the target; reorderShopIndexes
// numbers the rows by place again. The sale mark and the XP boost are not carried over.
void AssetCategory::copyAsset(int iRow, AssetCategory* pTarget) const
{
	pTarget->AddFurnitureAsset(GetAssetName(iRow), GetAssetEra(iRow), "", GetCostByIndex(iRow),
							   GetCostPremiumByIndex(iRow), GetLevelByIndex(iRow),
							   GetRentalValueByIndex(iRow), GetEditorIndex(iRow), GetAssetShopName(iRow),
							   GetCollectionByIndex(iRow), GetAssetTypeByIndex(iRow));
}

void AssetCategory::reorderShopIndexes()
{
	for (size_t i = 0; i < m_aAssetEditorIndex.size(); ++i)
		m_aAssetEditorIndex[i] = static_cast<int>(i);
}

// Makes new lists as long as the assets' list, so the assets have to be in first and earlier file
// lists are dropped. Assets that the table doesn't mention keep an empty entry. A costume is
// matched by name and era together, since one name may occur in several eras.
void AssetCategory::InsertFileList(const pugi::xml_node& table)
{
	m_aAssetFileList.emplace(m_aAssetName.size());
	m_aAssetFileListSize.emplace(m_aAssetName.size());
	for (pugi::xml_node costume : table.children("Costume")) {
		std::string sName = costume.attribute("name").value(), sEra = costume.attribute("era").value();
		// These two exist in many colours, which share their files' names.
		bool bAll = sName == "TSHIRT1" || sName == "TSHIRT2";
		for (int iRow = 0; iRow < static_cast<int>(m_aAssetName.size()); ++iRow) {
			if (m_aAssetName[iRow] != sName || GetAssetEra(iRow) != sEra)
				continue;
			Texts& aFiles = (*m_aAssetFileList)[iRow].emplace();
			Numbers& aSizes = (*m_aAssetFileListSize)[iRow].emplace();
			for (pugi::xml_node file : costume.children("File")) {
				aFiles.push_back(file.attribute("name").value());
				aSizes.push_back(file.attribute("size").as_int());
			}
			// Other costumes end at the first match; the two shirts go on, so that each colour
			// gets the files.
			if (!bAll)
				break;
		}
	}
}

// Expects the costume's own row to be the last one added; with no rows at all the subtraction
// would wrap around. Rows before it without files are filled in: with 5 assets and 2 lists both
// lists grow to 4, and the new entry becomes row 4.
void AssetCategory::AddCostumeFilelist(bool bHasSkirt)
{
	if (!m_aAssetFileList)
		m_aAssetFileList.emplace(), m_aAssetFileListSize.emplace();
	if (size_t iRow = m_aAssetName.size() - 1;
		iRow > m_aAssetFileList->size()) // rows before it may have none
		m_aAssetFileList->resize(iRow), m_aAssetFileListSize->resize(iRow);
	m_aAssetFileList->push_back(Texts{"ARM.png", "BODY.png", "HAT.png", "LEG.png", "SHOE.png", "SHOULDER.png",
									  "THIGH.png", bHasSkirt ? "SKIRT.png" : "ROOT.png"});
	// One size for each of the eight names above, so the two must be changed together.
	m_aAssetFileListSize->push_back(Numbers(8, 18851));
}

// Looks for null sub-categories at every depth. The other methods follow these pointers without a
// test, so a catalogue read from a cache has to pass this first.
bool AssetCategory::IsSound() const
{
	return std::ranges::all_of(m_aSubCategories, [](auto& sub) { return sub && sub->IsSound(); });
}
