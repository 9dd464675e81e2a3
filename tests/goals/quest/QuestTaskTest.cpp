/*
 * Tries one kind of quest task after another against the deed that should complete it. Each case
 * names a task, its fee for skipping, a deed that falls short and one that suffices; Check writes
 * the task into quest 4, starts it and performs both in that order. The household is not set up
 * again between the cases of one test, so a case may build on what earlier ones left behind and
 * their order matters. The last test turns this round, with tasks that can't be set at all.
 */
#include "goals/minigames/Camera.h"
#include "tests/goals/quest/WrittenQuests.h"
#include "world/character/Character.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

class QuestTaskTest : public WrittenQuests
{
protected:
	using Deed = std::function<void()>;
	struct Case
	{
		Task task;
		// What skipping must cost; 0 is for a task that can't be skipped.
		int iFee;
		// The second deed comes on top of the first, so the two may add up: for two items, each
		// deed adds one.
		Deed notEnough, enough;
	};

	Deed Do(const std::string& sLines)
	{
		// The text is captured by copy, because the deed is played long after Do has returned.
		return [=, this] { Play(sLines); };
	}
	static Person& Ada() { return *HouseOwner(); }
	static Person& Tom() { return *FamilyManager::Instance()->GetAllPeople().at(1); }

	// Each beside a task that keeps the page open.
	void Check(const std::vector<Case>& aCases)
	{
		for (const Case& test : aCases) {
			SCOPED_TRACE(test.task.sType + " " + test.task.sVariable2);
			Write({{4, {{{test.task, {"BuildRoom", "", "", "Ballroom"}}}}}});
			ASSERT_TRUE(Quests().TriggerQuest(4));
			Quests().RefreshTasks();
			EXPECT_EQ(TaskOf().CalculateQuestSkipFee(), test.iFee);
			if (const std::string sIcon = TaskOf().GetIconPath(); !sIcon.empty())
				New<Sprite>()->LoadSprite(sIcon); // a missing picture fails the test
			test.notEnough();
			EXPECT_FALSE(TaskOf().IsComplete());
			// Takes away the changes so far, so that the Save after the second deed counts just
			// the record of this task. The ballroom task beside it must not change.
			Save();
			test.enough();
			EXPECT_TRUE(TaskOf().IsComplete());
			EXPECT_EQ(Save(), 1u);
		}
	}
};

TEST_F(QuestTaskTest, EachKindKnowsItsDeedAndItsPrice)
{
	auto crop = [](int iItem, Room* pRoom, uint32_t uiKind, int iAmount) -> Deed {
		return [=] { Quests().ReportCropAction(iItem, pRoom, uiKind, iAmount); };
	};
	auto born = [](Person& person, int iYear) -> Deed {
		// Holds the person by reference, so the person has to stay in the family until Check has
		// run the deed.
		return [&person, iYear] { person.SetDateOfBirth(FamilyDate(iYear, 0, 1)); };
	};
	auto clear = [](Room* pRoom) -> Deed { return [=] { pRoom->ClearRubbish(); }; };
	constexpr uint32_t kuiPlant = QuestTask::kiQuestTaskTypePlant,
					   kuiHarvest = QuestTask::kiQuestTaskTypeHarvest;
	// An item number means something only together with its room: item 1 from the garden is no
	// Apple, while item 1 from the orchard is.
	Room *pGarden = TheHouse().GetGarden(), *pOrchard = TheHouse().GetOrchard();
	Room *pCaves = TheHouse().GetRoomByID(House::m_iCavesRoomID), *pLounge = TheHouse().GetLivingRoom();
	Character &ada = *Ada().GetCharacter(), &tom = *Tom().GetCharacter();
	// The birthday and the house name are set back first; otherwise "BirthdayData" and
	// "RenameHouse" could be complete before their deeds.
	Ada().SetDateOfBirth({});
	TheHouse().SetHouseName(House::ksDefaultHouseName, false);

	// Mind the order when adding a case. "CompleteProfile" brings in Sue as the third person, and
	// Eve, in the case after it, is then the fourth that "FamilyMember" asks for. Limits are tried
	// from both sides: for "MemberEra" with 1930, a birth in 1930 is too late and one in 1929 will
	// do. Where the quest's owner is meant, Tom first gets a wrong style and then the right one;
	// for "ChangeYourAppearance" a change to Tom doesn't count, but the same change to Ada does.
	Check({
		{{"BuildRoom", "", "", "Bathroom"}, 0, Do("open kitchen"), Do("open bathroom")},
		{{"ConstructRoom", "2"}, 0, Do("coins 9000\nwork build Tom"), [] { Tom().GetRoom()->SetBuilt(); }},
		{{"UpgradeRoom", "2"}, 0, Do("resize Tom 1"), Do("resize Tom 2")},
		{{"Tidy"}, 1, clear(pLounge), clear(Tom().GetRoom())},
		{{"GeneralTidy", "2"},
		 1,
		 [&] { Play("litter livingroom 1"), pLounge->ClearRubbish(); },
		 [&] { Play("litter livingroom 1"), pLounge->ClearRubbish(); }},
		{{"RenameHouse"}, 0, [] {}, [] { TheHouse().SetHouseName("Rookery", false); }},
		{{"ChangeWallPaperWithRoom"}, 1, Do("decorate Tom 78 3"), Do("decorate Tom 4 3")},
		{{"ChangeFlooringWithRoom"}, 1, Do("decorate Tom 5 3"), Do("decorate Tom 5 4")},
		{{"ChangeWallPaper", "2"}, 1, Do("decorate Ada 78 100"), Do("decorate Ada 4 100")},
		{{"ChangeFloor", "2"}, 1, [] {}, Do("decorate Ada 4 4")},
		{{"FurnitureInteraction", "", "Beds"},
		 1,
		 [] { Quests().TriggerFurnitureInteraction("Sofas"); },
		 [] { Quests().TriggerFurnitureInteraction("Beds"); }},
		{{"BirthdayData"}, 0, born(Ada(), 1980), born(Tom(), 1950)},
		{{"MemberEra", "1930"}, 0, born(Tom(), 1930), born(Tom(), 1929)},
		{{"ChangeYourAppearance", "18"}, 1, [&] { tom.ChangeHeadWear(2); }, [&] { ada.ChangeHeadWear(2); }},
		{{"ChangeAppearance", "18", "-1", "QuestOwner"},
		 1,
		 [&] { tom.ChangeHeadWear(0); },
		 [&] { tom.ChangeHeadWear(3); }},
		{{"ChangeAppearance", "0", "2", "QuestOwner"},
		 1,
		 [&] { tom.ChangeUpperBodyCostume(1); },
		 [&] { tom.ChangeUpperBodyCostume(2); }},
		{{"ChangeAppearance", "9", "2", "QuestOwner"},
		 1,
		 [&] { tom.ChangeHairStyle(1); },
		 [&] { tom.ChangeHairStyle(2); }},
		{{"ChangeAppearance", "19", "1", "QuestOwner"},
		 1,
		 [&] { tom.ChangeFullCostume(1); },
		 [&] { tom.ChangeFullCostume(2); }},
		{{"Plant", "2", "Carrot"}, 1, crop(7, pGarden, kuiHarvest, 2), crop(7, pGarden, kuiPlant, 2)},
		{{"Harvest", "2", "Apple"}, 1, crop(1, pGarden, kuiHarvest, 2), crop(1, pOrchard, kuiHarvest, 5)},
		{{"Harvest", "4", "Copper"}, 5, crop(0, pCaves, kuiHarvest, 4), crop(1, pCaves, kuiHarvest, 4)},
		{{"Inventory", "2", "rat"}, 3, Do("item 200000 +1"), Do("item 200000 +1")},
		{{"Request", "2", "", "Tent"}, 3, Do("item 190004 +1"), Do("item 190004 +1")},
		{{"TakePhoto"}, 0, [] {}, [] { Camera::Instance()->bPictureTakenThisSession = true; }},
		{{"CompleteProfile", "3"},
		 0,
		 Do("relative mother Sue"),
		 [] { FamilyManager::Instance()->GetAllPeople().back()->SetDateOfBirth(FamilyDate(1955, 0, 1)); }},
		{{"FamilyMember", "4"}, 0, [] {}, Do("relative sister Eve")},
	});
}

TEST_F(QuestTaskTest, FurnitureAndAppliancesAreCounted)
{
	Play("open Tom kitchen");
	FunctionalObjectManager* pObjects = FunctionalObjectManager::Instance();
	// Has to come before the lookups, which dereference what they find.
	pObjects->AddOwnedAppliances();
	FunctionalObject& tv = *pObjects->GetFunctionalObjectFromID("DVDPlayer");
	FunctionalObject& table = *pObjects->GetFunctionalObjectFromID("KitchenTable");
	// Both deeds report the same sofa and differ only in whose room it is in: Ada's doesn't count,
	// Tom's does.
	auto place = [](Person& person) -> Deed {
		return [&person] { Quests().TriggerFurniturePlacement("Sofas", 1, person.GetRoom()); };
	};
	// However long it stands there, it is one filling.
	auto fill = [](FunctionalObject& object, int iRow, int iSlot, const char* sTable) -> Deed {
		return [=, &object] {
			// The slot is emptied and the tasks polled before it is filled, so that they see a new
			// filling. The twenty polls afterwards must add nothing: "Stock" with 2 is still open
			// after the first fill and complete after the second.
			object.ClearConsumable(0);
			object.ClearConsumable(iSlot);
			Quests().RefreshTasks();
			ASSERT_TRUE(object.AddConsumable(iRow, iSlot, StockSlots::TableOf(sTable)));
			for (int i = 0; i < 20; ++i)
				Quests().RefreshTasks();
		};
	};
	// Set above the better of the two rooms, so that neither meets it yet: values of 100 and 130
	// would give 150.
	const std::string sRent = std::to_string(
		std::max(Ada().GetRoom()->GetRentalValue(true), Tom().GetRoom()->GetRentalValue(true)) + 20);

	// For "BuyFurniture" the gift counts too: a plant bought, one given and another bought make
	// the 3. The second "PlaceFurniture" case fails the right sofa at Ada's and the wrong one at
	// Tom's before the right one goes to Tom. "ServeCook" isn't met by a dish on the table, only
	// by the report that it was served.
	Check({
		{{"RoomValue", sRent}, 1, [] {}, Do("furnish Ada Sofas 0 6 5")},
		{{"BuyFurnitureForPerson", "1", "Sofas"},
		 1,
		 Do("furnish Tom Plants 0 2 5"),
		 Do("furnish Tom Sofas 0 6 5")},
		{{"NumFurniture", "5"}, 2, Do("furnish Tom Chairs 0 2 8"), Do("furnish Tom Chairs 0 5 8")},
		{{"BuyFurniture", "3", "Plants"},
		 1,
		 Do("furnish Ada Plants 0 2 5\ngift_furniture Plants 0"),
		 Do("furnish Ada Plants 0 14 5")},
		{{"PurchaseFurnitureOfValue", "400", "Plants"}, 1, [] {}, Do("furnish Tom Plants 5 14 5")},
		{{"PlaceFurniture", "Sofas", "Sky Couch"}, 8, place(Ada()), place(Tom())},
		{{"PlaceFurniture", "Sofas", "Sky Couch"},
		 8,
		 Do("furnish Ada Sofas 1 10 5\nfurnish Tom Sofas 2 10 5"),
		 Do("furnish Tom Sofas 1 10 5")},
		{{"UpgradeFunctionalItem", "2", "", "DVDPlayer"}, 0, [&] { tv.Upgrade(1); }, [&] { tv.Upgrade(2); }},
		{{"Stock", "2", "-1", "DVDPlayer"}, 1, fill(tv, 0, 0, "LivingRoom"), fill(tv, 1, 0, "LivingRoom")},
		{{"Stock", "1", tv.GetRow(0)->m_NameString, "DVDPlayer"},
		 1,
		 fill(tv, 1, 0, "LivingRoom"),
		 fill(tv, 0, 0, "LivingRoom")},
		{{"ServeCook", "2", StockSlots::TableOf("Oven")[3].m_NameString, "KitchenTable"},
		 1,
		 fill(table, 3, 1, "Oven"),
		 [] { Quests().ReportServeFood(3); }},
	});
}

TEST_F(QuestTaskTest, AQuestThatNamesWhatTheHouseLacksIsNotStarted)
{
	// Some of these are real things in the wrong task: Copper can be harvested but not planted,
	// and Carrot planted but not crafted. "-1" is accepted for appearance 18 in the first test,
	// but not for 0 or 2 here.
	for (const Task& task : std::vector<Task>{{"BuildRoom", "", "", "Dungeon"},
											  {"Stock", "1", "-1", "Jukebox"},
											  {"PlaceFurniture", "Beds", "Bed of Nails"},
											  {"Request", "1", "", "Unicorn"},
											  {"Plant", "1", "Copper"},
											  {"Craft", "1", "Carrot"},
											  {"ChangeAppearance", "0", "9999", "QuestOwner"},
											  {"ChangeAppearance", "2", "-1", "QuestOwner"},
											  {"ChangeAppearance", "0", "-1", "RandomFemale"}})
	{
		// The task stands alone on its page, so no other task can make the quest worth starting.
		Write({{4, {{{task}}}}});
		EXPECT_FALSE(Quests().TriggerQuest(4)) << task.sType << " " << task.sVariable1;
	}
}
