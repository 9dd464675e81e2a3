/*
 * Runs the quest manager on small quest tables that each test writes for itself. Most tests write
 * their quests, start them by number or level, act through scripted lines or direct reports, and
 * then read stages, counters, saved records or the screen. Time matters: completed dependencies
 * release quests at a later RefreshTasks or wait, not at the call that completes them. Save hands
 * over what changed and returns how many records that was, so a second Save with nothing in
 * between gives 0, and Reload builds the quests again from what was kept.
 */
#include "game/play/GameMain.h"
#include "goals/quest/screens/QuestBox.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "tests/goals/quest/WrittenQuests.h"
#include "world/character/Character.h"

using QuestManagerTest = WrittenQuests;

TEST(QuestPages, ReadTheirRewardAndNames)
{
	auto amounts = [](const char* sCell) {
		const QuestReward reward = QuestReward::FromCell(sCell);
		return std::array{reward.coinAmount, reward.xpAmount, reward.energyAmount, reward.jewelAmount};
	};
	EXPECT_EQ(amounts("255,25,2,0"), (std::array{255, 25, 2, 0}));
	// The fourth number comes out ten times as large, 4 as 40, while the other three are taken as
	// written. The line above can't show this, as its fourth number is 0.
	EXPECT_EQ(amounts("1,2,3,4"), (std::array{1, 2, 3, 40}));
	// A short cell is allowed: the amounts it leaves out are 0.
	EXPECT_EQ(amounts("9"), (std::array{9, 0, 0, 0}));
	// With no person the text comes back untouched, percent sign included. With a person the sign
	// is dropped, as the list in the next test shows.
	EXPECT_EQ(QuestData::ProcessTaskCommands("50% off", nullptr), "50% off");
}

TEST_F(QuestManagerTest, QuestsStartOnceAndInTheirTurn)
{
	// Nothing in this test builds the ballroom, so a quest with this page stays open once it has
	// begun.
	const Page never{{"BuildRoom", "", "", "Ballroom"}};
	Write({{2, {{never}}},
		   {4, {.aPages = {never}, .iLevel = 7}},
		   {5, {.aPages = {never}, .sDependancy = "Q4", .iLevel = 1}},
		   {6, {.aPages = {never}, .sDependancy = "Q4,Nonsense", .sGiver = "Ghost", .iLevel = 1}},
		   {7, {.aPages = {never}, .iLevel = 1, .iActive = 0}},
		   {8, {.aPages = {never}, .sDependancy = "FunctionalRoom_Caves", .iLevel = 1}},
		   {9, {}},
		   {10, {.aPages = {never}, .sGiver = "RandomFemale"}},
		   {79, {{never}}}});
	// Level 6 is one short of quest 4. Quests 5 and 6 have their level already but wait for Q4, so
	// nothing may begin.
	Quests().TriggerQuestsFromLevelUp(6);
	Quests().RefreshTasks();
	EXPECT_TRUE(Quests().GetActiveQuests().empty());
	EXPECT_TRUE(Quests().IsQuestUnlocked("Q5")) << "it is still to come";
	// Quest 5 still waits, 7 is inactive, 9 has no pages and 10 finds no giver. 80 and ~0u lie
	// beyond the last quest written and must be refused like the others.
	for (uint32_t uiRefused : {5u, 7u, 9u, 10u, 80u, ~0u})
		EXPECT_FALSE(Quests().TriggerQuest(uiRefused)) << uiRefused;

	Quests().TriggerQuestsFromLevelUp(7);
	// Level 8 is past quest 4's level too, and must not start it a second time: the count stays at
	// 1.
	Quests().TriggerQuestsFromLevelUp(8);
	ASSERT_EQ(Quests().GetActiveQuests().size(), 1u);
	EXPECT_EQ(TaskOf().GetText(), "Help Tom Smith.");
	Person* pTom = FamilyManager::Instance()->GetPersonByID(Running().m_iOwnerID);
	// The name is looked up whenever the text is asked for, not stored when the quest starts, so a
	// new surname shows at once.
	pTom->SetSurname("Baker");
	EXPECT_EQ(TaskOf().GetText(), "Help Tom Baker.");
	pTom->SetSurname("Smith");
	EXPECT_TRUE(Quests().PersonHasQuest(pTom->GetPersonID()));
	// One command is replaced per text, so the second %GetFullName% stays. An unknown command
	// leaves nothing behind, and a lone percent sign is lost.
	for (auto [sText, sShown] : {std::pair{"%GetPossesiveName% room", "Tom Smith's room"},
								 {"%GetFullName% and %GetFullName%", "Tom Smith and %GetFullName%"},
								 {"a%Nickname%b", "ab"},
								 {"50% off", "50 off"}})
		EXPECT_EQ(QuestData::ProcessTaskCommands(sText, pTom), sShown);

	// Completing quest 4 frees both 5 and 6, but a poll starts just one of them. Quest 6 follows
	// during the wait although it also names "Nonsense": a dependency that is no quest holds
	// nothing up. Quest 8 waits for the caves themselves.
	Quests().SetQuestComplete(4);
	Quests().RefreshTasks();
	EXPECT_EQ(Quests().GetQuestStage(5), 0);
	EXPECT_EQ(Quests().GetQuestStage(6), -1) << "one is released at each poll";
	Play("wait 0.5\nexpect quest 6 0\nexpect quest 8 none\nopen caves\nwait 0.5\nexpect quest 8 0");

	EXPECT_TRUE(Quests().TriggerQuest(2));
	EXPECT_FALSE(Quests().IsQuestActive(2)) << "the tutorial's are not saved";
	Value record;
	Quests().GetServerData(record);
	// Each quest is one bit, by its number. Quest 4 alone gives 16; the active ones give 16 + 32 +
	// 64 + 256 = 368. A completed quest keeps its active bit, and quest 2 sets none.
	EXPECT_EQ(record["QuestsComplete"], 1 << 4);
	EXPECT_EQ(record["QuestsActive"], 1 << 4 | 1 << 5 | 1 << 6 | 1 << 8);

	Play("relative mother Sue");
	pTom->GetCharacter()->SetIsIll(true);
	EXPECT_FALSE(Quests().TriggerQuest(QuestGroup::kiQuestTheKing)) << "the only man is ill";
}

TEST_F(QuestManagerTest, ThePartysPlannerMayHaveNoRoomForTheCouch)
{
	Person* pTom = FamilyManager::Instance()->GetAllPeople().back();
	const Ref<Room> room = pTom->GetRoom();
	// Quest 53 is marked done before both attempts, so the missing room is all that separates the
	// refusal from the start.
	Play("quest done 53");
	pTom->SetRoom(nullptr);
	EXPECT_FALSE(Quests().TriggerQuest(QuestGroup::kiQuestParty5));
	pTom->SetRoom(room);
	EXPECT_TRUE(Quests().TriggerQuest(QuestGroup::kiQuestParty5));
}

TEST_F(QuestManagerTest, ProgressSurvivesALoadAndNoPageIsPaidTwice)
{
	Write({{4,
			{{{{"FurnitureInteraction", "", "Beds"}, {"FamilyMember", "2"}}, {{"Gift", "3", "Strawberry"}}}}},
		   {31, {{{{"GeneralTidy", "50"}, {"Plant", "4", "Carrot"}}}}}});
	Quests().TriggerQuest(4);
	Quests().TriggerQuest(31);
	Quests().RefreshTasks();
	// Five is every task of every page: 2 + 1 for quest 4 and 2 for quest 31.
	EXPECT_EQ(Save(), 5u) << "a new quest is saved whole";
	Quests().RefreshTasks();
	EXPECT_EQ(Save(), 0u);

	Quests().TriggerFurnitureInteraction("Beds", TheHouse().GetLivingRoom());
	Quests().RefreshTasks();
	// The household has two people from the start, so "FamilyMember" was met already and the beds
	// alone changed a record.
	EXPECT_EQ(Save(), 1u);
	Reload();
	EXPECT_EQ(Quests().GetQuestStage(4), 0) << "it has not been paid for";
	GameMain::Instance()->m_bDisableSaving = true; // this test takes what is due
	// The purse is emptied first, so that the 7 coins at the end are the reward and nothing else.
	Play("coins 0\nwait for \"QUEST COMPLETE!\" 3\nwait 1\ntouch \"OK\"\nwait 1\ntouch \"OK\"\n"
		 "wait until pickups 0\nexpect coins 7");
	Save();
	Reload();
	ASSERT_EQ(Quests().GetQuestStage(4), 1);
	EXPECT_FALSE(Running(1).IsNew());
	Play("wait 2\nexpect no \"QUEST COMPLETE!\"");
	EXPECT_FALSE(PopupManager::Instance()->HasPopup()) << "the request of before the load holds nothing up";

	// Running quest 1 is now quest 4 on its Gift page, and running quest 0 is quest 31.
	const int iGift = TaskOf(1).m_iTargetItem;
	Quests().ReportCraftGift(iGift, false);
	Quests().ReportCraftGift(iGift, false);
	// This report doesn't count: after the load the counter stands at 2, not 3.
	Quests().ReportCraftGift(iGift, true);
	TaskOf(0, 1).Skip();
	TheHouse().GetLivingRoom()->SetupRubbish(2);
	TheHouse().GetLivingRoom()->ClearRubbish();
	Quests().RefreshTasks();
	const int iCleaned = TaskOf(0).m_iCurrentCounter;
	ASSERT_GT(iCleaned, 0);
	Save();

	auto entry = [](int iQuest, int iPage, int iTask) {
		return Value{{"QuestID", iQuest}, {"QuestPage", iPage}, {"TaskID", iTask},
					 {"TaskType", 0},	  {"TaskComplete", 1},	{"TaskFlags", 0}};
	};
	Value incomplete = entry(31, 0, 0);
	incomplete.erase("TaskFlags");
	// Each record is marked complete but can't be placed: page -1, task -1, page 5 of two, quests
	// -1 and 999, one without TaskFlags, and a bare number. If one were accepted, the counters
	// below would differ or the load would fail.
	Reload(
		{entry(4, -1, 0), entry(4, 1, -1), entry(4, 5, 0), entry(-1, 0, 0), entry(999, 0, 0), incomplete, 7});
	Quests().RefreshTasks();
	EXPECT_EQ(TaskOf(1).m_iCurrentCounter, 2);
	EXPECT_EQ(TaskOf(0).m_iCurrentCounter, iCleaned);
	EXPECT_TRUE(TaskOf(0, 1).isSkipped());
	EXPECT_EQ(Save(), 0u);
}

TEST_F(QuestManagerTest, AnOlderSaveOwesOnlyTheVisitToNessa)
{
	const int iNessa = QuestGroup::kiQuestNessa;
	// Two people live in the house, so both tasks are met as soon as the quests start.
	Write({{4, {{{{"FamilyMember", "2"}}}}}, {iNessa, {{{{"FamilyMember", "2"}}}}}});
	Value asOnceSaved = Value::array();
	for (int iQuest : {4, iNessa}) {
		Quests().TriggerQuest(iQuest);
		asOnceSaved.push_back({{"QuestID", iQuest},
							   {"QuestPage", 0},
							   {"TaskID", 0},
							   {"TaskType", 0},
							   {"TaskComplete", 1},
							   {"TaskFlags", 0}});
	}
	// Both records say the same, yet quest 4 counts as complete, while Nessa's stays open and
	// shows its completion once more.
	Reload(asOnceSaved);
	EXPECT_TRUE(Quests().IsQuestComplete(4));
	EXPECT_FALSE(Quests().IsQuestComplete(iNessa));
	Play("wait for \"QUEST COMPLETE!\" 3");
}

TEST_F(QuestManagerTest, TheScreensCopeWithManyQuestsAndWithNone)
{
	std::map<int, Quest> aQuests;
	for (int i = 4; i < 11; ++i)
		aQuests[i] = {{{{"Request", "3", "", "Tent"}, {"Harvest", "2", "Carrot"}, {"RoomValue", "9000"}}}};
	aQuests[5] = {{{{"WallRequest", "1", "", "Tent"}}}};
	aQuests[52] = {{{{"FamilyMember", "1"}}}};
	Write(aQuests);
	for (int i = 4; i < 11; ++i)
		Quests().TriggerQuest(i);
	// Quest 10 is not on the first page of the list. After next_1 the list is closed and opened
	// again, and Quest 10 is touched without turning the page, so the list has to remember its
	// place.
	Play(R"(wait 0.5
		touch control_quest
		wait 1.5
		picture quest_menu_full
		expect no "Quest 10"
		touch next_1
		wait 1
		touch CloseButton
		wait 1
		touch control_quest
		wait 1.5
		touch "Quest 10"
		wait 0.5
		expect "Acquire 3 Tents"
		picture quest_box_three
		service offline
		wait 1
		touch "Ask Friends"
		wait for "regain a connection" 2
		wait 1
		picture quest_box_offline)");
	Ghost::Instance()->Dismiss();
	Play("service online\nwait 1");
	// The neighbours have now arrived, but there are none, which must give another answer than the
	// lost connection did.
	FacebookFriends::Instance()->AddNeighbourObject(Value::array());
	Play("touch \"Ask Friends\"\nwait for \"no neighbours\" 2\nexpect no \"Tasks Complete\"\nwait 1\ntouch "
		 "\"NO\"\nwait 1\nexpect play free\ntouch control_quest\nwait 1.5");
	// The list is still open when the manager starts afresh, so its entry for Quest 10 is stale
	// and must not open a box.
	Quests().Init();
	Play("touch \"Quest 10\"\nexpect no \"Please.\"\ntouch CloseButton\nwait 1");

	// A page that was never finished has no tick to wait for.
	Quests().TriggerQuest(4);
	auto box = New<QuestBox>();
	box->ShowBox(Running().GetCurrentQuest(), QuestIcon::kiIconTypeGhost, -1, {.bAnimateCompletion = true});
	Play("touch \"OK\"");
	EXPECT_FALSE(box->IsShowing());

	Quests().TriggerQuest(QuestGroup::kiQuestParty3);
	Play("wait for \"QUEST COMPLETE!\" 8\nwait 2\nexpect no \"x7\"\npicture quest_party\ntouch \"OK\"\nwait "
		 "1\nexpect no \"Please.\"");
}

TEST_F(QuestManagerTest, OddJobsComeToFamiliesOfFour)
{
	OddJobs& jobs = Quests().GetOddJobs();
	Play("relative mother Sue");
	jobs.Update(OddJobs::kfFirstWait + 1);
	EXPECT_FALSE(jobs.IsRunning());
	// The first wait had already run out with three people, so the fourth gets an offer almost at
	// once.
	Play("relative sister Eve\nwait 0.1\nexpect odd_job offered");

	for (int i = 0; i < 20; ++i) {
		EXPECT_NE(jobs.GetKind(), QuestManager::kiRandomTaskFindPerson) << "that takes five";
		EXPECT_NE(jobs.GetOwnerID(), HouseOwner()->GetPersonID());
		// Time spent on a job must not shorten the wait for the next: after the job ends, kfWait -
		// 1 is too early and 2 more is enough.
		jobs.Update(1000);
		Quests().EndRandomQuest(true);
		jobs.Update(OddJobs::kfWait - 1);
		ASSERT_FALSE(jobs.IsRunning());
		jobs.Update(2);
		ASSERT_TRUE(jobs.IsRunning());
	}

	// Its owner is gone.
	Play("relative brother Max");
	// Max came first so that four people are left once the owner is deleted; with three, no new
	// job would come.
	Person* pOwner = FamilyManager::Instance()->GetFamilyMember(jobs.GetOwnerID());
	FamilyManager::Instance()->DeletePerson(pOwner);
	Play("wait 1\nexpect odd_job none");
	jobs.Update(OddJobs::kfWait + 1);
	EXPECT_TRUE(jobs.IsRunning());
}
