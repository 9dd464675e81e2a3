/*
 * Checks the quest tables that the game ships with, without playing the quests. For each quest it
 * works out the earliest standing in which it can begin, meaning its level and all that must be
 * done by then, and asks whether its start, goods, furniture and rewards fit that standing.
 * AddWhatComesBefore has to fill Standing::done before the checks that take a Standing, or they
 * judge against an empty past. Rooms and producers are not read from the quest table but listed by
 * hand in the maps at the top, which must follow when the tables change. Two further tests look
 * for quests that would hold each other up.
 */
#include "data/tables/GameStats.h"
#include "data/tables/RecipeManager.h"
#include "debug/player/Errands.h"
#include "game/play/GameMain.h"
#include "goals/quest/tasks/TaskTypes.h"
#include "tests/goals/quest/WrittenQuests.h"
#include "world/furniture/FurnitureManager.h"

#include <limits>
#include <set>

// The game's own tables, in a house with two men and two women besides the player.
class QuestTablesTest : public WrittenQuests
{
protected:
	using Names = std::set<std::string>;
	// This dependency is a room and not a quest, so it has no row in the table. CheckItStarts lets
	// it through by name.
	static constexpr const char* ksCaves = "FunctionalRoom_Caves";
	static constexpr int kiLastLevel = 75;

	// What the player has for certain while a quest runs.
	struct Standing
	{
		int iLevel = 1;
		// Every forerunner, however far back, and not just the direct ones. It may hold ksCaves
		// besides quest IDs.
		Names done{};
	};

	// The quests that begin as their room is entered: its level, and what was done on the way there.
	static inline const std::map<std::string, int> kRoomLevels = {
		{"TelescopeRepair", 11}, {"PoolSwitch", 20}, {"PoolRoom", 20}, {"BallRecord", 24}, {"BallRoom", 24},
		{"PressingMatter", 30},	 {"QueenBee", 30},	 {"Garage", 35},   {"YarnDIY", 45},	   {"SewingDIY", 45},
		{"PrepareField", 45},	 {"Stables", 55},	 {"Cinema1", 65},  {"Cinema2", 65},	   {"Cinema3", 65},
		{"Cinema4", 65},		 {"Gym1", 75},		 {"Gym2", 75}};
	// AddWhatComesBefore adds these to the Dependancy cell and follows them further: whatever
	// needs the caves needs "Orchard" as well.
	static inline const std::map<std::string, std::string> kOnTheWay = {
		{"PressingMatter", "Orchard"}, {"QueenBee", "Orchard"}, {"SewingDIY", "YarnDIY"},
		{"PrepareField", "Orchard"},   {"Stables", "Orchard"},	{ksCaves, "Orchard"}};

	// What opens the maker of each table of goods: nothing for what the house has from the start. An animal's
	// quest has its name.
	static inline const std::map<std::string, std::string> kGates = {{"Garden", "Garden"},
																	 {"Tree", "Orchard"},
																	 {"Wood", "PressingMatter"},
																	 {"Metal", ksCaves},
																	 {"Hive", "QueenBee"},
																	 {"Press", "PressingMatter"},
																	 {"Crafting", "PressingMatter"},
																	 {"Yarning", "YarnDIY"},
																	 {"Sewing", "SewingDIY"},
																	 {"Bath", "Bathroom"},
																	 {"Utility", "Utility"},
																	 {"Oven", ""},
																	 {"Ingredients", ""},
																	 {"Kitchen", ""},
																	 {"LivingRoom", ""}};
	// Maps the Object of a Stock task to the table its goods are in. The lookups use at(), which
	// throws for an appliance not listed, so a Stock task for a new one needs a row here.
	static inline const std::map<std::string, std::string> kSupplies = {{"KitchenTable", "Kitchen"},
																		{"DVDPlayer", "LivingRoom"},
																		{"Toilet", "Bath"},
																		{"WashingBasket", "Utility"}};

	static const QuestTables& Tables() { return Quests().GetTables(); }
	// A name that no quest has is expected to give an empty node, which CheckItStarts reports. An
	// empty node reads as empty text, so DependenciesOf finds nothing for it.
	static pugi::xml_node RowOf(const std::string& sID)
	{
		return Tables().GetQuestXML(Tables().GetQuestIndexFromID(sID));
	}

	// These must have -1 as their level, no dependencies and no need of a man or a woman, and
	// their XP is not counted towards a level.
	static bool HasOneChance(const std::string& sID)
	{
		return sID == "FirstSteps" || sID == "Nessa" || sID.starts_with("NewFamily");
	}

	// A household may lack such a person, so no other quest may depend on one of these. The Ghost
	// cell tells it for random givers; the five names are kept by hand.
	static bool NeedsAGender(const std::string& sID)
	{
		const std::string_view sGiver = RowOf(sID).child_value("Ghost");
		return sGiver == "RandomMale" || sGiver == "RandomFemale" ||
			   Names{"TheKing", "FunnyPairRoundOne", "FunnyPairSkinnyOne", "SlumberParty", "ElloEllo"}
				   .contains(sID);
	}

	// Rooms come first, because their quests have -1 in the table. That -1 also stands for the
	// quests with one chance, which become level 1 here.
	static int LevelOf(const std::string& sID)
	{
		return kRoomLevels.contains(sID) ? kRoomLevels.at(sID)
										 : std::max(1, Xml::Int(RowOf(sID), "LevelTriggered"));
	}

	static Names DependenciesOf(const std::string& sID)
	{
		Names names;
		std::istringstream cell(RowOf(sID).child_value("Dependancy"));
		// Names are split at commas and not trimmed, so a space after a comma would become part of
		// the name and the quest would not be found. An empty cell gives no names.
		for (std::string sName; std::getline(cell, sName, ',');)
			names.insert(sName);
		return names;
	}

	static void AddWhatComesBefore(const std::string& sID, Names& done)
	{
		Names before = DependenciesOf(sID);
		if (kOnTheWay.contains(sID))
			before.insert(kOnTheWay.at(sID));
		// Only a name that is new to the set is followed. That walks shared forerunners once and
		// ends a ring: if A needs B and B needs A, A lands in its own set, and CheckItStarts
		// reports it.
		for (const std::string& sBefore : before)
			if (done.insert(sBefore).second)
				AddWhatComesBefore(sBefore, done);
	}

	static void CheckItStarts(const std::string& sID, const Standing& standing)
	{
		const int iTrigger = Xml::Int(RowOf(sID), "LevelTriggered");
		EXPECT_EQ(Xml::Int(RowOf(sID), "Active"), 1);
		// The || binds before the question mark: either kind of quest must have -1, and all the
		// rest a level above 0.
		EXPECT_TRUE(HasOneChance(sID) || kRoomLevels.contains(sID) ? iTrigger == -1 : iTrigger > 0);
		EXPECT_LE(DependenciesOf(sID).size(), HasOneChance(sID) ? 0u : 2u);
		EXPECT_FALSE(HasOneChance(sID) && NeedsAGender(sID));
		EXPECT_FALSE(standing.done.contains(sID)) << "it waits for itself";
		if (iTrigger == 1 || iTrigger == 2) {
			EXPECT_TRUE(standing.done.contains("FirstSteps")) << "it would start in the tutorial";
		}
		// As the set holds the whole chain, one doubtful quest far back fails everything that
		// builds on it.
		for (const std::string& sBefore : standing.done) {
			EXPECT_TRUE(sBefore == ksCaves || RowOf(sBefore)) << "no quest is called " << sBefore;
			EXPECT_FALSE(sBefore.starts_with("NewFamily") || NeedsAGender(sBefore))
				<< sBefore << " may never come";
			EXPECT_LE(LevelOf(sBefore), standing.iLevel) << sBefore;
		}
	}

	// The goods, and all that they are made of. Of two with one name, the first is meant.
	static void CheckGoods(const std::string& sName, const Standing& standing,
						   const std::string& sOfTable = "")
	{
		SCOPED_TRACE(sName);
		for (ConsumableCategory& table : GameStats::Instance()->GetAllConsumableCategories()) {
			const auto goods =
				std::ranges::find(table.GetSettings(), sName, &ConsumableSettings::m_NameString);
			// With a table given, the same name in another table is passed over. Without one, the
			// first table that has the name decides.
			if (goods == table.GetSettings().end() || (!sOfTable.empty() && table.GetName() != sOfTable))
				continue;
			// Strictly below: for a quest of level 5, goods with 4 pass and goods with 5 don't.
			// Furniture, in CheckFurniture, may equal the level.
			EXPECT_LT(goods->m_iLevelUnlocked, standing.iLevel);
			EXPECT_EQ(goods->m_iCostPremium, 0);
			const bool bKnown = kGates.contains(table.GetName());
			EXPECT_TRUE(bKnown || !goods->m_Animal.empty())
				<< "say in kGates which quest opens the producer of the goods \"" << table.GetName() << '"';
			const std::string sGate = bKnown ? kGates.at(table.GetName()) : goods->m_Animal;
			EXPECT_TRUE(sGate.empty() || standing.done.contains(sGate)) << "it needs " << sGate;

			// Goods without a recipe end the descent. Ingredients are held to the standing of the
			// quest itself, so one that unlocks too late fails the finished goods.
			Recipe* pRecipe = Recipes().GetRecipeFromType(table.GetName(), goods->m_iType);
			for (int i = 0; pRecipe && i < pRecipe->GetNumIngredients(); ++i)
				CheckGoods(pRecipe->GetIngredient(i)->m_IngredientName, standing);
			return;
		}
		ADD_FAILURE() << "there are no such goods";
	}

	// The shop sells such a piece for coins.
	static void CheckFurniture(const std::string& sCategory, const Standing& standing,
							   const std::function<bool(const FurnitureSettings&)>& wanted)
	{
		// The assertion leaves this function, so the category is not looked up if the shop doesn't
		// list it.
		ASSERT_TRUE(std::ranges::count(FurnitureCatalogue::GetFurnitureCategoryListForShop(), sCategory))
			<< sCategory;
		EXPECT_TRUE(std::ranges::any_of(
			FurnitureManager::Instance()->GetFurnitureByCategory(sCategory)->m_aFurnitureSettings,
			[&](const FurnitureSettings& piece) {
				// One single piece has to meet all of this; a fitting piece for premium money and
				// a cheap one that doesn't fit won't do together.
				return wanted(piece) && !piece.IsPremium() && piece.m_iLevelUnlocked <= standing.iLevel;
			}))
			<< sCategory;
	}

	// Kinds of task not named here pass unchecked. Variable2 usually holds the goods or the
	// furniture category, but for PlaceFurniture the category is in Variable1 and Variable2 is the
	// piece. A Stock task with "-1" names no goods to check.
	static void CheckItCanBeDone(pugi::xml_node task, const Standing& standing)
	{
		const std::string sType = task.child_value("TaskType"), sWhat = task.child_value("Variable2");
		SCOPED_TRACE(sType);
		if (Names{"Cook", "ServeCook", "Press", "Hive", "Craft", "Plant", "Harvest", "StallSale", "Gift",
				  "GiftSewing"}
				.contains(sType))
			CheckGoods(sWhat, standing);
		else if (sType == "Stock" && sWhat != "-1")
			CheckGoods(sWhat, standing, kSupplies.at(task.child_value("Object")));
		else if (sType.starts_with("BuyFurniture") || sType == "FurnitureInteraction")
			CheckFurniture(sWhat, standing, [](auto&) { return true; });
		else if (sType == "PurchaseFurnitureOfValue")
			CheckFurniture(sWhat, standing,
						   [&](auto& piece) { return piece.m_iCost >= Xml::Int(task, "Variable1"); });
		else if (sType == "PlaceFurniture")
			CheckFurniture(task.child_value("Variable1"), standing,
						   [&](auto& piece) { return piece.m_name == sWhat; });
	}

	void CheckTaskRows(const std::string& sID, int iPage, const Standing& standing)
	{
		int iRequested = 0;
		for (pugi::xml_node task : Tables().GetQuestTasksXML(sID, iPage)) {
			CheckItCanBeDone(task, standing);
			// Matches both Request and WallRequest. The amounts are summed over one page, while
			// m_Requested lasts over all the quests of the test.
			if (std::string_view(task.child_value("TaskType")).ends_with("Request")) {
				iRequested += Xml::Int(task, "Variable1");
				EXPECT_TRUE(m_Requested.insert(task.child_value("Object")).second)
					<< task.child_value("Object") << " is never used up, and another quest asks for it";
			}
		}
		EXPECT_LE(iRequested, 6);
	}

	// In jewels. A page with a task that can't be skipped has no price.
	static double FeeToSkip(const QuestData& page)
	{
		double fFee = 0;
		for (QuestTask* pTask : page.GetTasks()) {
			// One such task keeps the whole page from being skipped. Infinity lets any reward pass
			// the comparison in CheckBuiltPage.
			if (pTask->CalculateQuestSkipFee() == 0)
				return std::numeric_limits<double>::infinity();
			fFee += pTask->m_iSkipFee;
		}
		return fFee;
	}

	// What takes the player's own decision.
	static bool IsNeverSkipped(const QuestTask& task)
	{
		using Task = QuestTask;
		return std::set<int>{Task::kiQuestTaskTypeBuildRoom,	Task::kiQuestTaskTypeAddFamilyRoom,
							 Task::kiQuestTaskTypeUpgradeRoom,	Task::kiQuestTaskTypeUpgradeFunctionalItem,
							 Task::kiQuestTaskTypeRenameHouse,	Task::kiQuestTaskTypeAddFamilyMember,
							 Task::kiQuestTaskTypeBirthdayData, Task::kiQuestTaskTypeCompleteProfile,
							 Task::kiQuestTaskTypeMemberEra,	Task::kiQuestTaskTypeTakePicture}
			.contains(task.m_iTaskType);
	}

	static void CheckBuiltPage(const QuestData& page, const std::string& sID)
	{
		EXPECT_EQ(page.GetNumTasks(), Tables().GetQuestTasksXML(sID, page.m_iQuestPage).size())
			<< "an unknown type";
		EXPECT_TRUE(page.GetNumTasks() >= 1 && page.GetNumTasks() <= 3);
		// The fee must be at least twice the jewels: a page that gives 3 has to cost 6 or more.
		EXPECT_LE(2 * page.questReward().jewelAmount, FeeToSkip(page)) << "skipping it pays";
		EXPECT_FALSE(page.m_sQuestTitle.empty() || page.m_sQuestText.empty() ||
					 page.m_sQuestCompleteText.empty());
		for (QuestTask* pTask : page.GetTasks()) {
			EXPECT_FALSE(pTask->GetText().empty());
			EXPECT_GE(pTask->m_iTargetItem, QuestTask::kiAnyItem) << "the item is of another table";
			EXPECT_TRUE(Errands::KnowsDeedFor(*pTask))
				<< "the player who never cheats needs a row for this kind of task in Errands.cpp";
			// Exactly one of the two must hold. A fee on a listed kind fails just as a missing fee
			// on any other kind does.
			EXPECT_NE(pTask->CalculateQuestSkipFee() > 0, IsNeverSkipped(*pTask))
				<< "a kind of task that TaskSkipFee.cpp doesn't know can't be skipped";
			if (const std::string sIcon = pTask->GetIconPath(); !sIcon.empty())
				GameMain::Instance()->LoadSprite(sIcon); // a missing picture fails the test
		}
	}

	static void CheckItIsBuilt(uint32_t uiQuest, const std::string& sID)
	{
		// Cleared first, so that the search below finds only what building this quest has logged.
		TraceLog::Clear();
		const auto quest = New<QuestGroup>(uiQuest, Tables(), std::nullopt);
		EXPECT_TRUE(quest->HasPages());
		EXPECT_FALSE(TraceLog::Contains("item name doesn't exist"));
		for (const QuestData* pPage : quest->GetPages())
			CheckBuiltPage(*pPage, sID);
	}

	// What is busy with a task, and can't be with another's meanwhile.
	static std::string ApplianceOf(pugi::xml_node task)
	{
		const std::string sType = task.child_value("TaskType");
		if (sType == "Press" || sType == "Hive")
			return sType;
		// A Craft task doesn't name its maker, so the table that holds the goods stands for it.
		if (sType == "Craft")
			for (ConsumableCategory& table : GameStats::Instance()->GetAllConsumableCategories())
				if (std::ranges::count(table.GetSettings(), std::string(task.child_value("Variable2")),
									   &ConsumableSettings::m_NameString))
					return table.GetName();
		return Names{"Stock", "Cook", "ServeCook", "UpgradeFunctionalItem"}.contains(sType)
				   ? task.child_value("Object")
				   : "";
	}

	// Whether the quests of its level are at hand as soon as the level is: no room has to be opened first.
	static bool IsSureToCome(const std::string& sID, const Standing& standing)
	{
		constexpr int kiLevelsToOpenARoom = 2;
		// A room gets two levels to be opened in. With "PoolRoom" at 20 among the forerunners, a
		// quest of level 21 is not sure (20 > 19), but one of level 22 is (20 > 20 fails).
		return !HasOneChance(sID) && !NeedsAGender(sID) && !kRoomLevels.contains(sID) &&
			   std::ranges::none_of(standing.done, [&](const std::string& sBefore) {
				   return kRoomLevels.contains(sBefore) &&
						  kRoomLevels.at(sBefore) > standing.iLevel - kiLevelsToOpenARoom;
			   });
	}

	// How long what the task puts out keeps its place from the next thing.
	static double MinutesTaken(pugi::xml_node task)
	{
		// The row's m_fEnergy is taken as minutes for one helping, so two helpings of 15 make 30.
		// A name found in no row gives 0.
		if (std::string_view(task.child_value("TaskType")) != "Stock")
			return 0;
		for (const ConsumableSettings& row :
			 *GameStats::Instance()->GetConsumableCategory(kSupplies.at(task.child_value("Object"))))
			if (row.m_NameString == task.child_value("Variable2"))
				return row.m_fEnergy * Xml::Int(task, "Variable1");
		return 0;
	}

	// GoogleTest makes a new fixture for every test, so this starts empty and fills up as one test
	// goes through the quests.
	Names m_Requested;
};

TEST_F(QuestTablesTest, NoQuestOfTheFirstHourKeepsTheNextWaiting)
{
	for (pugi::xml_node quest : Tables().GetQuestXML(0).parent().children()) {
		const std::string sID = quest.child_value("ID");
		SCOPED_TRACE(sID);
		// Only first pages are looked at, of quests up to level 5: 30 minutes are allowed below
		// level 5 and 60 at it.
		for (pugi::xml_node task : Tables().GetQuestTasksXML(sID, 0))
			if (const int iLevel = LevelOf(sID); iLevel <= 5 && !kRoomLevels.contains(sID)) {
				EXPECT_LE(MinutesTaken(task), iLevel < 5 ? 30 : 60);
			}
	}
}

TEST_F(QuestTablesTest, OpenQuestsDontWaitForEachOthersAppliances)
{
	// Appliance, then quest, then all that comes before that quest. Several pages of one quest
	// fall into one entry, so a quest is never set against itself.
	std::map<std::string, std::map<std::string, Names>> users;
	for (pugi::xml_node quest : Tables().GetQuestXML(0).parent().children()) {
		const std::string sID = quest.child_value("ID");
		Names before;
		AddWhatComesBefore(sID, before);
		for (int iPage = 0; iPage < std::ssize(Tables().GetSubQuestXML(sID)); ++iPage)
			for (pugi::xml_node task : Tables().GetQuestTasksXML(sID, iPage))
				users[ApplianceOf(task)][sID] = before;
	}
	users.erase("");
	// Guards the loops below, which would pass without comparing anything if the tables gave no
	// appliances.
	EXPECT_GT(users.size(), 8u);
	for (const auto& [sAppliance, quests] : users)
		for (const auto& [sOne, beforeOne] : quests)
			for (const auto& [sOther, beforeOther] : quests)
				EXPECT_TRUE(sOne == sOther || beforeOne.contains(sOther) || beforeOther.contains(sOne))
					<< sOne << " and " << sOther << " can both be open, and want the " << sAppliance;
}

TEST_F(QuestTablesTest, EveryQuestIsReachedCanBeDoneAndPaysItsShare)
{
	Play("relative mother Sue\nrelative sister Eve\nrelative brother Max");
	EXPECT_LE(Tables().GetNumQuests(), 256u) << "a saved game has a bit for each of so many";
	EXPECT_EQ(Tables().GetQuestIndexFromID("Party5"), int(QuestGroup::kiQuestParty5));

	std::map<int, double> xpOfLevel;
	for (uint32_t i = QuestGroup::kiQuestHomeImprovments; i < Tables().GetNumQuests(); ++i) {
		const std::string sID = Tables().GetQuestXML(i).child_value("ID");
		SCOPED_TRACE(sID);
		// A second row with the same ID would be found at the number of the first.
		EXPECT_EQ(Tables().GetQuestIndexFromID(sID), int(i)) << "its ID is taken";
		CheckItIsBuilt(i, sID);

		Standing standing{.iLevel = LevelOf(sID)};
		// Must come before the checks below, which read standing.done.
		AddWhatComesBefore(sID, standing.done);
		CheckItStarts(sID, standing);
		// The tutorial ends at the second level.
		if (HasOneChance(sID))
			standing.iLevel = 2;
		int iPage = 0;
		for (pugi::xml_node page : Tables().GetSubQuestXML(sID)) {
			CheckTaskRows(sID, iPage++, standing);
			const int iXP = QuestReward::FromCell(page.child_value("Reward")).xpAmount;
			EXPECT_GT(iXP, 0);
			// Every page counts towards the level at which its quest begins, even if the player
			// gets to it later.
			if (IsSureToCome(sID, standing))
				xpOfLevel[standing.iLevel] += iXP;
		}
	}
	// Whoever has done all that is asked reaches the next level by it, and never finds the log empty.
	for (int iLevel = 2; iLevel < kiLastLevel; ++iLevel) {
		// The index is one less than the level. If the step is 1000, the quests of that level must
		// give between 1000 and 1100. A level without quests reads as 0 and fails.
		const double fStep = GameStats::GetNextLevelXP(iLevel - 1);
		EXPECT_GE(xpOfLevel[iLevel], fStep) << "level " << iLevel;
		EXPECT_LE(xpOfLevel[iLevel], 1.1 * fStep) << "level " << iLevel;
	}
	Play("wait 1");
}
