/*
 * Checks the tables the game has loaded and the code that answers questions about them. Most tests
 * use the Tables fixture, which is RunningGame, and walk the loaded rows in nested loops, so that
 * a bad edit fails with the name of the row. Where a rule spans several tables, a map by inventory
 * id is filled in a first pass and looked up in a second. The tests on TableRows parse small
 * tables written in place, under fixed jewel prices, and the two plain TEST cases use no fixture.
 */
#include <map>
#include <set>

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "data/tables/GoodsKinds.h"
#include "data/tables/RecipeManager.h"
#include "platform/base/Value.h"
#include "platform/files/Xml.h"
#include "tests/RunningGame.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"

namespace {
using Tables = RunningGame;
using Item = InventoryItem;

GameStats& Stats() { return *GameStats::Instance(); }

// XML allows one root element, so rows that stand side by side need the wrapper to form a
// document.
Xml Rows(const std::string& sRows) { return Xml::Parse("<Table>" + sRows + "</Table>"); }

TEST(Levels, EachNeedsMoreThanTheLast)
{
	// Just the first pair is spelled out: it gives the list its element type, and the braces after
	// it convert to that. A level below zero answers like level 0, and the largest level gives the
	// largest int instead of running over.
	for (const auto& [iLevel, iXP] : {std::pair{-1, 35},
									  {0, 35},
									  {12, 5500},
									  {13, 7500},
									  {60, 101500},
									  {61, 110000},
									  {INT32_MAX, INT32_MAX}})
		EXPECT_EQ(GameStats::GetNextLevelXP(iLevel), iXP) << iLevel;
}

// What goes wrong when somebody edits a table.
TEST_F(Tables, EveryNameAndPictureThatTheyMentionExists)
{
	// An unknown name passed to GetItemIndex leaves the second phrase in the log, as the Shampoo
	// lookup further down shows. The log is therefore searched before this test looks up anything
	// itself.
	EXPECT_FALSE(TraceLog::Contains("is missing or broken"));
	EXPECT_FALSE(TraceLog::Contains("item name doesn't exist"));

	// Paths are gathered first, relative to Data/bitmaps, and tested together at the end. The
	// tables differ in what they store: some give a file name with its extension, others a bare
	// folder or path to which the loop adds the rest.
	std::vector<std::string> aPictures;
	for (ConsumableCategory& category : Stats().GetAllConsumableCategories()) {
		EXPECT_FALSE(category.GetSettings().empty()) << category.GetName();
		for (const ConsumableSettings& row : category.GetSettings())
			aPictures.push_back(row.m_ImagePath + row.m_ImageString);
	}
	// Rows of these five categories are checked twice: the same m_ImageString must also exist
	// under objects/food/, besides the path the row gives itself.
	for (const char* sServed : {"Oven", "Kitchen", "Utility", "LivingRoom", "Bath"})
		for (const ConsumableSettings& row : *Stats().GetConsumableCategory(sServed))
			aPictures.push_back("objects/food/" + row.m_ImageString);
	// A background needs two files of one name, the full picture and its thumb.
	for (const RoomUpgradeStats& row : Stats().m_RoomUpgradeStats)
		for (const char* sFolder : {"room/backgrounds/", "room/backgrounds/thumbs/"})
			aPictures.push_back(sFolder + row.filename);
	for (const SharedQuestItem& row : Stats().m_QuestItemStats)
		aPictures.push_back("hud/QuestBox/QuestIcons/" + row.imageString);
	for (const PetStats& row : Stats().m_PetStats)
		aPictures.push_back("pet/" + row.folder + "/thumbs/thumb.png");
	for (const auto* pRows :
		 {&Stats().m_GardenStats, &Stats().m_CaveServiceStats, &Stats().m_HouseSitterServiceStats})
		for (const ServiceStats& row : *pRows)
			aPictures.push_back("hud/shop/" + row.thumbPath() + ".png");
	for (const std::string& sPicture : aPictures)
		EXPECT_TRUE(std::filesystem::exists(m_sStorage + "/Data/bitmaps/" + sPicture)) << sPicture;

	// A jewel price is required of six service tables, including the three whose pictures are not
	// looked at above.
	for (const auto* pRows :
		 {&Stats().m_GardenStats, &Stats().m_CaveServiceStats, &Stats().m_HouseSitterServiceStats,
		  &Stats().m_CleaningServiceStats, &Stats().m_XPCollectorStats, &Stats().m_RentCollectorStats})
		for (const ServiceStats& row : *pRows)
			EXPECT_GT(row.costPremium(), 0) << row.name();
}

TEST_F(Tables, WhatIsOnOfferCanBeMade)
{
	// Rows in these categories may ask for upgrade level 1 or 2. Elsewhere the limit is 0, so a
	// row with level 1 could never be unlocked.
	const std::set<std::string> aUpgradable = {"Oven", "Kitchen", "Utility", "LivingRoom", "Bath"};
	// An ingredient may belong to a category that comes after the dish, so the levels are complete
	// before the first recipe is examined. emplace keeps the first entry if two rows share an
	// inventory id.
	std::map<int32_t, int32_t> aLevelOfItem;
	for (ConsumableCategory& category : Stats().GetAllConsumableCategories())
		for (const ConsumableSettings& row : category.GetSettings())
			aLevelOfItem.emplace(row.m_iInventoryIndex, row.m_iLevelUnlocked);
	for (ConsumableCategory& category : Stats().GetAllConsumableCategories())
		for (const ConsumableSettings& row : category.GetSettings()) {
			EXPECT_LE(row.m_iUpgradeLevel, aUpgradable.contains(category.GetName()) ? 2 : 0)
				<< row.m_NameString << " waits for an upgrade that never comes";
			// Goods without a recipe give nullptr, which ends the loop below at once. An
			// ingredient that no category lists makes at() throw, and that fails the test too.
			Recipe* pRecipe = Recipes().GetRecipeFromType(category.GetName(), row.m_iType);
			for (int i = 0; pRecipe && i < pRecipe->GetNumIngredients(); ++i)
				EXPECT_LE(aLevelOfItem.at(pRecipe->GetIngredient(i)->m_iIngredientIndex),
						  row.m_iLevelUnlocked)
					<< row.m_NameString << " comes before " << pRecipe->GetIngredient(i)->m_IngredientName;
		}
}

TEST_F(Tables, NothingSellsForLessThanWhatItIsMadeOf)
{
	std::map<int32_t, int32_t> aWorth;
	for (ConsumableCategory& category : Stats().GetAllConsumableCategories())
		for (const ConsumableSettings& row : category.GetSettings())
			aWorth.emplace(row.m_iInventoryIndex, row.m_iSellValue);
	// Counts the dishes compared, so that the test cannot pass merely because the lookups found no
	// recipes.
	int iRecipes = 0;
	for (ConsumableCategory& category : Stats().GetAllConsumableCategories())
		for (const ConsumableSettings& row : category.GetSettings())
			if (Recipe* pRecipe = Recipes().GetRecipeFromType(category.GetName(), row.m_iType)) {
				// Sums what the player gives up for one dish. With a cooking cost of 50 and three
				// home-grown parts worth 20 each, iSpent is 50 + 3 * 20 = 110, and the dish must
				// sell for at least 111.
				int32_t iSpent = pRecipe->GetCookingCost();
				for (int i = 0; i < pRecipe->GetNumIngredients(); ++i) {
					const RecipeIngredient& part = *pRecipe->GetIngredient(i);
					// Bought parts add nothing here because the cooking cost already contains
					// them; the vegetable pie further down shows this.
					iSpent += part.m_bMustPurchase
								  ? 0
								  : part.m_iNumIngredients * aWorth.at(part.m_iIngredientIndex);
				}
				EXPECT_GT(row.m_iSellValue, iSpent) << row.m_NameString;
				++iRecipes;
			}
	EXPECT_GT(iRecipes, 100);
}

TEST_F(Tables, GoodsHaveTheNumbersUnderWhichTheyAreSaved)
{
	Inventory& inventory = *Inventory::Instance();
	const struct
	{
		const char* sName;
		// iKind is the expected answer of GetItemType for iID, with -1 for an item that has no
		// kind.
		int32_t iID, iKind;
	} aGoods[] = {
		{"CARROT", Item::kiItemCarrot, Item::kiItemTypeCrop},
		{"Marigold", 21, Item::kiItemTypeCrop},
		{"Plum", Item::kiItemPlum, Item::kiItemTypeTreeCrop},
		{"Fish", Item::kiItemIngredientFish, -1},
		{"Cake Mix", Item::kiMaxIngredients, -1},
		{"Cannelloni", Item::kiItemMealCannelloni, Item::kiItemTypeMeal},
		{"Corn Starch", Item::kiItemCornStarch, -1},
		{"Polishing Wax", Item::kiItemPolishingWax, -1},
		{"Oak", Item::kiWoodOak, -1},
		{"Gold", Item::kiMetalGold, -1},
		{"Artist", 7603, Item::kiItemTypeSewing},
		{"Birdhouse", 4601, Item::kiItemTypeCrafting},
		{"Rat", Item::kiCritterRat, -1},
	};
	for (const auto& [sName, iID, iKind] : aGoods) {
		EXPECT_EQ(inventory.GetItemIndex(sName), iID) << sName;
		EXPECT_EQ(inventory.GetItemType(iID), iKind) << sName;
	}
	// The last row's id must lead back to the same entry, compared by address. One row too many
	// would take an id outside the kept range and find another entry or none. iLast is read before
	// iItems is tested, so even an entry without kept ids needs a category with at least one row.
	for (const GoodsKind& goods : kaGoodsKinds)
		if (const int32_t iLast = Stats().GetConsumableCategory(goods.pCategory)->back().m_iInventoryIndex;
			goods.iItems > 0)
		{
			EXPECT_EQ(GoodsKind::Of(iLast), &goods)
				<< goods.pTable << " has more rows than inventory ids are kept for it";
		}
	EXPECT_EQ(inventory.GetItemType(23), -1);
	EXPECT_EQ(inventory.GetItemImageIcon("carrot"), "garden/shop/SEEDS_CARROT.png");
	EXPECT_EQ(inventory.GetItemImageName("carrot"), "");
	// An unknown name answers 0 and is reported in the log, which the next line relies on.
	EXPECT_EQ(inventory.GetItemIndex("Shampoo"), 0);
	EXPECT_TRUE(TraceLog::Contains("item name doesn't exist! - Shampoo"));

	EXPECT_EQ(inventory.GetSharedQuestItem(Item::kiItemCoffee), inventory.GetSharedQuestItemByName("Coffee"));
	EXPECT_EQ(inventory.GetRequestItemName(0), "Plug Head");
	// The number of rows is the first index past the end.
	EXPECT_EQ(inventory.GetRequestItemName(std::ssize(GameStats::Instance()->m_QuestItemStats)), "ERROR");
	// This number is not the inventory id: Artist is 2003 here but 7603 in the list above.
	EXPECT_EQ(inventory.GetCraftItemName(2003), "Artist");
	EXPECT_EQ(inventory.GetCraftItemName(-1), "ERROR");
}

TEST_F(Tables, ARecipeKnowsWhatIsGrownAndWhatIsBought)
{
	RecipeManager& recipes = Recipes();
	// The second argument is the type within the category, not an inventory id. A type out of
	// range and a category without recipes both give nullptr.
	EXPECT_EQ(recipes.GetRecipeFromType("Oven", 2)->GetRecipeIndex(), 4202);
	EXPECT_EQ(recipes.GetRecipeFromType("Crafting", 0)->GetRecipeIndex(), 5000);
	EXPECT_EQ(recipes.GetRecipeFromType("Press", 200), nullptr);
	EXPECT_EQ(recipes.GetRecipeFromType("Hive", 0), nullptr);
	// The full number and the one counted from zero, 4000 apart, reach the same recipe.
	EXPECT_EQ(recipes.GetRecipe(4003), recipes.GetRecipe(3));

	Recipe& pie = *recipes.GetRecipe(Item::kiItemMealVegetablePie);
	EXPECT_EQ(pie.GetCookingTime(), 2 * 3600);
	ASSERT_EQ(pie.GetNumIngredients(), 3);
	// References, not copies, so that Update below works on the recipe's own ingredient.
	RecipeIngredient &peas = *pie.GetIngredient(0), &base = *pie.GetIngredient(2);
	EXPECT_FALSE(peas.m_bMustPurchase);
	EXPECT_TRUE(base.m_bMustPurchase);
	EXPECT_EQ(pie.GetCookingCost(), Stats().GetConsumableCategory("Ingredients")->at(1).GetCost(false));
	// Nine is one short and ten is just enough, which pins the needed amount to exactly ten.
	for (const int iHeld : {9, 10}) {
		Inventory::Instance()->SetItem(Item::kiItemPeas, iHeld);
		peas.Update();
		EXPECT_EQ(peas.Complete(), iHeld == 10);
	}
}

// Rent is only paid for needs that are met. From the third level on, whoever stocks the house in the evening
// finds the banks of its first rooms full enough in the morning for a piece of furniture.
TEST_F(Tables, ANightAwayBuysFurniture)
{
	// Ten hours of rent come to 3 * 1000 * 10 / 24 = 1250 coins. The division has to stay last,
	// since 10 / 24 alone is 0 in integers. The 1000 per room also serves as the house value by
	// which supplies are priced below.
	constexpr int kiLevel = 3, kiRooms = 3, kiNight = 10 * 60, kiRent = kiRooms * 1000 * 10 / 24;
	double fSupplies = 0;
	for (const char* sNeed : {"Kitchen", "LivingRoom", "Bath", "Utility"}) {
		// Supply prices are percentages of the house value. Starting from 100, a need without a
		// fitting row stays there and fails below. What lasts for ever has an energy of 0 and so
		// is not counted as lasting the night.
		double fCheapest = 100;
		for (const ConsumableSettings& row : *Stats().GetConsumableCategory(sNeed))
			if (row.m_iLevelUnlocked < kiLevel && row.m_iUpgradeLevel == 0 && row.m_iCostPremium == 0 &&
				row.m_fEnergy >= kiNight)
				fCheapest = std::min(fCheapest, row.GetCost(false));
		EXPECT_LT(fCheapest, 100) << sNeed << " has nothing that lasts the night";
		// At 5 percent, for example, a need costs 5 / 100 * 3 * 1000 = 150 coins.
		fSupplies += fCheapest / 100 * kiRooms * 1000;
	}
	std::vector<int> aPrices;
	for (const std::string& sCategory : FurnitureCatalogue::GetFurnitureCategoryListForShop())
		for (const FurnitureSettings& piece :
			 FurnitureManager::Instance()->GetFurnitureByCategory(sCategory)->m_aFurnitureSettings)
			if (piece.m_iLevelUnlocked == kiLevel && !piece.IsPremium())
				aPrices.push_back(piece.m_iCost);
	// The largest element of an empty range is undefined, so the test has to stop here if nothing
	// was found.
	ASSERT_FALSE(aPrices.empty());
	EXPECT_GE(kiRent - fSupplies, std::ranges::max(aPrices));
}

// The shops show them by their levels.
TEST_F(Tables, WhatLastsLongerComesLaterCostsMoreAndSavesMoney)
{
	for (const char* sNeed : {"Kitchen", "LivingRoom", "Bath", "Utility"}) {
		std::vector<const ConsumableSettings*> aShelf;
		for (const ConsumableSettings& row : *Stats().GetConsumableCategory(sNeed))
			aShelf.push_back(&row);
		// Rows of the same level keep their order from the table.
		std::ranges::stable_sort(aShelf, {}, &ConsumableSettings::m_iLevelUnlocked);
		EXPECT_EQ(aShelf.back()->m_fEnergy, 0) << sNeed << " ends with what lasts for ever";
		// The last row is left out because its energy of 0 means without end: it would fail the
		// comparison and be a divisor of zero.
		for (size_t i = 1; i + 1 < aShelf.size(); ++i) {
			const ConsumableSettings &before = *aShelf[i - 1], &row = *aShelf[i];
			EXPECT_GT(row.m_fEnergy, before.m_fEnergy) << row.m_NameString;
			// A row sold for jewels must last longer than the one before, but its coin price is
			// not judged. It still serves as the row before for its successor.
			if (row.m_iCostPremium > 0)
				continue;
			EXPECT_GT(row.GetCost(false), before.GetCost(false)) << row.m_NameString;
			// Compares the price per minute. If 600 minutes cost 6, then 1200 minutes may cost 10
			// but not 12, which would save nothing.
			EXPECT_LT(row.GetCost(false) / row.m_fEnergy, before.GetCost(false) / before.m_fEnergy)
				<< row.m_NameString;
		}
	}
}

TEST(Defaults, ADebtToBeginWithIsNone)
{
	GameDefaults defaults;
	// The smallest int stands for a debt and must become 0. The energy shows that the rest of the
	// row is still read.
	defaults.LoadDefaults(
		Rows("<Row><Start_Coin>-2147483648</Start_Coin>"
			 "<Start_Premium>-2147483648</Start_Premium><Max_Energy>30</Max_Energy></Row>"));
	EXPECT_EQ(std::tuple(defaults.m_iStartCoins, defaults.m_iStartPremium, defaults.m_iMaxEnergy),
			  std::tuple(0, 0, 30));
}

TEST_F(Tables, RoomsSuppliesAndTitlesGoByTheHouse)
{
	Play("run parts/family.play\nwait 2");
	House& house = TheHouse();
	// The time is rounded to a whole number so that the three values can be compared exactly.
	const auto construction = [](Room* pRoom) {
		return std::tuple(pRoom->GetCurrentConstructCost(), std::lround(pRoom->GetCurrentConstructTime()),
						  pRoom->GetCurrentConstructSkipFee());
	};
	// The rooms differ in nothing but their id, so the id alone sets the price. Between 16 and 17
	// the time jumps from 14400 to 72000 while the skip fee stays at 50.
	for (const auto& [uiID, expected] : {std::pair{8, std::tuple(1, 1, 1)},
										 {9, {50, 360, 10}},
										 {16, {1000, 14400, 50}},
										 {17, {1250, 72000, 50}},
										 {40, {30000, 432000, 60}}})
		EXPECT_EQ(construction(New<Room>(uiID, "", Room::kiRoomTypeFamilyRoom)), expected) << uiID;
	EXPECT_EQ(construction(house.GetKitchen()), std::tuple(250, 1440, house.GetKitchen()->GetSkipCost()));

	ConsumableSettings supply;
	supply.SetCost(23);
	// Makes sure that 23 percent is a real share and not the minimum of one coin tested next. A
	// house worth 5000 gives 5000 * 23 / 100 = 1150.
	ASSERT_GT(house.GetHouseValue(), 100);
	EXPECT_EQ(supply.GetCost(), house.GetHouseValue() * 23 / 100);
	supply.SetCost(0.0001);
	EXPECT_EQ(supply.GetCost(), 1);

	for (const auto& [iValue, iLevel] : {std::pair{-1, 0}, {4999, 0}, {5000, 1}, {INT32_MAX, 17}})
		EXPECT_EQ(Stats().GetNextLevelCap(iValue), iLevel);
	EXPECT_EQ(Stats().GetPreviousHouseLevelValue(), 0);
	EXPECT_EQ(Stats().GetNextHouseLevelName(), "First Time Buyer");
	// Set directly to a level beyond 17, the highest that a house value gives above. Name and
	// value then stay at the last entry.
	PlayerStats::Instance()->m_iHouseLevel = 30;
	EXPECT_EQ(Stats().GetNextHouseLevelName(), "World's Biggest House");
	EXPECT_EQ(Stats().GetPreviousHouseLevelValue(), 900000);
}

// For tests that need jewel prices but no running game. The prices are static and outlive a test,
// so the destructor empties them and destroys the singletons for the next one.
class TableRows : public testing::Test
{
protected:
	TableRows() { GameConfig::JewelPrices = {{"Pets", 200}, {"Poodle", 300}, {"Backgrounds", 100}}; }
	~TableRows() override
	{
		GameConfig::JewelPrices = {};
		Singles::DestroyAll();
	}
};

TEST_F(TableRows, EachShopHasItsOwnRuleForJewels)
{
	// One table goes through each loader: a row with a name and a price of its own, and a row with
	// neither.
	const Xml table =
		Rows("<Row><Name_String>Poodle</Name_String><CostPremium>2.5</CostPremium></Row><Row/>");
	std::vector<PetStats> aPets, aFertilizers;
	std::vector<ServiceStats> aServices, aCars;
	std::vector<FunctionalObjectStats> aObjects;
	ShopTables::LoadPetStats(table, aPets);
	ShopTables::LoadPetStats(table, aFertilizers, false);
	ShopTables::LoadServiceStats(table, aServices);
	ShopTables::LoadServiceStats(table, aCars, true);
	ShopTables::LoadFunctionalObjectStats(table, aObjects);
	// Pets take the jewel price set for their name, then the one for Pets. Without that rule the
	// row's own price counts tenfold, 2.5 to 25. Services know the name but have no common price
	// to fall back on. Cars cut 2.5 to 2, and objects give 20, as if cut before being multiplied.
	EXPECT_EQ(aPets.at(0).costPremium, 300);
	EXPECT_EQ(aPets.at(1).costPremium, 200);
	EXPECT_EQ(aFertilizers.at(0).costPremium, 25);
	EXPECT_EQ(aServices.at(0).costPremium(), 300);
	EXPECT_EQ(aServices.at(1).costPremium(), 0);
	EXPECT_EQ(aCars.at(0).costPremium(), 2);
	EXPECT_EQ(aObjects.at(0).costPremium, 20);
}

TEST_F(TableRows, ARewardBackgroundIsListedWhateverItsNumber)
{
	HouseTables tables;
	// An empty price cell means free, while a missing one takes the price for Backgrounds.
	tables.LoadRoomUpgradeStats(Rows("<Row><Name_String>Free</Name_String><CostPremium/></"
									 "Row><Row><Name_String>Dear</Name_String></Row>"),
								Value::parse(R"([{"day": 1}, {"items": [
		{"type": "background", "index": 500, "name": "Far", "filename": "HALL_09", "has_doors": 1},
		{"type": "background", "index": 0, "name": "Twin"},
		{"type": "background", "index": -1, "name": "Below"},
		{"type": "background", "index": 1000, "name": "A meal's number"},
		{"type": "furniture", "index": 3, "name": "Sofa"}]}])"));

	std::vector<std::pair<std::string, int>> aListed;
	for (const RoomUpgradeStats& row : tables.m_RoomUpgradeStats)
		aListed.emplace_back(row.nameString, row.costPremium);
	// Twin has index 0 and follows the row with that position; Far, at 500, goes to the end. The
	// negative index, 1000 and the furniture are dropped. Vegetable Garden stands in neither
	// input, so the loader adds it.
	EXPECT_EQ(aListed, (decltype(aListed){
						   {"Free", 0}, {"Twin", 0}, {"Dear", 100}, {"Vegetable Garden", 0}, {"Far", 0}}));

	Inventory::Instance()->AddRoomUpgradeItem(500);
	const RoomUpgradeStats& far = tables.m_RoomUpgradeStats.back();
	EXPECT_TRUE(Inventory::Instance()->GetRoomUpgradeItem(far.index));
	EXPECT_EQ(far.filename, "HALL_09.jpg");
	EXPECT_TRUE(far.has_doors);
}

TEST_F(TableRows, AnnouncementsAreKeptByType)
{
	// The splash row has no level, so the latest level falls to 0 once the hud row is deleted. Its
	// empty argument is left out of the list.
	Stats().LoadAnnouncements(Rows("<Row><Type>hud</Type><Level>3</Level></Row>"
								   "<Row><Type>splash</Type><Arg>a</Arg><Arg/><Arg>b</Arg></Row>"));
	EXPECT_EQ(Stats().GetLatestAnnouncementLevel(), 3);
	Stats().DeleteAnnouncements(Announcement::TYPE_HUD);
	EXPECT_EQ(Stats().GetLatestAnnouncementLevel(), 0);
	EXPECT_TRUE(Stats().GetAnnouncements(Announcement::TYPE_HUD).empty());
	EXPECT_EQ(Stats().GetAnnouncements(Announcement::TYPE_SPLASH).at(0).args,
			  (std::vector<std::string>{"a", "b"}));
}
} // namespace
