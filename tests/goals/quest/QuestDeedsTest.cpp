/*
 * Proves that quest tasks and achievements hear of what the player does. DoneBy writes a quest
 * from the given tasks, starts it, plays a deed as a script and expects the tasks to turn from
 * open to done. Taps builds the script's touches, and each test closes by comparing achievement
 * progress or goes on to further deeds. The deeds of a test share one game, so rooms, stock and
 * progress carry over from one to the next.
 */
#include "goals/achievements/AchievementDefBase.h"
#include "goals/achievements/AchievementManager.h"
#include "tests/goals/quest/WrittenQuests.h"
#include "world/functionalObject/FunctionalObjectManager.h"

// What a task or an achievement waits for is done by taps, so that whoever has to report it is heard.
class QuestDeeds : public WrittenQuests
{
protected:
	void SetUp() override
	{
		WrittenQuests::SetUp();
		// Level, money and energy are ample so that no deed is refused for want of them, and the
		// tips are marked as seen so that none covers a button.
		Play("achievements on\nlevel 50\ncoins 20000\njewels 900\nenergy 90\n"
			 "tips_seen 0 1 2 10 11 20 21 29 40 41 42 43 44 46 50 58");
	}

	// The tasks are set together, beside one that keeps their page open. What has been repaired stays so.
	void DoneBy(Page aTasks, const std::string& sDeed)
	{
		SCOPED_TRACE(aTasks[0].sType + " " + aTasks[0].sVariable2);
		// Counted before the extra task is added, so neither loop below looks at the Ballroom.
		const size_t iTasks = aTasks.size();
		aTasks.push_back({"BuildRoom", "", "", "Ballroom"});
		Write({{4, {{aTasks}}}, {QuestGroup::kiQuestStables, {}}});
		// Has to be done after each Write, which sets the quests up anew, and before the quest is
		// started.
		for (uint32_t uiRepair : m_aRepairs)
			Quests().SetQuestComplete(uiRepair);
		// A failure here leaves DoneBy but not the test, which goes on with its next deed.
		ASSERT_TRUE(Quests().TriggerQuest(4));
		Play("wait 0.2");
		// Tasks must be open at first, or something done earlier could pass for this deed.
		for (size_t i = 0; i < iTasks; ++i)
			EXPECT_FALSE(TaskOf(0, i).IsDone()) << aTasks[i].sType;
		Play(sDeed + "\nwait 1");
		for (size_t i = 0; i < iTasks; ++i)
			EXPECT_TRUE(TaskOf(0, i).IsDone()) << aTasks[i].sType;
	}

	static std::string Taps(const std::vector<std::string>& aTargets)
	{
		// Begins and ends with a line break so that pieces can be joined with other script text.
		// One target gives an empty line, its touch and a wait.
		std::string sLines = "\n";
		for (const std::string& sTarget : aTargets)
			sLines += "touch " + sTarget + "\nwait 1\n";
		return sLines;
	}

	static void ExpectProgress(const std::map<std::string, uint32_t>& aWanted)
	{
		std::map<std::string, uint32_t> aFound;
		// The list ends at the first null, and all progress is gathered by type before anything is
		// compared.
		for (int i = 0; const AchievementDefBase* pDef = AchievementManager::Instance()->GetAchievementDef(i);
			 ++i)
			aFound[pDef->GetType()] = pDef->progress;
		// Only the named achievements are checked. A name that doesn't exist makes at() throw
		// instead of passing unseen.
		for (const auto& [sName, uiProgress] : aWanted)
			EXPECT_EQ(aFound.at("AchievementDef" + sName), uiProgress) << sName;
	}

	// Quests that DoneBy marks as complete for every deed. Empty unless a test needs repaired
	// places.
	std::vector<uint32_t> m_aRepairs;
};

TEST_F(QuestDeeds, InTheFamilyRooms)
{
	Play("supply\nopen Tom\nlitter Tom 0\nresize Tom 1\ngoto Tom\nstand Ada Tom 250 520\nwait 1.5");
	const std::string sShop = "control_shop", sCheap = "\"Economy\"", sYes = "\"YES\"";
	// One purchase has to satisfy both tasks, the placing and the buying for a person.
	DoneBy({{"PlaceFurniture", "Beds", "Sky Pine Bed"}, {"BuyFurnitureForPerson", "1", "Beds"}},
		   Taps({sShop, "furniture/beds/icon.png", sCheap, "\"Sky Pine Bed\"", "\"CONFIRM\"", sYes}));
	DoneBy({{"ChangeWallPaperWithRoom"}, {"ChangeWallPaper", "1"}},
		   Taps({sShop, "furniture/wallpaper/icon.png", sCheap, "\"Rose Stripes\"", sYes}));
	// The floor is chosen by its place on the screen, the other targets by name or label.
	DoneBy({{"ChangeFlooringWithRoom"}, {"ChangeFloor", "1"}},
		   Taps({sShop, "furniture/flooring/icon.png", sCheap, "250 260", sYes}));
	// The script waits for the end of the nap, as the task is looked at right after it.
	DoneBy({{"FurnitureInteraction", "", "Beds"}}, "touch Beds\nwait for \"POWER-NAP OVER\" 15");

	Play("litter Ada 0\nresize Ada 1\nfurnish Ada Sofas 0 2 5\nfurnish Ada Fireplaces 0 16 3\ngoto Ada\nwait "
		 "1.5");
	DoneBy({{"FurnitureInteraction", "", "Sofas"}}, "touch Sofas\nwait for \"REST OVER\" 15");
	// First wait for the dance to begin, then for it to end. The second wait alone would be over
	// before she had started.
	DoneBy({{"FurnitureInteraction", "", "Fireplaces"}},
		   "touch Fireplaces\nwait until doing Ada dancing\nwait until doing Ada != dancing");

	Play("litter Ada 0\nseed 4\nlitter Ada 2"); // none of it behind the room's panel
	// Two pieces of litter and a clean for each, to meet the task's count of 2.
	DoneBy({{"GeneralTidy", "2"}}, "clean\nwait 3\nclean\nwait 3");
	DoneBy({{"Inventory", "1", "rat"}}, "critter rat\nwait 0.5\ntouch Critter\nwait 2");
	// No task waits for these; the mouse and the rent of 70 are there for the achievements checked
	// at the end.
	Play("critter mouse\nwait 0.5\ntouch Critter\nwait 2\nrent Tom 70\ngoto Tom\nwait 1.5\ntouch bank\nwait "
		 "2");

	// The typed year, 1940, is meant to satisfy the task that names 1950 as well as the one for
	// birthday data.
	DoneBy({{"BirthdayData"}, {"MemberEra", "1950"}},
		   Taps({"control_family", "\"Tom\"", "\"Edit Person\"", "\"DETAILS\"", "731 159"}) +
			   "key all\ntype \"1940\"" + Taps({"\"CONFIRM\"", "\"CANCEL\""}));
	Play("tips_seen 3");
	// Back to the default name first, so that the typed one is a change.
	TheHouse().SetHouseName(House::ksDefaultHouseName, false);
	DoneBy({{"RenameHouse"}}, Taps({"control_house", "\"CHANGE HOUSE\"", "NameField"}) +
								  "key all\ntype \"Rookery\"" + Taps({"NameDone", "\"OK\"", "CloseButton"}));
	DoneBy({{"TakePhoto"}}, Taps({"control_arrow_up", "control_camera", "cameraActivate"}) + "wait 2" +
								Taps({"CloseButton", "cameraExit"}));

	// Most of these are counts, but DancingShoes is a set of bits with the third one on, and
	// Landlord holds the rent that was collected. A rat and a mouse were caught, yet MouseTrap
	// stands at 1.
	ExpectProgress({{"InteriorDesigner", 1},
					{"HangTen", 1},
					{"13thFloor", 1},
					{"LazyBones", 1},
					{"CouchPotato", 1},
					{"DancingShoes", 0b100},
					{"CleanAsAWhistle", 2},
					{"MouseTrap", 1},
					{"Landlord", 70},
					{"ShutterBug", 1}});
}

TEST_F(QuestDeeds, InTheKitchenAndOutOfDoors)
{
	// Stock for the pies is laid in beforehand, so that cooking isn't held up by shopping.
	Play("open kitchen garden orchard\nunpack_oven\nlitter kitchen 0\nitem Peas 30\nitem Tomato 20\n"
		 "item \"Pie Base\" 2\nitem 1100000000 2\ngoto kitchen\nwait 1");
	DoneBy({{"Stock", "1", "Carrot", "KitchenTable"}}, Taps({"KitchenFridge", "\"Carrot\""}));
	// One pie from oven to table. Both tasks ask for two, so the whole round is played twice.
	const std::string sPie = Taps({"Oven", "recipe_0", "\"COOK\""}) + "hurry Oven 1\nwait 1.5" +
							 Taps({"\"Collect\"", "\"SERVE\"", "\"YES\""});
	DoneBy({{"Cook", "2", "Vegetable Pie", "Oven"}, {"ServeCook", "2", "Vegetable Pie", "KitchenTable"}},
		   sPie + sPie);
	DoneBy({{"UpgradeFunctionalItem", "1", "", "Oven"}},
		   Taps({"\"Sirocco Dble\"", "\"YES\"", "\"Skip?\"", "\"YES\""}) + "wait 1");

	Play("open laundry\nlitter laundry 0");
	// Has to come before the laundry is entered, where the basket is touched.
	FunctionalObjectManager::Instance()->AddOwnedAppliances();
	Play("goto laundry\nwait 1");
	DoneBy({{"Stock", "1", "Quick Rinse", "WashingBasket"}}, Taps({"WashingBasket", "\"Quick Rinse\""}));

	Play("goto garden\nwait 1");
	// Planting and harvesting share one page, so the crop is grown at once by the tool and not
	// waited for.
	DoneBy({{"Plant", "1", "Strawberry"}, {"Harvest", "1", "Strawberry"}},
		   Taps({"SEED_TOOL", "\"Strawberry\"", "440 410"}) + "wait 1" + Taps({"\"OK\""}) + "wait 1" +
			   Taps({"INSTANT_GROW", "440 380", "INSTANT_GROW", "440 380"}));
	Play("goto orchard\nwait 1");
	// Two touches on the same tree have to cover both the harvest and the planting.
	DoneBy({{"Harvest", "3", "Orange"}, {"Plant", "1", "Orange"}}, Taps({"666 150", "666 150"}));
	// Six strawberries are just what the order is given and what the task counts as sold.
	Play("item Strawberry 6\norder 0 7 8 160000\ngoto exterior\nwait 1");
	DoneBy({{"StallSale", "6", "Strawberry"}}, Taps({"STALL", "\"Strawberry (6)\" 1", "\"SELL\""}));
	ExpectProgress({{"GreenFingers", 1}});
}

TEST_F(QuestDeeds, AtTheProducers)
{
	using Q = QuestGroup;
	// Without these repairs the makers could not be used, and they must hold for every deed of
	// this test.
	m_aRepairs = {Q::kiQuestPressingMatter, Q::kiQuestQueenBee,		Q::kiQuestYarnDIY,
				  Q::kiQuestSewingDIY,		Q::kiQuestPrepareField, Q::kiQuestAlpaca};
	Play("open workshop bees sewingroom field\nitem Pear 6\nitem Pine 1\nitem Cotton 2\nitem Apple 4\n"
		 "item \"Cotton Cloth\" 1\nitem \"Cotton Thread\" 1");
	// These helpers only put script text together. Nothing happens until DoneBy plays it, after
	// the tasks have been found open.
	const auto at = [](const std::string& sRoom, const std::string& sMaker) {
		return "goto " + sRoom + "\nface " + sMaker + "\nwait 0.5";
	};
	// The wait lets the hurried work end before the next touch tries to collect it.
	const auto finish = [](const std::string& sMaker) { return "hurry " + sMaker + " 1\nwait 1.5"; };
	// What is made can be kept or given away. Giving goes to Harold and ends a craft task and a
	// gift task in one go.
	const std::string sFirstRecipe = Taps({"recipe_0", "\"START\""}),
					  sKeep = Taps({"\"Collect\"", "\"INVENTORY\""}),
					  sGive = Taps({"\"Collect\"", "\"GIFT TO\"", "\"Harold\"", "\"DONE\"", "\"OK\""});

	// One juice, pressed and put away. The press must be emptied before the second can be started.
	const std::string sJuice = Taps({"Press"}) + sFirstRecipe + finish("Press") + sKeep;
	DoneBy({{"Press", "2", "Pear Juice"}}, at("workshop", "Press") + sJuice + sJuice);
	// The tree is touched twice, first to choose what grows and then to skip the growing. One
	// harvest brings all eight.
	DoneBy({{"Harvest", "8", "Maple"}},
		   "face WorkshopTree" + Taps({"WorkshopTree", "\"Maple\"", "WorkshopTree", "\"Skip Growing\"",
									   "\"YES\"", "\"Harvest Wood\""}));
	DoneBy({{"Craft", "1", "Wooden Stool"}, {"Gift", "1", "Wooden Stool"}},
		   "face Workshop" + Taps({"Workshop"}) + sFirstRecipe + finish("Workshop") + sGive);
	// The hive has to be hurried twice after GROW before the honey counts.
	DoneBy({{"Hive", "1", "Clear Honey"}}, at("bees", "BeeHive") +
											   Taps({"BeeHive", "POPPY_1", "THISTLE_1", "\"GROW\""}) +
											   finish("BeeHive") + "\nwait 1\n" + finish("BeeHive"));
	// This one counts from the start of the work, so nothing is hurried or collected. The cotton
	// thread below does the same.
	DoneBy({{"Craft", "1", "Alpaca Milk"}},
		   at("field", "Alpaca") + Taps({"Alpaca", "recipe_3", "\"START\""}));
	// The sewing room's machines are touched by their place on the screen, this one at 800 420 and
	// the thread's at 400 500.
	DoneBy({{"Craft", "1", "Summer Top"}, {"GiftSewing", "1", "Summer Top"}},
		   "goto sewingroom" + Taps({"800 420"}) + sFirstRecipe + finish("\"Sewing Machine\"") + sGive);
	DoneBy({{"Craft", "1", "Cotton Thread"}}, Taps({"400 500"}) + sFirstRecipe);

	// The chamber must be blasted open and entered before its seam can be touched.
	Play("open garden orchard caves\nhatch\nblasted 1\ngoto caves\nlook_at Chamber1\ntouch Chamber1\nwait "
		 "until chamber 1\nwait 1.5\nlook_at Seam");
	const std::string sSeam = Taps({"Seam"}) + "wait 1", sYes = Taps({"\"YES\""}) + "wait 1";
	// Two touches on the seam each end in a YES, and the third brings in the four pieces of iron.
	DoneBy({{"Harvest", "4", "Iron"}}, sSeam + sYes + sSeam + sYes + sSeam + Taps({"\"OK\""}));
}
