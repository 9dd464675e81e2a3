#include "goals/quest/tasks/TaskTypes.h"
#include "tests/goals/quest/WrittenQuests.h"

// The game's own tables, in a house with two men and two women besides the player.
class QuestTablesTest : public WrittenQuests
{
protected:
	static const QuestTables& Tables() { return Quests().GetTables(); }
	static bool IsWritten(uint32_t uiQuest) { return Xml::Int(Tables().GetQuestXML(uiQuest), "Active") != 0; }

	static bool IsStartedByTheGame(uint32_t uiQuest)
	{
		constexpr uint32_t kaQuests[] = {7,	  148, 22,	23,	 24,  25,  26,	27,	 28,  29,
										 73,  169, 149, 150, 151, 152, 153, 154, 230, 179,
										 180, 181, 231, 224, 225, 226, 227, 228, 229};
		return std::ranges::count(kaQuests, uiQuest);
	}

	static bool CanBeReached(int iQuest, int iDepth = 0)
	{
		if (iQuest == -1)
			return true;
		if (!IsWritten(iQuest) || iDepth > int(Tables().GetNumQuests()))
			return false;
		const auto quest = New<QuestGroup>(iQuest, Tables(), -1);
		return (IsStartedByTheGame(iQuest) || Xml::Int(Tables().GetQuestXML(iQuest), "LevelTriggered") > 0) &&
			   CanBeReached(quest->m_iQuestDependancy, iDepth + 1) &&
			   CanBeReached(quest->m_iQuestDependancy2, iDepth + 1);
	}

	static void CheckPage(const QuestData& page, const char* sID)
	{
		EXPECT_EQ(page.GetNumTasks(), Tables().GetQuestTasksXML(sID, page.m_iQuestPage).size())
			<< "an unknown type";
		EXPECT_TRUE(page.GetNumTasks() >= 1 && page.GetNumTasks() <= 3);
		EXPECT_FALSE(page.m_sQuestTitle.empty() || page.m_sQuestText.empty() ||
					 page.m_sQuestCompleteText.empty());
		EXPECT_GT(page.questReward().xpAmount, 0);
		for (const QuestTask* pTask : page.GetTasks()) {
			EXPECT_FALSE(pTask->m_sTaskString.empty());
			EXPECT_GE(pTask->m_iTargetItem, QuestTask::kiAnyItem) << "the item is of another table";
			if (const std::string sIcon = pTask->GetIconPath(); !sIcon.empty())
				GameMain::Instance()->LoadSprite(sIcon); // a missing picture fails the test
		}
	}
};

TEST_F(QuestTablesTest, EveryWrittenQuestCanBeBuiltAndReached)
{
	Play("relative mother Sue\nrelative sister Eve\nrelative brother Max");
	ASSERT_EQ(Tables().GetNumQuests(), 232u);
	EXPECT_EQ(Tables().GetQuestIndexFromID("Party5"), int(QuestGroup::kiQuestParty5));

	for (uint32_t i = 0; i < Tables().GetNumQuests(); ++i) {
		const char* sID = Tables().GetQuestXML(i).child_value("ID");
		SCOPED_TRACE(sID);
		EXPECT_EQ(Tables().GetQuestIndexFromID(sID), int(i)) << "its ID is taken";
		if (!IsWritten(i))
			continue;
		TraceLog::Clear();
		const auto quest = New<QuestGroup>(i, Tables(), std::nullopt);
		EXPECT_TRUE(quest->HasPages());
		EXPECT_FALSE(TraceLog::Contains("item name doesn't exist"));
		for (const QuestData* pPage : quest->GetPages())
			CheckPage(*pPage, sID);

		const std::string_view sWaitsFor = Tables().GetQuestXML(i).child_value("Dependancy");
		EXPECT_EQ((quest->m_iQuestDependancy != -1) + (quest->m_iQuestDependancy2 != -1) +
					  !!quest->m_pFunctionalRoomDependancy,
				  sWaitsFor.empty() ? 0 : std::ranges::count(sWaitsFor, ',') + 1)
			<< "an unknown dependency";
		EXPECT_TRUE(CanBeReached(i));
	}
	Play("wait 1");
}
