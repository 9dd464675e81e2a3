/*
 * Builds the categories of one catalogue from tables, folder listings, server data and fixed
 * lists, and answers questions about them by category name. New categories are appended to
 * m_aAssets without a check for one of the same name, and lookups take the first match.
 * AddFileList and the two InitCharacter methods instead extend a category that is already there,
 * so its table has to be read before them; otherwise they do nothing.
 */
#include "data/tables/catalogues/AssetContainer.h"

#include <limits>

#include "platform/base/Members.h"
#include "platform/base/Number.h"
#include "platform/files/Xml.h"

// Null for an unknown name. The match is exact, and of two categories with one name only the first
// can be reached this way.
AssetCategory* AssetContainer::GetCategory(const std::string& sName) const
{
	for (AssetCategory* pCategory : m_aAssets)
		if (pCategory->m_CategoryName == sName)
			return pCategory;
	return nullptr;
}

AssetCategory* AssetContainer::GetSubCategory(const std::string& sName, const std::string& sSubName) const
{
	AssetCategory* pCategory = GetCategory(sName);
	return pCategory ? pCategory->GetSubCategory(sSubName) : nullptr;
}

int AssetContainer::GetNumAssetsByCategory(const std::string& sName) const
{
	AssetCategory* pCategory = GetCategory(sName);
	return pCategory ? pCategory->GetNumAssets() : 0;
}

int AssetContainer::GetNumAssetsBySubCategory(const std::string& sName, const std::string& sSubName) const
{
	AssetCategory* pCategory = GetSubCategory(sName, sSubName);
	return pCategory ? pCategory->GetNumAssets() : 0;
}

std::string AssetContainer::GetAssetByIndex(const std::string& sName, int iRow) const
{
	AssetCategory* pCategory = GetCategory(sName);
	return pCategory ? pCategory->GetAssetByIndex(iRow) : "";
}

// With a category name, the answer of the first category so called is final, even when it is "".
// With an empty name, every category is asked in turn until one gives a path.
std::string AssetContainer::GetAssetByString(const std::string& sName, const std::string& sFile) const
{
	for (AssetCategory* pCategory : m_aAssets)
		if (sName.empty() || pCategory->m_CategoryName == sName) {
			std::string sPath = pCategory->GetAssetByString(sFile);
			if (!sPath.empty() || !sName.empty())
				return sPath;
		}
	return "";
}

// What is no number at all is told from 0: such a piece has no place for a body.
static double Offset(const pugi::xml_node& row, const char* sColumn)
{
	pugi::xml_node cell = row.child(sColumn);
	std::string_view sText = cell.text().get();
	// When this gives 0, the text itself decides. "0.0" or an empty cell stays 0, while "none" or
	// a missing cell becomes NaN.
	double fValue = ToNumber(sText);
	bool bZero = cell && sText.find_first_not_of("+-.0 \t\r\n") == sText.npos; // an empty cell as well
	return fValue != 0 || bZero ? fValue : std::numeric_limits<double>::quiet_NaN();
}

// Fills the category row by row and adds it to the catalogue at the end. A table without rows
// still makes an empty category; only an absent table makes none.
void AssetContainer::InitFromXML2(const pugi::xml_node& table, const std::string& sName,
								  const std::string& sFolder)
{
	if (!table)
		return;
	Ref<AssetCategory> category = New<AssetCategory>(sName, sFolder);
	bool bSeats = sName == "Beds" || sName == "Sofas" || sName == "Chairs" || sName == "Armchairs";
	bool bPlaced = sName == "CraftingItems" || sName == "Gifts";
	// AddBodyOffset writes through the optional list without a test, so the list has to exist
	// before the first row.
	if (bSeats)
		category->InitBodyOffset();
	for (pugi::xml_node row : table.children("Row")) {
		auto text = [&](const char* sColumn) { return Xml::Text(row, sColumn); };
		auto number = [&](const char* sColumn) { return Xml::Int(row, sColumn); };
		std::string sType = text("Type");
		// Has to be asked before the row goes in. A type skipped for the first armchair still gets
		// its tab as soon as a later row has the same type.
		bool bFirst = category->GetNumAssets() == 0;
		category->AddFurnitureAsset(text("Filename"), text("Era"), text("Description"), number("Cost"),
									number("CostPremium"), number("Level"), number("RentalValue"),
									number("Editor_Index"), text("Name"), text("Collection"), sType,
									number("OnSale"), number("XP_boost"));
		// Each seat adds exactly one offset, NaN or not, so that the offsets stay in step with the
		// row indexes.
		if (bSeats)
			category->AddBodyOffset(Offset(row, "BodyXOffset"), Offset(row, "BodyYOffset"));
		// AddAnimName works on the row added last, so it has to follow AddFurnitureAsset.
		if (row.child("AnimName"))
			category->AddAnimName(text("AnimName"));
		if (bPlaced)
			category->AddPosition(text("Position"));
		// The first armchair opens no tab of its own.
		if (!category->ContainsType(sType) && !(bFirst && sName == "Armchairs"))
			category->AddType(sType);
	}
	m_aAssets.push_back(category);
}

void AssetContainer::InitMementoFromXML(const pugi::xml_node& table, const std::string& sName,
										const std::string& sFolder)
{
	if (!table)
		return;
	Ref<AssetCategory> category = New<AssetCategory>(sName, sFolder);
	for (pugi::xml_node row : table.children("Row")) {
		category->AddMementoAsset(Xml::Text(row, "Filename"), Xml::Text(row, "Name"), Xml::Int(row, "Cost"),
								  Xml::Int(row, "CostPremium"), Xml::Int(row, "Level"),
								  Xml::Int(row, "Editor_Index"));
		// The type only feeds the list of tabs here; it is not handed to the row itself.
		if (std::string sType = Xml::Text(row, "Type"); !category->ContainsType(sType))
			category->AddType(sType);
	}
	m_aAssets.push_back(category);
}

static Ref<AssetCategory> ListedCategory(const pugi::xml_node& listed)
{
	Ref<AssetCategory> category =
		New<AssetCategory>(listed.attribute("name").value(), listed.attribute("directory").value());
	// The checksum is read as a double because that holds every 32-bit value exactly, including
	// those above the range of int.
	for (pugi::xml_node file : listed.children("File"))
		category->AddFile(file.attribute("name").value(), ToInt32(file.attribute("crc").as_double()));
	return category;
}

void AssetContainer::InitFromXML(const pugi::xml_node& listing)
{
	for (pugi::xml_node listed : listing.children("Category")) {
		Ref<AssetCategory> category = ListedCategory(listed);
		// Only one level of sub-categories is read. They hang below their parent and not in
		// m_aAssets, so GetCategory does not find them; GetSubCategory does.
		for (pugi::xml_node sub : listed.children("SubCategory"))
			category->AddSubCategory(ListedCategory(sub));
		m_aAssets.push_back(category);
	}
}

void AssetContainer::AddFileList(const pugi::xml_node& table, const std::string& sName)
{
	if (AssetCategory* pCategory = GetCategory(sName); pCategory && table)
		pCategory->InsertFileList(table);
}

// A text that the server has left out reads as it does in a table.
static std::string CellOf(const Value& item, const char* sField)
{
	return Has(item, sField) ? TextOf(item, sField) : "null";
}

// Calls for each item in the lists of that name which the entries hold.
template <class Do> static void ForItems(const Value& entries, const char* sList, Do what)
{
	// Items come in the order of the entries and then of each list, and rows made from them get
	// their indexes in that order.
	for (const Value& entry : ListOf(entries))
		for (const Value& item : ListOf(entry, sList))
			what(item);
}

static const char* kEconomy = "Economy";
static const char* kEra = "2000"; // of everything that no table holds

void AssetContainer::InitFurnitureFromServerDataRW(const std::string& sName, const std::string& sFolder,
												   const Value& entries)
{
	// Anything but an array adds no category, while an empty array adds an empty one.
	if (!entries.is_array())
		return;
	Ref<AssetCategory> category = New<AssetCategory>(sName, sFolder);
	category->InitBodyOffset();
	ForItems(entries, "items", [&](const Value& item) {
		if (TextOf(item, "type") != "furniture")
			return;
		// The price is twice what the piece sells for, doubled before it becomes an integer: 12.5
		// gives 25, not 24. The editor index is the number of rows before this one, so the first
		// piece gets 0.
		category->AddFurnitureAsset(CellOf(item, "filename"), kEra, "", ToInt32(RealOf(item, "sells") * 2), 1,
									0, IntOf(item, "rent"), category->GetNumAssets(), CellOf(item, "name"),
									"", kEconomy, 0, IntOf(item, "xp"));
		// The server writes positions in small letters, and AddPosition knows them as "Floor",
		// "Wall" and "WallFloor". Other texts are passed on unchanged.
		std::string sPosition = TextOf(item, "position");
		category->AddPosition(sPosition == "floor"		 ? "Floor"
							  : sPosition == "wall"		 ? "Wall"
							  : sPosition == "wallfloor" ? "WallFloor"
														 : sPosition);
	});
	m_aAssets.push_back(category);
}

// Costumes are not for sale: they come as rewards.
static void AddServerCostume(AssetCategory* pCategory, const Value& item)
{
	pCategory->AddFurnitureAsset(CellOf(item, "filename"), kEra, "", 0, 0, 0, 0, 99999, CellOf(item, "name"),
								 "");
	// Goes to the row added last, so it has to come straight after the row.
	pCategory->AddCostumeFilelist(FlagOf(item, "has_skirt"));
}

// Takes the lists called "costume" and keeps the items flagged as new. They go behind the rows
// already there, whose indexes stay as they are; a second call with the same entries would add
// them again.
void AssetContainer::InitCharacterFromServerData(const std::string& sName, const Value& entries)
{
	if (AssetCategory* pCategory = GetCategory(sName))
		ForItems(entries, "costume", [&](const Value& item) {
			if (FlagOf(item, "new_costume"))
				AddServerCostume(pCategory, item);
		});
}

// Does the same for the other form of server data, where costumes stand among the "items" and are
// told apart by their type.
void AssetContainer::InitCharacterFromServerDataRW(const std::string& sName, const Value& entries)
{
	if (AssetCategory* pCategory = GetCategory(sName))
		ForItems(entries, "items", [&](const Value& item) {
			if (TextOf(item, "type") == "costume")
				AddServerCostume(pCategory, item);
		});
}

void AssetContainer::CreatePramFurnitureCategory()
{
	// The catalogue owns the category through its Ref. The plain pointer stays good even if
	// m_aAssets grows, since only the Refs move.
	AssetCategory* pCategory =
		m_aAssets.emplace_back(New<AssetCategory>("Buggies", "clothing/baby/BUGGIES/"));
	pCategory->InitBodyOffset();
	for (int n = 0; n < 10; ++n) {
		// Gives BABY_PRAM_00 to BABY_PRAM_09, each used as both file and shop name. The fixed "0"
		// suits one digit only; n = 10 would give BABY_PRAM_010.
		std::string sName = "BABY_PRAM_0" + std::to_string(n);
		pCategory->AddFurnitureAsset(sName, kEra, "", 0, 1, 0, 0, n, sName, "", kEconomy);
		pCategory->AddPosition("Floor");
	}
}

void AssetContainer::CreateBabyFurnitureCategory()
{
	struct Piece
	{
		const char *sFile, *sName, *sPosition;
		int iCost, iCostPremium, iRent, iXPBoost;
	};
	// Four of each type, the cheap ones first.
	static constexpr Piece kaPieces[] = {
		{"COT_01", "Net Cot", "Cot", 500, 0, 50, 0},
		{"COT_02", "Pink crib", "Cot", 600, 0, 55, 0},
		{"BABY_WALL_DRESSER_01", "Nursery Supplies", "WallFloor", 700, 0, 60, 0},
		{"MOBILE_02", "Africa Mobile", "Floor", 800, 0, 65, 0},
		{"COT_03", "Buzzy Crib", "Cot", 1500, 0, 80, 0},
		{"COT_04", "Baa Baa Cot", "Cot", 2000, 0, 80, 0},
		{"BABY_WALL_DRESSER_02", "Pea Pod Drawers", "WallFloor", 15000, 3, 500, 60},
		{"MOBILE_03", "Farm Mobile", "Floor", 15000, 3, 500, 60},
		{"COT_05", "Wooden Crib", "Cot", 3000, 0, 100, 0},
		{"COT_06", "Fancy Crib", "Cot", 5000, 0, 100, 0},
		{"BABY_WALL_DRESSER_03", "Silver Spoon Dresser", "WallFloor", 25000, 5, 700, 120},
		{"MOBILE_04", "Ocean Mobile", "Floor", 25000, 5, 700, 120},
	};
	// Indexed by i / 4 below, so the pieces have to stay in groups of four with one type for each
	// group. A thirteenth piece would need a fourth type, or the index would run past the end.
	static const char* const kaTypes[] = {kEconomy, "Mid-Range", "Exclusive"};

	AssetCategory* pCategory = m_aAssets.emplace_back(New<AssetCategory>("Baby", "furniture/baby/"));
	pCategory->InitBodyOffset();
	for (int i = 0; const Piece& piece : kaPieces) {
		// Row 0 to 3 get "Economy", 4 to 7 "Mid-Range" and 8 to 11 "Exclusive". COT_03 is row 4,
		// and 4 / 4 = 1 makes it "Mid-Range". The row number also serves as the editor index.
		pCategory->AddFurnitureAsset(piece.sFile, kEra, "", piece.iCost, piece.iCostPremium, 0, piece.iRent,
									 i, piece.sName, "", kaTypes[i / 4], 0, piece.iXPBoost);
		pCategory->AddPosition(piece.sPosition);
		++i;
	}
	for (const char* sType : kaTypes)
		pCategory->AddType(sType);
}

void AssetContainer::RecostFurniture()
{
	for (AssetCategory* pCategory : m_aAssets)
		pCategory->RecostFurniture();
}

bool AssetContainer::IsSound() const
{
	// The null test comes first because the other methods use each category without one.
	return std::ranges::all_of(m_aAssets, [](auto& category) { return category && category->IsSound(); });
}
