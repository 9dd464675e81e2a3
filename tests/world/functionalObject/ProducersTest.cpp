/*
 * Runs the objects that make goods, such as the oven, the press and the hive, inside a playing
 * game and checks how they treat time, records, visits and full or missing stock. Several cases
 * load a record to put a producer into a known state, start or finish its job by direct calls, and
 * then play a script of touches to see what the player is offered. Manager, tables and visiting
 * flag are shared by the whole game, so the order of steps within a case matters.
 */
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "data/tables/GoodsKinds.h"
#include "data/tables/RecipeManager.h"
#include "game/QMR.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/server/LocalPushManager.h"
#include "tests/world/house/HouseGame.h"
#include "world/functionalObject/FunctionalObjectKinds.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/RecipeProducer.h"
#include "world/functionalObject/producers/bees/Flowers.h"
#include "world/functionalObject/producers/menus/RecipeMenu.h"
#include "world/furniture/FurnitureManager.h"

namespace {
class Producers : public HouseGame
{
protected:
	static FunctionalObjectManager& Objects() { return *FunctionalObjectManager::Instance(); }
	// The ID has to name an existing object. One that is no producer makes the cast of the
	// reference throw std::bad_cast.
	static Producer& Named(const char* pID)
	{
		return dynamic_cast<Producer&>(*Objects().GetFunctionalObjectFromID(pID));
	}
	// Sends a single record down the path for server data. Its stamp is the present server time,
	// so a job loaded this way has used up none of its time yet.
	static void Load(const Producer& producer, int iState, int iItem)
	{
		Objects().InitFromNewServerData(
			Value::array({{{"type", producer.GetType()},
						   {"state", iState},
						   {"timestamp", PlayerStats::Instance()->GetEstimatedServerTime()},
						   {"contains_item", iItem}}}));
	}
};

TEST(ProducerRules, SkipsAndFlowers)
{
	// Two for each whole hour and at least two: 28800 seconds are eight hours and cost 16, one
	// second less counts as seven and costs 14.
	for (auto [iSeconds, iFee] : {std::pair{28800, 16}, {28799, 14}, {7200, 4}, {7199, 2}, {1, 2}})
		EXPECT_EQ(SkipFees::ByTheHour(iSeconds), iFee) << iSeconds;
	// The figures fit fifty a day, cut down to a multiple of ten, with ten as the least: 576
	// minutes are 0.4 of a day and give 20, while 3600 are 2.5 days, which makes 125 and so 120.
	for (auto [iMinutes, iFee] : {std::pair{3600, 120}, {576, 20}, {575, 10}, {0, 10}})
		EXPECT_EQ(SkipFees::ByTheDay(iMinutes * 60), iFee) << iMinutes;

	std::set<int> aProducts;
	for (int iFirst = 0; iFirst < 4; ++iFirst)
		for (int iSecond = 0; iSecond < 4; ++iSecond)
			aProducts.insert(Flowers::ProductOf(Flowers::Type(iFirst), Flowers::Type(iSecond)));
	// Four flowers make sixteen ordered pairs but ten unordered ones, 4 alike and 6 mixed.
	// Comparing whole sets also shows a code that is left out.
	EXPECT_EQ(aProducts, (std::set{0, 1, 2, 3, 4, 5, 6, 7, 8, 9}));
}

TEST_F(Producers, EachKindKeepsItsOwnRecord)
{
	// The item index is not derived from the row in the same way for each kind: row 1 gives 2 in
	// the oven but 1 in the hive. bHoldsAtOnce says whether the goods count as held as soon as the
	// job begins, bSavesEnd whether its end marks the object as changed.
	constexpr struct
	{
		const char* pID;
		int iRow, iCode, iWorking, iAtEnd;
		bool bHoldsAtOnce, bSavesEnd;
	} kaKinds[] = {
		{"Oven", 1, 2, 2, 3, true, true},	   {"Press", 1, 2, 2, 3, false, true},
		{"BeeHive", 1, 1, 5, 3, false, false}, {"WorkshopTree", 1, 1, 2, 3, false, true},
		{"Workshop", 1, 2, 2, 2, true, false}, {"Sewing Machine", 1, 2, 2, 2, true, false},
		{"Goat", 5, 2, 2, 2, true, false},
	};
	for (const auto& kind : kaKinds) {
		SCOPED_TRACE(kind.pID);
		Producer& producer = Named(kind.pID);
		// None of these pairs can be a job, so each must leave the producer idle. The first has a
		// working state with an item that is too low: iCode - 2 is 0 for the oven and -1 for the
		// hive.
		for (auto [iState, iItem] :
			 {std::pair{kind.iWorking, kind.iCode - 2}, {3, 999}, {3, INT32_MIN}, {17, 1}, {1, 1}})
		{
			if (iState == 1 && producer.GetID() == "Oven")
				continue; // an upgrade
			Load(producer, iState, iItem);
			EXPECT_TRUE(producer.IsIdle() && producer.GetState() == 0) << iState << " " << iItem;
		}

		producer.Cook(kind.iRow);
		EXPECT_EQ(producer.GetItemIndex(), kind.iCode);
		EXPECT_EQ(producer.GetState(), kind.iWorking);
		EXPECT_EQ(producer.HasConsumable(kind.iRow), kind.bHoldsAtOnce);

		// The answer is dropped so that the later call speaks only of what the end of the job
		// changed.
		producer.Dirty();
		producer.Update(producer.GetCookTimeRemaining());
		producer.Cook(kind.iRow - 1);
		EXPECT_TRUE(producer.m_bInStock && producer.HasConsumable(kind.iRow));
		EXPECT_EQ(producer.GetState(), kind.iAtEnd);
		EXPECT_EQ(producer.Dirty(), kind.bSavesEnd);
	}

	// An older run of the hive has two phases.
	Producer& hive = Named("BeeHive");
	Load(hive, 2, 4);
	hive.ProgressTime(36100);
	EXPECT_EQ(hive.GetState(), 4);
	EXPECT_EQ(hive.GetCookTimeRemaining(), 36000);

	// What is done in a neighbour's oven says nothing of the player's own.
	Load(Named("Oven"), 0, 0);
	Named("Oven").Cook(0);
	// The flag is static, so it is put back straight after the update; otherwise the rest would
	// still run as a visit.
	QMR::m_bVisitingMode = true;
	Named("Oven").Update(1e6);
	QMR::m_bVisitingMode = false;
	EXPECT_TRUE(LocalPushManager::Instance()->IsScheduled(LocalPushManager::NOTIFICATION_OVEN_READY));
}

TEST_F(Producers, NothingIsForgottenOfWhatTheyMake)
{
	for (const FunctionalObjectKind& kind : FunctionalObjectKinds()) {
		auto* pProducer = dynamic_cast<Producer*>(Objects().GetFunctionalObject(kind.iType));
		if (!pProducer)
			continue;
		const GoodsKind& goods = GoodsKind::MadeBy(kind.iType);
		EXPECT_FALSE(pProducer->GetRows().empty())
			<< pProducer->GetID() << " finds no row in " << goods.pTable;
		for (int i = 0; i < std::ssize(pProducer->GetRows()); ++i) {
			const ConsumableSettings& row = *pProducer->GetRow(i);
			SCOPED_TRACE(goods.pTable + (": " + row.m_NameString));
			// Two producers must not share an inventory index, or goods would lead back to the
			// wrong maker.
			EXPECT_EQ(Objects().GetMakerOf(row.m_iInventoryIndex), pProducer);
			EXPECT_GT(pProducer->GetTimeToCookItem(i), 0) << "it is ready at once: give it a Time_To_Stock";
			EXPECT_GT(row.m_iSellValue, 0) << "the stall doesn't take it: give it a Sell_Amount";
			if (!dynamic_cast<RecipeProducer*>(pProducer))
				continue;
			Recipe* pRecipe = Recipes().GetRecipeFromType(goods.pCategory, row.m_iType);
			EXPECT_TRUE(pRecipe && pRecipe->GetNumIngredients() > 0)
				<< "it can't be begun: give it Ingredients and Num_Ingredients";
			EXPECT_FALSE(row.m_sCompletionText.empty()) << "nobody says that it is ready: give it a "
														   "Completion_Copy";
		}
	}
}

TEST_F(Producers, ANeighboursAnswerNoTap)
{
	Play(R"(level 50
		visit uid_Harold
		wait until state reloading
		wait until state playing
		wait 2
		open kitchen workshop bees sewingroom
		unpack_oven)");
	const std::pair<const char*, std::string> kaPlaces[] = {{"Oven", "kitchen"},
															{"Press", "workshop"},
															{"Workshop", "workshop"},
															{"WorkshopTree", "workshop"},
															{"BeeHive", "bees"}};
	// Each producer is touched twice, idle and with goods ready, and the goods must survive the
	// second touch. Going by way of the hall enters the room afresh, since three of them share the
	// workshop.
	for (const auto& [pID, sRoom] : kaPlaces) {
		SCOPED_TRACE(pID);
		Producer& producer = Named(pID);
		const std::string sTap =
			std::string("face ") + pID + "\ntouch " + pID +
			"\nwait 1\nexpect play free\nexpect no thing CloseButton\nexpect no \"Collect\"";
		Load(producer, 0, 0);
		Play("goto hall\ngoto " + sRoom + "\n" + sTap);
		producer.Cook(0);
		producer.Update(producer.GetCookTimeRemaining());
		Play(sTap);
		EXPECT_TRUE(producer.HasConsumable(0));
	}
}

TEST_F(Producers, WithoutNeighboursAGiftWaitsInTheShed)
{
	Play("level 50\nopen workshop\ntips_seen 20 40\ngoto workshop\nface Workshop");
	for (const char* pNeighbour : {"uid_Harold", "uid_Amara"})
		FacebookFriends::Instance()->RemoveNeighbour(pNeighbour);
	Named("Workshop").Cook(0);
	Play("hurry Workshop 1\nwait 1.5");
	// NO comes first, so "Collect" must be on offer again for YES. Neither answer may give the
	// piece away or use up the job.
	for (const std::string sAnswer : {"NO", "YES"})
		Play("touch \"Collect\"\nwait 1\ntouch \"GIFT TO\"\nwait for \"you have no neighbours\" 2\nwait "
			 "1\ntouch \"" +
			 sAnswer + "\"\nwait 1");
	Play("touch CloseButton\nwait 1\nexpect play free\nexpect job Workshop ready\nexpect sent CC_NO_A 0");
}

TEST_F(Producers, AMealOfAnOlderSaveOutlastsTheNextLoad)
{
	// The old word holds the row from bit 1 and the seconds from bit 11. Here that is row 3,
	// reported as 4 because items count from 1, with 600 seconds or 10 minutes left.
	Objects().InitFromServerData({{"player", Value::array({{{"OvenFlags", 3 << 1 | 600 << 11}}})}});
	Play("wait 8\nrun parts/next_start.play\nexpect holds Oven 4\nexpect job_minutes Oven 10");

	// Beside an upgrade there is no room for it in the record.
	Load(Named("Oven"), 0, 0);
	Objects().InitFromServerData(
		{{"player", Value::array({{{"OvenFlags", 600 << 11}, {"OvenFlags2", 1 | 1 << 3 | 900 << 5}}})}});
	Play("wait 8\nrun parts/next_start.play\nexpect item \"Vegetable Pie\" 1\nexpect job Oven none");
	// The qualified call reads the base class's flags without virtual dispatch. The upgrade's 900
	// seconds, less the few that were played, must lie between 880 and 900.
	EXPECT_NEAR(Named("Oven").FunctionalObject::GetFlags() >> 5, 890, 10);
}

TEST_F(Producers, PricesFollowTheHouseAndTheService)
{
	ConsumableSettings meal;
	meal.m_fEnergy = 1440;
	Recipe pie;
	pie.SetupRecipe(meal, "Peas,Pie Base,Cheese", "2,1,1", 0, 0);
	const int iPeas =
		2 * int(std::ranges::find(StockSlots::TableOf("Garden"), "Peas", &ConsumableSettings::m_NameString)
					->GetCost(false));
	// 1800 is 1.25 times the energy of 1440. The cost of two peas comes off, and the pie base and
	// the cheese share the rest equally.
	EXPECT_EQ(RecipeMenu::PriceOfIngredient(pie, 8000), (1800 - iPeas) / 2);
	EXPECT_EQ(RecipeMenu::PriceOfIngredient(pie, 400), 100);

	EXPECT_EQ(SkipFees::AsTheServiceSays(47 * 3600), 40);
	GameConfig::JewelPrices = Value::object();
	EXPECT_EQ(SkipFees::AsTheServiceSays(5 * 3600), 10);
}

TEST_F(Producers, ATreeIsFelledAndAPieceWithoutAPartnerWaits)
{
	Play("level 40\njewels 100\nopen workshop\ntips_seen 20\ngoto workshop\nface WorkshopTree");
	// The question about skipping is asked while the tree still grows and answered once it has
	// finished, so YES must leave the 100 jewels alone.
	Named("WorkshopTree").Cook(0);
	// It is grown before the player has made up their mind.
	Play(R"(touch WorkshopTree
		wait 0.2
		touch "Skip Growing"
		wait 1
		hurry WorkshopTree 1
		wait 1.5
		touch "YES"
		wait 1
		expect jewels 100
		picture pine_grown
		touch "Harvest Wood"
		expect item Pine 8
		expect job WorkshopTree none)");

	for (const ConsumableSettings& row : StockSlots::TableOf("Crafting"))
		EXPECT_TRUE(FurnitureManager::Instance()->GetSettingsFromName(row.m_NameString, "CraftingItems"))
			<< row.m_NameString;
	const_cast<ConsumableSettings&>(StockSlots::TableOf("Crafting")[0]).m_NameString = "Unheard Of";
	// Item 1 is row 0, the one just renamed. With no furniture of that name the piece has to stay
	// ready instead of being lost.
	Load(Named("Workshop"), 3, 1);
	Play(R"(face Workshop
		touch "Collect"
		wait 1
		touch "INVENTORY"
		expect job Workshop ready)");

	const_cast<ConsumableSettings&>(StockSlots::TableOf("Sewing")[0]).m_ImageString = "UNHEARD_OF.png";
	Load(Named("Sewing Machine"), 3, 1);
	Play(R"(may_lack UNHEARD_OF
		open sewingroom
		quest done 179
		quest done 180
		goto sewingroom
		touch "Collect"
		wait 1
		touch "INVENTORY"
		expect job "Sewing Machine" ready)");
}

TEST_F(Producers, AChefKeepsHisTableAndTheRecipesOutlastTheLarder)
{
	Play("open kitchen\nunpack_oven\nlevel 7\nlitter kitchen 0\ngoto kitchen");
	KitchenTable& table = *Objects().m_pKitchenTable;
	const int iChef = table.GetStockIndexFromID("Permanent Chef");
	table.SetItemIndex(iChef + 1);
	Load(Named("Oven"), 3, 1);
	for (auto [sAnswer, sJob] : {std::pair<std::string, std::string>{"NO", "ready"}, {"YES", "none"}})
		Play("wait 0.1\ntouch \"Collect\"\nwait 1\ntouch \"SERVE\"\nwait for \"while there is a Chef "
			 "service\" 3\nwait 1\ntouch \"" +
			 sAnswer + "\"\nwait 1\nexpect job Oven " + sJob);
	EXPECT_EQ(table.GetItemIndex(), iChef + 1);

	for (int iCrop = 0; iCrop < 12; ++iCrop)
		Inventory::Instance()->AddItem(iCrop, 3);
	Named("Oven").MouseClick({});
	// The delimiter is needed because the text contains a bracket followed by a quotation mark,
	// after "Cherry (3", which would end a plain raw string.
	Play(R"play(wait 1
		touch iconMeal
		wait 1
		picture oven_crops
		touch next_1
		wait 1
		expect "Cherry (3)"
		touch iconRecipe
		wait 1
		expect "Cook Time: 02:00:00"
		touch recipe_0
		wait 1
		expect "Cooking Time: 02:00:00")play");
}
} // namespace
