/*
 * Fills the clothing, furniture and memento catalogues, either from XML tables or from a binary
 * cache, as GameConfig chooses. The caches of clothing and furniture are written straight after
 * the tables are read; what comes from GameConfig or from code is added afterwards, on both paths,
 * and so is not stored in them. The asset manager's zip directory is shared state: each init
 * method sets it before it reads, and ForTables changes it again when a pack is open.
 */
#include "data/tables/catalogues/AssetCatalogues.h"

#include "data/config/GameConfig.h"
#include "data/tables/catalogues/FurnitureCatalogue.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/ZipContainer.h"
#include "engine/utility/Utility.h"
#include "platform/files/Files.h"
#include "platform/serial/Format.h"

// What each catalogue's cache is made of.
static const serial::Format& CatalogueFormat()
{
	// Built on the first call and then reused, so that reading and writing go by the same
	// description.
	static const serial::Format s_Format = serial::Format()
											   .Class<AssetContainer>("asset.AssetContainer")
											   .Class<AssetCategory>("asset.AssetCategory")
											   .Class<Vec2F>("Vec2F", "utility.Vec2F");
	return s_Format;
}

const std::array<std::string, 10> AssetCatalogues::kaPramNames = {
	"Sidewalk Stroller", "Missy Stroller",	 "Princess Pram",  "Streamline Buggy", "English Nanny Pram",
	"It’s a Girl Buggy", "It’s a Boy Buggy", "Off Road Buggy", "Preppy Pram",	   "Rodeo Drive Buggy"};

// Succeeds when the bytes are found, can be decoded and give a catalogue without null
// sub-categories. Otherwise it leaves an empty catalogue rather than a null or half-read one,
// because initCharacterAssets carries on after a failure and the getters use the pointer
// unchecked.
static bool ReadCache(Ref<AssetContainer>& catalogue, const std::string& sName)
{
	std::optional<std::string> sBytes = AssetManager::Instance()->GetBIN(sName);
	if (sBytes && CatalogueFormat().Read(*sBytes, catalogue, sName) && catalogue && catalogue->IsSound())
		return true;
	Trace("AssetCatalogues.ReadCache() : no catalogue " + sName);
	catalogue = New<AssetContainer>();
	return false;
}

static void WriteCache(const Ref<AssetContainer>& catalogue, const std::string& sName)
{
	Utility::WriteFile(CatalogueFormat().Write(catalogue), sName + ".bin");
}

// Calls for each table of a data folder, or of the open pack.
template <class Do> static void ForTables(const std::string& sFolder, Do what)
{
	AssetManager* pAssets = AssetManager::Instance();
	if (ZipContainer* pPack = pAssets->GetTempZip()) {
		pAssets->SetZipDirectory(sFolder);
		// The pack lists files of other folders too, hence the test of the prefix.
		for (int i = 0; i < pPack->GetFileCount(); ++i)
			if (std::string sFile = pPack->GetFilenameAtIndex(i);
				sFile.starts_with(sFolder) && sFile.ends_with(".xml"))
				what(AssetCatalogues::StripExtenstion(sFile));
	} else
		for (const Files::Entry& file : Files::List(pAssets->GetFileLocation(sFolder)))
			if (!file.bFolder && file.sName.ends_with(".xml"))
				what(AssetCatalogues::StripExtenstion(file.sName));
}

static std::string LowerCase(std::string sText)
{
	// Changes just the letters A to Z, so the folder names that are made of it don't depend on the
	// locale.
	for (char& c : sText)
		c = c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : c;
	return sText;
}

std::string AssetCatalogues::StripExtenstion(const std::string& sFile)
{
	// Cuts at the first slash, not the last: "FurnitureData/Sofas.xml" gives "Sofas", but
	// "a/b/c.xml" gives "b/c". A name without a slash or ".xml" keeps that part as it is.
	size_t iSlash = sFile.find('/');
	std::string sName = iSlash == std::string::npos ? sFile : sFile.substr(iSlash + 1);
	return sName.substr(0, sName.find(".xml"));
}

// Even when the cache can't be read, the prices and prams are still added to the empty catalogue,
// and false is returned at the end.
bool AssetCatalogues::initCharacterAssets()
{
	struct Table
	{
		const char *sName, *sFolder;
	};
	static constexpr Table kaTables[] = {
		{"MaleUpper", "clothing/unified/UPPER/"},
		{"MaleLower", "clothing/unified/LOWER/"},
		{"MaleShoes", "clothing/unified/SHOES/"},
		{"MaleHeadWear", "clothing/unified/HEADWEAR/"},
		{"MaleHair", "clothing/male/HAIR/"},
		{"MaleFacialHair", "clothing/unified/FACIALHAIR/"},
		{"MaleEyeWear", "clothing/unified/EYEWEAR/"},
		{"MaleCostumes", "clothing/unified/COSTUME/"},
		{"FemaleUpper", "clothing/unified/UPPER/"},
		{"FemaleLower", "clothing/unified/LOWER/"},
		{"FemaleShoes", "clothing/unified/SHOES/"},
		{"FemaleHeadWear", "clothing/unified/HEADWEAR/"},
		{"FemaleHair", "clothing/female/HAIR/"},
		{"FemaleEyeWear", "clothing/unified/EYEWEAR/"},
		{"FemaleCostumes", "clothing/unified/COSTUME/"},
	};
	static constexpr Table kaFileLists[] = {
		{"Male_Lower_FileList", "MaleLower"},	   {"Male_Upper_FileList", "MaleUpper"},
		{"Male_Costume_FileList", "MaleCostumes"}, {"Female_Lower_FileList", "FemaleLower"},
		{"Female_Upper_FileList", "FemaleUpper"},  {"Female_Costume_FileList", "FemaleCostumes"},
	};

	AssetManager* pAssets = AssetManager::Instance();
	pAssets->SetZipDirectory("Binary/character/");
	bool bRead = true;
	if (GameConfig::CREATE_CHARACTER_BINARY) {
		pAssets->SetZipDirectory("ClothingData/");
		m_pCharacter = New<AssetContainer>();
		for (const Table& table : kaTables)
			m_pCharacter->InitFromXML2(pAssets->GetXML(table.sName), table.sName, table.sFolder);
		// The lists belong to categories that the loop above has just filled, so they come second.
		for (const auto& [sList, sCategory] : kaFileLists)
			m_pCharacter->AddFileList(pAssets->GetXML(sList), sCategory);
		// Written before the costume price and the prams go in. Were it written later, the next
		// start would read prams from the cache and add them a second time.
		WriteCache(m_pCharacter, "character_assets");
	} else
		bRead = ReadCache(m_pCharacter, "character_assets");

	// The category may be missing, as after a failed read, so it is tested before use.
	for (const char* sCostumes : {"MaleCostumes", "FemaleCostumes"})
		if (AssetCategory* pCategory = GetCategory(sCostumes))
			pCategory->SetPremiumPrice(GameConfig::GetJewelPrice("Costumes"));
	Ref<AssetCategory> prams = New<AssetCategory>("Buggies", "clothing/baby/BUGGIES/");
	// The prams are numbered in the order of kaPramNames, and that number is both part of the file
	// name and the editor index: the first is BABY_PRAM_00 with index 0. Each costs 20 jewels and
	// no coins. The fixed "0" before the number suits ten names; an eleventh would become
	// BABY_PRAM_010.
	for (int n = 0; const std::string& sName : kaPramNames) {
		prams->AddFurnitureAsset("BABY_PRAM_0" + std::to_string(n), "2000", "", 0, 20, 0, 0, n, sName, "");
		++n;
	}
	m_pCharacter->m_aAssets.push_back(prams);
	return bRead;
}

// Unlike the clothing, this stops at once when the cache can't be read, and adds nothing to the
// empty catalogue.
bool AssetCatalogues::initFurnitureAssets()
{
	AssetManager* pAssets = AssetManager::Instance();
	pAssets->SetZipDirectory("Binary/furniture/");
	const bool bBuild = GameConfig::CREATE_FURNITURE_BINARY;
	if (bBuild) {
		m_pFurniture = New<AssetContainer>();
		ForTables("FurnitureData/", [&](const std::string& sName) {
			// Collections is a table in the same folder but no category of furniture;
			// FurnitureCatalogue reads it below.
			if (sName != "Collections")
				m_pFurniture->InitFromXML2(pAssets->GetXML(sName), sName,
										   "furniture/" + LowerCase(sName) + "/");
		});
		FurnitureCatalogue::InitCollectionsFromXML(pAssets->GetXML("Collections"));
		// Comes before the rewards and challenges, which GameConfig supplies anew on each start,
		// so that they don't end up in the cache.
		WriteCache(m_pFurniture, "furniture_assets");
	} else if (!ReadCache(m_pFurniture, "furniture_assets"))
		return false;

	m_pFurniture->InitFurnitureFromServerDataRW("Rewards", "furniture/rewards/", GameConfig::DailyRewards);
	m_pFurniture->InitFurnitureFromServerDataRW("Challenge", "furniture/challenge/", GameConfig::Challenges);
	m_pFurniture->CreatePramFurnitureCategory();
	m_pFurniture->CreateBabyFurnitureCategory();
	if (bBuild)
		FurnitureCatalogue::WriteCollectionsToBin();
	else {
		// Done after the reward, challenge, pram and baby categories have been added, and just
		// when the catalogue came from the cache.
		m_pFurniture->RecostFurniture();
		FurnitureCatalogue::LoadCollectionsFromBin();
	}
	FurnitureCatalogue::ReadRows();
	return true;
}

// Building from the tables does not write the cache here; that is left to WriteMementoAssets.
bool AssetCatalogues::initMementoAssets()
{
	AssetManager* pAssets = AssetManager::Instance();
	pAssets->SetZipDirectory("Binary/memento/");
	if (!GameConfig::LOAD_XML)
		return ReadCache(m_pMemento, "memento_assets");
	m_pMemento = New<AssetContainer>();
	ForTables("MementoData/", [&](const std::string& sName) {
		m_pMemento->InitMementoFromXML(pAssets->GetXML(sName), sName, "mementoes/" + LowerCase(sName) + "/");
	});
	return true;
}

void AssetCatalogues::WriteMementoAssets() { WriteCache(m_pMemento, "memento_assets"); }
