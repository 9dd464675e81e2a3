/*
 * Holds the names that the game looks up against the packs built from the content: sheets,
 * clothes, furniture, mementoes, sounds and tables. The tests load a prebuilt batch or the data
 * pack, initialise the catalogue that depends on it, and then walk through its rows asking for
 * each picture. A failed lookup is reported with its name and the walk goes on, so that one run
 * lists what is lacking.
 */
#include "data/tables/catalogues/AssetCatalogues.h"
#include "data/tables/catalogues/FurnitureCatalogue.h"
#include "engine/asset/EmbeddedAssetManager.h"
#include "engine/asset/ZipManager.h"
#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "tests/StageWithAssets.h"
#include "world/character/Character.h"
#include "world/clothing/CostumeManager.h"

// What the code asks for by name, against what the packer has made of content/.
class StarterPacks : public StageWithAssets
{
protected:
	void ExpectPicture(const std::string& sPath)
	{
		EXPECT_TRUE(Files::Exists(m_pAssets->GetFileLocation("bitmaps/" + sPath))) << sPath;
	}
};

TEST_F(StarterPacks, SheetsHoldTheImagesOfWidgetsAndEffects)
{
	// Each sheet is paired with its image names in one string. They are split at white space, so a
	// name with a space in it cannot be listed here.
	const std::pair<const char*, const char*> aSheets[] = {
		{"hud",
		 "ORANGE_BUTTON GREEN_BUTTON RED_BUTTON BLUE_BUTTON GREY_BUTTON LOGIN_BUTTON HEADER CloseButton "
		 "Coin60Percent jewel60Percent dialogBackgroundGrid9 brownFrame_grid9 lightBrownFrame_Grid9 "
		 "frame_grid9 rubbish/apple_1 rubbish/ban_skin_1 rubbish/paper_1 rubbish/paper_2 rubbish/dirt_1 "
		 "rubbish/dirt_2 rubbish/dirt_3 rubbish/web_1"},
		{"ghost", "BUBBLE Ghost_Bubble_2 Ghost_Bubble_Room_2"},
		{"particles", "heart Z star SMOKE_0 SMOKE_1 SMOKE_2 SMOKE_3 NOTE_2 NOTE_3"},
		{"party", "B B1 O O1 O2 P1 R1 G1 BALLOON_BIT_1 BALLOON_BIT_2 BALLOON_BIT_3"},
		{"petroom", "FOOD_BIT"},
		{"caves", "R2 R3 R4 R5 R6 R7 R8"}};
	for (auto [sSheet, sImages] : aSheets) {
		std::istringstream images(sImages);
		for (std::string sImage; images >> sImage;)
			EXPECT_GT(m_pSheets->GetSpriteWidth(sSheet, sImage), 0) << sSheet << " " << sImage;
	}
	m_pSheets->LoadBaseSpriteSheets(m_Count);
	Settle();
	// The log is searched only after Settle, when the loading started above has had its chance to
	// complain.
	EXPECT_FALSE(TraceLog::Contains("no sheet") || TraceLog::Contains("no picture"));
}

TEST_F(StarterPacks, TheInstallHoldsWhatIsNeededBeforeThem)
{
	EXPECT_FALSE(TraceLog::Contains("the install lacks"));
	Xml tips = EmbeddedAssetManager::Instance()->GetTipsXML();
	auto rows = tips.root().children("Row");
	// The number is exact: whoever adds or removes a tip has to change it here too.
	EXPECT_EQ(std::distance(rows.begin(), rows.end()), 17);
	for (const char* sPicture : {"particles/star.png", "mobileLogin/FB_LOGIN_BUTTON.png"})
		ExpectPicture(sPicture);
}

TEST_F(StarterPacks, EverythingToWearHasItsPictures)
{
	// The batch has to be loaded before the catalogue is initialised from it. Nothing reads the
	// variable again, but it keeps its reference until the test ends.
	Ref<AssetLoader> batch = LoadPrebuilt("character");
	ASSERT_TRUE(AssetCatalogues::Instance()->initCharacterAssets());
	for (int iGender : {0, 1})
		for (int iSlot = 0; const char* sSlot : {"Upper", "Lower", "Shoes", "EyeWear", "HeadWear", "Hair",
												 "FacialHair", "Costumes"})
		{
			// Women have tables of their own except for facial hair, so gender 1 gives FemaleUpper
			// but MaleFacialHair. The comparison is with a std::string because two plain literals
			// would compare by address.
			std::string sTable =
				(iGender && sSlot != std::string("FacialHair") ? "Female" : "Male") + std::string(sSlot);
			int iRows = AssetCatalogues::Instance()->GetNumAssetsByCategory(sTable);
			EXPECT_GT(iRows, 0) << sTable;
			// One more than there are rows: some slots count from 1.
			for (int n = 0; n < iRows + (iSlot > 2 && iSlot != 5); ++n) {
				// One slot is varied while the other seven stay at 0. With 12 rows, Upper tries 0
				// to 11 and EyeWear 0 to 12. The order of the slot names above must be that of the
				// arguments of PreloadCostume.
				int a[8] = {};
				a[iSlot] = n;
				CostumeManager::Names aWorn(Character::kiNumBones);
				CostumeManager::Instance()->PreloadCostume(iGender, a[0], a[1], a[2], a[3], a[4], a[5], a[6],
														   a[7], aWorn);
				// Whatever the slot, the body must end up with a picture; other bones may stay
				// bare.
				EXPECT_NE(aWorn[Character::kiBoneBody], "") << sTable << " " << n;
				for (const std::string& sPath : aWorn)
					if (!sPath.empty())
						ExpectPicture(sPath);
			}
			// Counted at the end of the body, so a continue added above would leave the number
			// behind the name.
			++iSlot;
		}
	for (int n = 0; n < 10; ++n)
		ExpectPicture(CostumeManager::Instance()->GetPram(n));
}

TEST_F(StarterPacks, AllFurnitureAndMementoesHaveTheirPictures)
{
	Ref<AssetLoader> batch = LoadPrebuilt("furniture");
	ASSERT_TRUE(AssetCatalogues::Instance()->initFurnitureAssets());
	for (const char* sName : {"Beds", "Sofas", "Chairs", "Armchairs", "CraftingItems", "Gifts"})
		EXPECT_TRUE(AssetCatalogues::Instance()->GetFurnitureCategory(sName)) << sName;
	for (AssetCategory* pCategory : AssetCatalogues::Instance()->GetFurnitureCategoryList())
		for (int i = 0; i < pCategory->GetNumAssets(); ++i) {
			// Each piece needs two pictures, the one for the room and the thumbnail.
			ExpectPicture(pCategory->GetAssetByIndex2(i));
			ExpectPicture(pCategory->GetThumbByIndex(i));
		}
	batch = LoadPrebuilt("memento");
	ASSERT_TRUE(AssetCatalogues::Instance()->initMementoAssets());
	// Without this an empty list would pass, as the loop below would have nothing to check.
	EXPECT_FALSE(AssetCatalogues::Instance()->GetMementoCategoryList().empty());
	for (AssetCategory* pCategory : AssetCatalogues::Instance()->GetMementoCategoryList())
		for (int i = 0; i < pCategory->GetNumAssets(); ++i)
			ExpectPicture(pCategory->GetAssetByIndex2(i));
}

// Whoever copies a row and forgets to change these has a piece that nobody can buy.
TEST_F(StarterPacks, FurnitureOnSaleHasItsPlaceInTheShop)
{
	Ref<AssetLoader> batch = LoadPrebuilt("furniture");
	ASSERT_TRUE(AssetCatalogues::Instance()->initFurnitureAssets());
	// A category of the shop that has no table is passed over.
	for (const std::string& sCategory : FurnitureCatalogue::GetFurnitureCategoryListForShop())
		if (AssetCategory* pCategory = AssetCatalogues::Instance()->GetFurnitureCategory(sCategory)) {
			// Made anew for each category, so the same place may be used in two of them.
			std::map<int, std::string> aPlaces;
			for (int i = 0; i < pCategory->GetNumAssets(); ++i) {
				const int iPlace = pCategory->GetEditorIndex(i);
				if (iPlace < 0)
					continue; // a present
				const std::string sName = pCategory->GetAssetShopName(i);
				SCOPED_TRACE("content/tables/FurnitureData/" + sCategory + ".xml, " + sName);
				// Places count from 0: a table of 20 rows allows 0 to 19, presents included in the
				// 20.
				EXPECT_LT(iPlace, pCategory->GetNumAssets()) << "its Editor_Index is beyond the table";
				// When the place is taken, emplace changes nothing and returns the earlier entry,
				// which supplies the name for the message.
				const auto [taken, bFree] = aPlaces.emplace(iPlace, sName);
				EXPECT_TRUE(bFree) << "its Editor_Index " << iPlace << " is that of " << taken->second;
				const std::string sRange = pCategory->GetAssetTypeByIndex(i);
				EXPECT_TRUE(sRange == "Economy" || sRange == "Mid-Range" || sRange == "Exclusive")
					<< "the shop has no price range " << sRange;
			}
		}
}

TEST_F(StarterPacks, EverySoundCanBePlayed)
{
	SoundManager::load();
	// Starts from the installed files, so a new sound that the manager does not know fails here by
	// its name.
	for (const auto& entry : std::filesystem::directory_iterator(Files::Storage("Data/sounds")))
		EXPECT_TRUE(SoundManager::PlaySound(entry.path().filename()))
			<< "SoundManager.cpp doesn't list " << entry.path().filename();
}

TEST_F(StarterPacks, TheDataPackAloneGivesSkeletonsCataloguesAndTables)
{
	// The callback is set before loading starts, so that it is in place whenever the pack is
	// complete. It hands the pack on to the asset manager, whose own answer is what m_Count
	// counts.
	ZipManager::Instance()->SetCompleteCallback([this] { m_pAssets->SetTempZip(m_Count); });
	m_pAssets->LoadZipGameAssets();
	Settle();
	ASSERT_EQ(m_iCalls, 1);
	EXPECT_TRUE(SkeletalAnimationManager::Instance()->loadedAnims());
	EXPECT_TRUE(AssetCatalogues::Instance()->initCharacterAssets());
	EXPECT_TRUE(AssetCatalogues::Instance()->initFurnitureAssets());
	EXPECT_TRUE(AssetCatalogues::Instance()->initMementoAssets());
	// Tables are looked up below this folder, so it has to be set before GetXML is called.
	m_pAssets->SetZipDirectory("XMLData/");
	EXPECT_TRUE(m_pAssets->GetXML("GardenStats"));
}
