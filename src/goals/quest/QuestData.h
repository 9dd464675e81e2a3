#pragma once
#include "goals/quest/QuestReward.h"
#include "goals/quest/tasks/QuestTask.h"

namespace pugi {
class xml_node;
}

// One page of a quest: what its owner asks, the tasks, what the owner says afterwards, and the reward.
class QuestData : public Object
{
public:
	QuestData(uint32_t uiQuest, uint32_t uiPage, std::string sTitle, const pugi::xml_node& row);

	// False when the row needs somebody or something that the house lacks.
	bool CreateTaskFromXML(const pugi::xml_node& row, int iOwnerID, bool bRestoring);
	// Puts the person's name in place of the first %GetFullName% or %GetPossesiveName%.
	static std::string ProcessTaskCommands(const std::string& sText, const Person* pPerson);
	// Somebody of that gender other than the quest's owner, and the same for all tasks of the page.
	Person* GetRandomRelative(int iGender, Person* pOwner);

	const std::vector<Ref<QuestTask>>& GetTasks() const { return m_pTasks; }
	QuestTask* GetTask(uint32_t i) const { return i < m_pTasks.size() ? m_pTasks[i].get() : nullptr; }
	uint32_t GetNumTasks() const { return uint32_t(m_pTasks.size()); }

	// The page becomes the current one.
	void Setup();
	// A task that was once seen done stays counted, whatever becomes of it.
	bool IsComplete();
	// The task that was the last to be done; -1 until then.
	int indexOfCompleteQuestTask() const { return m_iIndexOfCompleteQuestTask; }
	// Marks the tasks that have changed for the next save, and says whether there were any.
	bool ProgressMade();

	const QuestReward& questReward() const { return m_QuestReward; }
	void SetQuestReward(const QuestReward& reward) { m_QuestReward = reward; }

	const uint32_t m_iQuestID, m_iQuestPage;
	std::string m_sQuestTitle, m_sQuestText, m_sQuestCompleteText;

private:
	std::vector<Ref<QuestTask>> m_pTasks;
	std::vector<bool> m_MarkedCompletedTasks;
	uint32_t m_iNumCompleteTasks = 0;
	int m_iIndexOfCompleteQuestTask = -1;
	QuestReward m_QuestReward;
	std::optional<uint32_t> m_randomMale, m_randomFemale;
};
