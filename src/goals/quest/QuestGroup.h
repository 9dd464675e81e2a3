#pragma once
#include "goals/quest/QuestData.h"
#include "goals/quest/QuestIDs.h"
#include "goals/quest/QuestIcon.h"

class QuestTables;

// A quest that has been triggered: who asks for it, what it waits for, its pages, and which of them is open.
class QuestGroup : public Object, public QuestIDs
{
public:
	// With the saved owner the quest is one that is being restored.
	QuestGroup(uint32_t uiQuest, const QuestTables& tables, std::optional<int> savedOwner);
	// A quest that this house cannot play has no pages, and must not be asked for any.
	bool HasPages() const { return !m_pQuests.empty(); }

	uint32_t GetQuestID() const { return m_iQuestIndex; }
	bool PersonIsOwner(int iPersonID) const { return iPersonID == m_iOwnerID; }
	// Its newest page has not been looked at.
	bool IsNew() const { return m_bNewQuest; }
	void SetNew(bool bNew) { m_bNewQuest = bNew; }
	// All that it asks for comes from neighbours.
	bool ContainsSharedTasks() const;

	// ---- Pages

	const std::vector<Ref<QuestData>>& GetPages() const { return m_pQuests; }
	QuestData* GetCurrentQuest() const { return m_pQuests[m_iCurrentQuest]; }
	int GetCurrentQuestStage() const { return int(m_iCurrentQuest); }
	int GetCurrentNumTasks() const { return int(GetCurrentQuest()->GetNumTasks()); }
	int GetCurrentTasksComplete() const;
	void BeginQuest();
	// Of the current page.
	bool IsComplete() const { return GetCurrentQuest()->IsComplete(); }
	// The current page is the last.
	bool IsFinished() const { return m_iCurrentQuest + 1 == m_pQuests.size(); }
	// Turns the page; false when there is no other.
	bool IncQuest();
	// So many pages have had their celebration and their reward. The next save carries it.
	void SetPagesPaid(int iPages);
	bool KnowsPagesPaid() const { return m_PagesPaid.has_value(); }
	bool IsPagePaid() const;
	// Opens the quest box on the current page.
	void ClickIconCallback();

	// ---- Saving

	bool TaskProgressToSave();
	// Appends the entries of the tasks that are due; each is handed out once.
	void GetAllTasksAsServerList(Value& list);
	void SetupTaskFromServerData(const Value& entry);

	std::string m_sQuestTitle;
	int m_iIconType = QuestIcon::kiIconTypeRandomRelative, m_iOwnerID = -1;
	// Quests that must be complete first, or -1, and a room that must be built.
	int m_iQuestDependancy = -1, m_iQuestDependancy2 = -1;
	Weak<Room> m_pFunctionalRoomDependancy;

private:
	bool FindOwner(std::optional<int> savedOwner);
	bool TitleAllowsIt() const;
	void ReadDependencies(std::string_view sCell, const QuestTables& tables);
	bool BuildPages(std::string_view sID, const QuestTables& tables, bool bRestoring);
	Room* GetOwnersRoom() const;

	const uint32_t m_iQuestIndex;
	std::vector<Ref<QuestData>> m_pQuests;
	size_t m_iCurrentQuest = 0;
	std::optional<int> m_PagesPaid; // none while an old save is restored, which doesn't tell
	bool m_bNewQuest = false;
};
