/*
 * Tests the asset catalogues from single table cells up to caches read from disk. The first tests
 * fill categories in memory, either from XML made by Table and Read or by adding assets one at a
 * time. The Catalogues fixture writes a small data tree, builds binary caches from it and loads
 * them in three stages; its tests then ask the catalogues, the costume manager and the clothes
 * loader for prices and picture paths. The order in SetUp matters, because each step uses what the
 * ones before it left on disk or in GameConfig.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfig.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "data/tables/catalogues/PrebuiltFiles.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapManager.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "tests/Folders.h"
#include "world/character/Character.h"
#include "world/clothing/ClotheLoader.h"
#include "world/clothing/CostumeManager.h"
#include "world/furniture/FurnitureManager.h"

// A table with one row for each list of cells: {{"Name", "Sofa"}, {"Cost", "5"}}.
using Cells = std::vector<std::pair<std::string, std::string>>;
static std::string Table(const std::vector<Cells>& aRows)
{
	std::string sRows;
	for (const Cells& aCells : aRows) {
		sRows += "<Row>";
		// Names and values go in unescaped, so a cell with an ampersand or an angle bracket would
		// break the XML.
		for (const auto& [sName, sValue] : aCells)
			sRows += "<" + sName + ">" + sValue + "</" + sName + ">";
		sRows += "</Row>";
	}
	return "<Table>" + sRows + "</Table>";
}

// Returns what the catalogue finds under the name, so callers hold the catalogue in a Ref for as
// long as they use the pointer.
static AssetCategory* Read(AssetContainer& catalogue, const std::string& sName,
						   const std::vector<Cells>& aRows)
{
	catalogue.InitFromXML2(Xml::Parse(Table(aRows)), sName, "folder/");
	return catalogue.GetCategory(sName);
}

TEST(AssetCategory, CellsReadAsTheirColumnsSay)
{
	Ref<AssetContainer> catalogue = New<AssetContainer>();
	// The two rows set filled, empty, missing and unreadable cells against each other.
	AssetCategory* pBeds = Read(*catalogue, "Beds",
								{{{"Filename", "BED_1"},
								  {"Era", "2000"},
								  {"Cost", "12.9"},
								  {"Collection", ""},
								  {"OnSale", "1"},
								  {"BodyXOffset", "-3.5"},
								  {"BodyYOffset", ""}},
								 {{"Cost", "dear"}, {"OnSale", "true"}, {"BodyYOffset", "up"}}});
	// A price with a fraction is cut, not rounded: 12.9 gives 12.
	EXPECT_EQ(pBeds->GetCostByIndex(0), 12);
	EXPECT_EQ(pBeds->GetCollectionByIndex(0), "");
	EXPECT_TRUE(pBeds->GetAssetOnSaleByIndex(0));
	EXPECT_EQ(pBeds->GetBodyOffsetByIndex(0).x, -3.5);
	EXPECT_EQ(pBeds->GetBodyOffsetByIndex(0).y, 0);
	EXPECT_EQ(pBeds->GetCostByIndex(1), 0);
	// A missing cell reads as the text null, whereas an empty one stays empty.
	EXPECT_EQ(pBeds->GetCollectionByIndex(1), "null");
	// Just the digit 1 marks a sale; the word true does not.
	EXPECT_FALSE(pBeds->GetAssetOnSaleByIndex(1));
	// An offset that is missing or not a number becomes NaN, while an empty cell gives 0. NaN is
	// unequal even to itself, hence isnan.
	EXPECT_TRUE(std::isnan(pBeds->GetBodyOffsetByIndex(1).x));
	EXPECT_TRUE(std::isnan(pBeds->GetBodyOffsetByIndex(1).y));
	EXPECT_EQ(*pBeds->GetTypes(), AssetCategory::Texts{"null"});
	EXPECT_EQ(pBeds->GetAssetName(7), "") << "no such row";

	// A default node is empty, like the result of a search that found nothing.
	catalogue->InitFromXML2(pugi::xml_node(), "Chairs", "folder/");
	EXPECT_EQ(catalogue->GetCategory("Chairs"), nullptr) << "no table, no category";
}

TEST(AssetCategory, TypesOpenTabsInTheirOrder)
{
	struct Case
	{
		const char* sCategory;
		AssetCategory::Texts aTypes, aTabs;
	};
	// A type opens a tab where it is first met, so B comes before A, and an empty type opens none.
	// Among Armchairs, Exclusive has a tab when it follows Economy but not when it comes first.
	for (const Case& c : {Case{"Sofas", {"B", "A", "B", ""}, {"B", "A"}},
						  Case{"Armchairs", {"Economy", "Economy", "Exclusive"}, {"Economy", "Exclusive"}},
						  Case{"Armchairs", {"Exclusive", "Economy"}, {"Economy"}}})
	{
		// Two cases share the name Armchairs, so each needs a fresh catalogue.
		Ref<AssetContainer> catalogue = New<AssetContainer>();
		std::vector<Cells> aRows;
		for (const std::string& sType : c.aTypes)
			aRows.push_back({{"Type", sType}});
		EXPECT_EQ(*Read(*catalogue, c.sCategory, aRows)->GetTypes(), c.aTabs);
	}
}

TEST(AssetCategory, PlacesAndAnimationsStayWithTheirRows)
{
	Ref<AssetContainer> catalogue = New<AssetContainer>();
	AssetCategory* pGifts = Read(*catalogue, "Gifts",
								 {{{"Position", "Wall"}},
								  {{"Position", "Shelf"}, {"AnimName", "SPIN"}},
								  {{"Position", "WallFloor"}, {"AnimName", ""}},
								  {{"Position", "Cot"}}});
	// Wall is 2, Shelf 0, WallFloor 1 and Cot 3; iRow counts along with the expected places.
	for (int iRow = 0; int iPlace : {2, 0, 1, 3})
		EXPECT_EQ(pGifts->GetPositionByIndex(iRow++), iPlace);
	// Rows without the cell answer nullopt and keep their slot, so SPIN stays with row 1. An empty
	// cell is a value of its own.
	EXPECT_EQ(pGifts->GetAnimByIndex(0), std::nullopt);
	EXPECT_EQ(pGifts->GetAnimByIndex(1), "SPIN");
	EXPECT_EQ(pGifts->GetAnimByIndex(2), "");
	EXPECT_EQ(pGifts->GetAnimByIndex(3), std::nullopt);
}

TEST(AssetCategory, FindsPicturesAndPlaces)
{
	Ref<AssetCategory> hats = New<AssetCategory>("FemaleHeadWear", "hats/"),
					   hair = New<AssetCategory>("Hair", "HAIR/");
	// The number of assets is read before the new one is added, so the names run from HAT_0 to
	// HAT_4.
	for (int iPlace : {0, 1, 1, 99999, 3})
		hats->AddFurnitureAsset("HAT_" + std::to_string(hats->GetNumAssets()), "2000", "", 0, 0, 0, 0, iPlace,
								"Hat " + std::to_string(hats->GetNumAssets()), "");
	EXPECT_EQ(hats->GetAssetByIndex2(4), "hats/2000/HAT_4.png");
	// An index past the end falls back to the first row's picture instead of an empty path.
	EXPECT_EQ(hats->GetAssetByIndex2(7), "hats/2000/HAT_0.png") << "past the end";
	EXPECT_EQ(hats->GetThumbByIndex(1), "hats/2000/thumbs/HAT_1.png");
	EXPECT_EQ(hats->FindAssetThumbByShopName("Hat 1"), "hats/2000/HAT_1.png");
	EXPECT_EQ(hats->FindAssetThumbByName("CAP"), "");
	// Rows 1 and 2 share the avatar index 1, and the first of them is found.
	EXPECT_EQ(hats->FindAssetByAvatarIndex(1), 1);
	EXPECT_EQ(hats->FindAssetByCraftingIndex(0), 3);
	EXPECT_EQ(hats->GetNumAssetsAfterRemoved(), 3);

	for (const char* sName : {"HAIR_1_BLACK", "HAIR_1_RED", "HAIR_2_RED", "HAIR_1_GREY"})
		hair->AddFurnitureAsset(sName, "2000", "", 0, 0, 0, 0, hair->GetNumAssets(), sName, "");
	EXPECT_EQ(hair->GetNumHairAssetsGrouped(), 3);
	// A hair style has a folder of its own with a thumb.png in it, unlike the hats, whose thumbs
	// share one folder.
	EXPECT_EQ(hair->FindAssetThumbByName("HAIR_2_RED"), "HAIR/2000/HAIR_2_RED/thumbs/thumb.png");

	Ref<AssetCategory> globes = New<AssetCategory>("Globes", "mementoes/globes/");
	globes->AddMementoAsset("PARIS", "Paris", 1, 2, 3, 0);
	// Mementoes have no era, so their path has no folder for it.
	EXPECT_EQ(globes->GetAssetByIndex2(0), "mementoes/globes/PARIS.png");
}

// The data tree of a small game: its tables are built into caches, and the caches read, as in the packer and
// at a start.
class Catalogues : public testing::Test
{
protected:
	void SetUp() override
	{
		for (const std::string sGender : {"Male", "Female"}) {
			// Pieces are named after the first letter of the gender and the table: MaleUpper holds
			// MUpper0 to MUpper2. The paths expected in the tests depend on these names.
			for (const char* sTable : {"Upper", "Lower", "Shoes", "HeadWear", "Hair", "EyeWear", "Costumes"})
				Store("ClothingData/" + sGender + sTable, Clothes(sGender[0] + std::string(sTable)));
			for (const char* sList : {"_Upper_", "_Lower_", "_Costume_"}) {
				// substr(1, 5) turns _Upper_ into Upper, but would make Costu of _Costume_, which
				// is therefore handled apart.
				std::string sTable =
					sList == std::string("_Costume_") ? "Costumes" : std::string(sList).substr(1, 5);
				std::string sFiles =
					sTable == "Upper" ? R"(<File name="ARM.png"/><File name="BODY.png" size="9"/>)"
					: sTable == "Lower"
						? R"(<File name="LEG.png"/><File name="SKIRT.png"/>)"
						: R"(<File name="BODY.png"/><File name="LEG.png"/><File name="HAT.png"/>)";
				// File lists name the piece numbered 1 alone, such as FUpper1, so tests about body
				// parts have to ask for that piece.
				Store("ClothingData/" + sGender + sList + "FileList", "<a><Costume era=\"2000\" name=\"" +
																		  (sGender[0] + sTable) + "1\">" +
																		  sFiles + "</Costume></a>");
			}
		}
		// Facial hair is stored for men alone; a test below expects no category for women.
		Store("ClothingData/MaleFacialHair", Clothes("BEARD"));
		Store(
			"FurnitureData/Beds",
			Table({{{"Filename", "BED"}, {"Era", "2000"}, {"CostPremium", "2"}, {"Collection", "Safari"}}}));
		Store("FurnitureData/Collections",
			  Table({{{"Name", "Safari"}, {"Background", "BACK.jpg"}, {"TextColour", "16711680"}}}));
		Store("MementoData/Globes", Table({{{"Filename", "PARIS"}}}));

		// Builds the caches from the XML stored above, so it has to follow the last Store and
		// precede the first Stage.
		for (const auto& [sName, sBytes] : BuildPrebuiltFiles(Files::Storage("Data")))
			Files::WriteNow(Files::Storage("Data/" + sName), sBytes);
		// Called before the static values are set, so that whatever creating the instance does
		// comes first and cannot undo them.
		GameConfig::Instance();
		GameConfig::JewelPrices = {{"Costumes", 30}};
		GameConfig::DailyRewards = Value::parse(R"([{"day": 1}, {"items": [
			{"type": "furniture", "filename": "LAMP", "name": "Lamp", "position": "wallfloor", "sells": 40},
			{"type": "costume", "filename": "CAPE"}, {"type": "furniture", "position": "Cot"}]}])");
		m_pAssets = AssetManager::Instance();
		m_pCatalogues = AssetCatalogues::Instance();
		EXPECT_TRUE(Stage("character", &AssetCatalogues::initCharacterAssets));
		EXPECT_TRUE(Stage("furniture", &AssetCatalogues::initFurnitureAssets));
		EXPECT_TRUE(Stage("memento", &AssetCatalogues::initMementoAssets));
	}
	// These values are static and would otherwise reach the next test.
	void TearDown() override
	{
		GameConfig::JewelPrices = nullptr;
		GameConfig::DailyRewards = Value::array();
	}

	static void Store(const std::string& sName, const std::string& sText)
	{
		Files::WriteNow(Files::Storage("Data/" + sName + ".xml"), sText);
	}
	// Three pieces, dearer by ten each.
	static std::string Clothes(const std::string& sName)
	{
		std::vector<Cells> aRows;
		for (int i = 0; i < 3; ++i)
			aRows.push_back(
				{{"Filename", sName + std::to_string(i)}, {"Era", "2000"}, {"Cost", std::to_string(i * 10)}});
		return Table(aRows);
	}
	// One stage of the loading screen.
	bool Stage(const std::string& sKind, bool (AssetCatalogues::*pRead)())
	{
		// The callback sets this local by reference, so the function must not return before the
		// wait below has seen it set.
		bool bLoaded = false;
		Ref<AssetLoader> loader = New<AssetLoader>(
			"GameAssetLoader", [&] { bLoaded = true; }, "");
		m_pAssets->LoadBinFilesFromDirectory(sKind, loader);
		loader->Start();
		Folders::WaitUntil([&] { return bLoaded; });
		// Points the manager at the loader by the name given to it above. The reader runs while
		// that loader still exists, which is why its result is kept until after Destroy.
		m_pAssets->SetLoaderName("GameAssetLoader");
		bool bRead = (m_pCatalogues->*pRead)();
		loader->Destroy();
		return bRead;
	}

	// Constructed with the fixture, and so in place before SetUp writes its first file.
	Folders m_Folders;
	// Both pointers refer to singletons and are not owned here.
	AssetManager* m_pAssets = nullptr;
	AssetCatalogues* m_pCatalogues = nullptr;
};

TEST_F(Catalogues, AreReadFromTheirCachesAndCompleted)
{
	// The costume tables give no jewel price, so the 30 comes from GameConfig.
	for (const char* sCostumes : {"MaleCostumes", "FemaleCostumes"})
		EXPECT_EQ(m_pCatalogues->GetCategory(sCostumes)->GetCostPremiumByIndex(2), 30);
	// SetUp stores no table for Buggies, nor for Baby below, so the catalogues have to add these
	// rows themselves.
	AssetCategory* pPrams = m_pCatalogues->GetCategory("Buggies");
	EXPECT_EQ(pPrams->GetAssetShopName(5), "It’s a Girl Buggy");
	EXPECT_EQ(pPrams->GetAssetByIndex2(5), "clothing/baby/BUGGIES/2000/BABY_PRAM_05.png");
	EXPECT_EQ(pPrams->GetCostPremiumByIndex(5), 20);
	EXPECT_EQ(m_pCatalogues->GetCategory("FemaleFacialHair"), nullptr);

	AssetCategory *pBeds = m_pCatalogues->GetFurnitureCategory("Beds"),
				  *pBaby = m_pCatalogues->GetFurnitureCategory("Baby"),
				  *pRewards = m_pCatalogues->GetFurnitureCategory("Rewards");
	EXPECT_EQ(pBeds->GetAssetByIndex2(0), "furniture/beds/2000/BED.png");
	// The bed's row has no coin price, just two jewels, yet it answers with one in coins.
	EXPECT_EQ(pBeds->GetCostByIndex(0), 10000);
	// Of the three rewards the costume is left out, while the cot counts although it has no
	// filename.
	EXPECT_EQ(pRewards->GetNumAssets(), 2) << "furniture alone";
	EXPECT_EQ(pRewards->GetCostByIndex(0), 5000);
	// Rewards write wallfloor in small letters and still get the number that WallFloor has in a
	// table.
	EXPECT_EQ(pRewards->GetPositionByIndex(0), 1);
	EXPECT_EQ(pRewards->GetPositionByIndex(1), 3);
	EXPECT_EQ(pBaby->GetCostByIndex(7), 15000);
	EXPECT_EQ(pBaby->GetCostByIndex(11), 25000);
	// Collections lies among the furniture tables but describes sets, so it must not turn up as a
	// category.
	EXPECT_EQ(m_pCatalogues->GetFurnitureCategory("Collections"), nullptr);
	EXPECT_EQ(m_pCatalogues->GetFurnitureCategory("Challenge"), nullptr) << "the server has sent none";
	EXPECT_EQ(m_pCatalogues->GetMementoCategory("Globes")->GetAssetByIndex2(0), "mementoes/globes/PARIS.png");

	FurnitureCollection* pSafari = FurnitureManager::Instance()->GetCollection("Safari");
	EXPECT_EQ(pSafari->backgroundFilename, "room/collections/Safari/BACK.jpg");
	// The table holds the colour as a decimal number: 16711680 is 0xFF0000.
	EXPECT_EQ(pSafari->textColour, 0xFF0000);
	// The collection lists the categories that hold its pieces; Beds is there because the bed's
	// row names Safari.
	EXPECT_EQ(pSafari->collectionFurnitureNameList, AssetCategory::Texts{"Beds"});

	// A damaged cache must make the stage report failure, and the categories loaded in SetUp must
	// be gone rather than linger.
	Files::WriteNow(Files::Storage("Data/Binary/character/character_assets.bin"), "cut");
	EXPECT_FALSE(Stage("character", &AssetCatalogues::initCharacterAssets));
	EXPECT_EQ(m_pCatalogues->GetCategory("MaleUpper"), nullptr);
}

TEST_F(Catalogues, CostumeNumbersGivePictures)
{
	CostumeManager* pCostumes = CostumeManager::Instance();
	const std::string sUnified = "clothing/unified/";
	// For these accessories 0 means none and n stands for row n - 1, so glasses 1 are MEyeWear0.
	// The second argument picks men with 0 and women with 1.
	EXPECT_EQ(pCostumes->GetGlassesAsset(0, 0), "");
	EXPECT_EQ(pCostumes->GetGlassesAsset(1, 0), sUnified + "EYEWEAR/2000/MEyeWear0.png");
	EXPECT_EQ(pCostumes->GetHeadWearAsset(0, 1), "");
	EXPECT_EQ(pCostumes->GetHeadWearAsset(2, 1), sUnified + "HEADWEAR/2000/FHeadWear1.png");
	// With false the number is the row itself, so 2 gives FHeadWear2.
	EXPECT_EQ(pCostumes->GetHeadWearAsset(2, 1, false), sUnified + "HEADWEAR/2000/FHeadWear2.png");
	// Gender 1 has no table of beards and still gets the men's picture.
	EXPECT_EQ(pCostumes->GetFacialHairAsset(2, 1), sUnified + "FACIALHAIR/2000/BEARD1.png");
	// Costs go by row, ten more for each: row 2 costs 20. A thigh is priced from the lower wear,
	// and the bare head costs nothing.
	EXPECT_EQ(pCostumes->GetCostOfAsset(1, CostumeManager::kiFullCostume, 2), 20);
	EXPECT_EQ(pCostumes->GetCostOfAsset(0, Character::kiBoneRightThigh, 1), 10);
	EXPECT_EQ(pCostumes->GetCostOfAsset(0, Character::kiBoneHead, 1), 0);
	// Head wear offers one number more than its three pieces because 0 stands for none. Upper wear
	// has no such choice.
	EXPECT_EQ(pCostumes->GetAvailableHeadWearCostumes(0), (std::vector<int>{0, 1, 2, 3}));
	EXPECT_EQ(pCostumes->GetAvailableUpperCostumes(1), (std::vector<int>{0, 1, 2}));

	// The filler text shows afterwards which bones PreloadCostume has left alone.
	CostumeManager::Names aNames(Character::kiNumBones, "as before");
	pCostumes->PreloadCostume(1, 1, 1, 2, 0, 0, -1, 0, 0, aNames);
	EXPECT_EQ(aNames[Character::kiBoneHair], "as before");
	EXPECT_EQ(aNames[Character::kiBoneLeftArm], sUnified + "UPPER/2000/FUpper1/ARM.png");
	// One ARM.png in the file list serves both arms.
	EXPECT_EQ(aNames[Character::kiBoneRightArm], aNames[Character::kiBoneLeftArm]);
	EXPECT_EQ(aNames[Character::kiBoneWaist], sUnified + "LOWER/2000/FLower1/SKIRT.png");
	EXPECT_EQ(aNames[Character::kiBoneRightFoot], sUnified + "SHOES/2000/FShoes2.png");
	EXPECT_EQ(aNames[Character::kiBoneLeftShoulder], "as before") << "the shirt has none";

	// Works on the same names, so what the first call wrote is replaced. HAT and LEG come from the
	// costume's file list, while the feet keep the shoes chosen separately.
	pCostumes->PreloadCostume(0, 0, 0, 1, 0, 1, 0, 0, 2, aNames);
	EXPECT_EQ(aNames[Character::kiBoneHeadWear], sUnified + "COSTUME/2000/MCostumes1/HAT.png");
	EXPECT_EQ(aNames[Character::kiBoneLeftLeg], sUnified + "COSTUME/2000/MCostumes1/LEG.png");
	EXPECT_EQ(aNames[Character::kiBoneLeftFoot], sUnified + "SHOES/2000/MShoes1.png")
		<< "the costume has no shoes";
}

TEST_F(Catalogues, ClothesAreLoadedOncePerPerson)
{
	Files::WriteNow(Files::Storage("Data/bitmaps/clothing/SHIRT.png"), EncodePNG(*New<Pixels>(4, 4)));
	int iCalls = 0;
	// GetFile answers true if the picture is already there, and then there is no callback to wait
	// for. Otherwise the wait keeps iCalls alive until the callback has counted.
	auto load = [&](const char* sPath, const char* sPerson) {
		// Each call makes a new loader, so a picture found the second time must have been kept
		// outside it, in BitmapManager.
		int iBefore = iCalls;
		bool bThere = New<ClotheLoader>()->GetFile(sPath, sPerson, [&] { ++iCalls; });
		if (!bThere)
			Folders::WaitUntil([&] { return iCalls > iBefore; });
		return bThere;
	};
	EXPECT_FALSE(load("clothing/SHIRT.png", "clothing_id_1_"));
	EXPECT_TRUE(BitmapManager::Instance()->ContainsBitmap("clothing_id_1_clothing/SHIRT.png"));
	EXPECT_TRUE(load("clothing/SHIRT.png", "clothing_id_1_"));
	// The person's prefix is part of the bitmap's name, so the same shirt is loaded anew for
	// someone else.
	EXPECT_FALSE(load("clothing/SHIRT.png", "clothing_id_2_"));
	// A missing file also ends in a callback; without it the wait would not be met.
	EXPECT_FALSE(load("clothing/HOLE.png", "clothing_id_1_"));
	EXPECT_TRUE(TraceLog::Contains("ERROR LOADING clothing/HOLE.png"));
	// Two loads of the shirt and the failed one make three; the repeated request has called
	// nothing.
	EXPECT_EQ(iCalls, 3);
}
