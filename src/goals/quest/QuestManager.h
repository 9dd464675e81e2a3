#pragma once
#include "goals/quest/OddJobs.h"
#include "goals/quest/QuestFlags.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/QuestTables.h"
#include "platform/base/Value.h"

class QuestBox;
class QuestCompleteBox;

// The quests of the house: what starts them, what they hear of the player's deeds, and the way of a finished
// page to its celebration. A quest is named by its row in the table (QuestIDs); one beyond the table is never
// complete, active or started.
class QuestManager : public Object
{
public:
	using Groups = std::vector<Ref<QuestGroup>>;

	QuestManager();
	void StoreXML(const Xml& quests, const Xml& parts, const Xml& tasks)
	{
		m_Tables = {quests, parts, tasks};
	}
	const QuestTables& GetTables() const { return m_Tables; }
	// Before each house is loaded.
	void Init();
	void Update(double fSeconds);
	// Looks at the tasks now instead of a tenth of a second from now.
	void RefreshTasks();

	// ---- Starting quests

	// True when the quest has begun, or waits for what it depends on. Asking again does no harm.
	bool TriggerQuest(uint32_t uiQuest) { return Trigger(uiQuest, std::nullopt); }
	// All that are due by the level as the player sees it.
	void TriggerQuestsFromLevelUp(int iLevel);
	void TriggerMissedQuests(int iLevel) { TriggerQuestsFromLevelUp(iLevel); }
	// For a room that is opened early. A quest that is running still runs to its end.
	void SetQuestComplete(uint32_t uiQuest);

	// ---- How they stand

	bool IsQuestComplete(uint32_t uiQuest) const { return m_Flags.IsComplete(uiQuest); }
	// It stays so when the quest is complete.
	bool IsQuestActive(uint32_t uiQuest) const { return m_Flags.IsActive(uiQuest); }
	// The page that is in progress, or -1.
	int GetQuestStage(uint32_t uiQuest) const;
	// In spite of its name: whether the quest with that ID is still to come.
	bool IsQuestUnlocked(const std::string& sID) const;
	int GetQuestIndexFromID(const std::string& sID) const { return m_Tables.GetQuestIndexFromID(sID); }
	uint32_t GetQuestCompletedCount() const { return m_Flags.CountComplete(); }
	// The person has asked for something that is still to be done.
	bool PersonHasQuest(int iPersonID) const;
	const Groups& GetActiveQuests() const { return m_pActiveQuests; }
	// An open page has such a task, and it isn't done yet.
	bool IsAskedFor(const std::function<bool(const QuestTask&)>& isIt) const;
	// A quest that waits for others has such a task.
	bool WillBeAskedFor(const std::function<bool(const QuestTask&)>& isIt) const;
	// A page is done, and the next look at the tasks will find it.
	bool isQuestCompletionActive() const;

	// ---- What the player does. An item is a row of its own table, not an inventory id.

	// The kind is QuestTask::kiQuestTaskTypePlant or kiQuestTaskTypeHarvest.
	void ReportCropAction(int iItem, Room* pRoom, uint32_t uiKind, int iAmount = 1);
	void ReportServeFood(int iMeal);
	void ReportCraftGift(int iItem, bool bSewn);
	void TriggerFurnitureInteraction(const std::string& sCategory, Room* pRoom = nullptr);
	void TriggerFurniturePlacement(const std::string& sCategory, int iFurnitureIndex, Room* pRoom);

	// ---- The two boxes

	void ShowQuestBox(QuestData* pPage, int iIconType, int iOwnerID);
	// The quest box, that is; the list of quests is a menu like any other.
	bool QuestMenuShowing() const;
	void closeQuestBox();
	void closeQuestCompleteBox();
	// The celebration has paid for that page, which goes into the same save.
	void SetPagePaid(const QuestData& page);
	// After the celebration: the quest's next page, if it has one.
	void ShowQuestCompleteDetails();
	// No icon stands over a quest's owner, so nothing follows from it.
	void SetQuestIconsVisible(bool bVisible) { m_bQuestIconsVisible = bVisible; }

	// ---- Odd jobs

	static constexpr int kiRandomTaskHideAndSeek = 0, kiRandomTaskFindObject = 1, kiRandomTaskFindPerson = 2;
	// Somebody has one to give; the player has taken it up.
	bool isRandomQuestRunning() const { return m_OddJobs.IsRunning(); }
	bool isRandomQuestActive() const { return m_OddJobs.IsTakenUp(); }
	uint32_t randomQuestOwner() const { return m_OddJobs.GetOwnerID(); }
	int findPersonID() const { return m_OddJobs.m_iFindPersonID; }
	void SetFindPersonID(int iPersonID) { m_OddJobs.m_iFindPersonID = iPersonID; }
	void SetRandomTaskRunning(bool bTakenUp) { m_OddJobs.SetTakenUp(bTakenUp); }
	void EndRandomQuest(bool bFailed = false) { m_OddJobs.End(bFailed); }
	OddJobs& GetOddJobs() { return m_OddJobs; }

	// ---- Saving. Which quests are complete and active is in the player's record; their tasks are a list.

	void GetServerData(Value& record) const { m_Flags.Write(record); }
	void InitFromServerData(const Value& document);
	void InitQuestsFromServerData(const Value& tasks);
	// The changed tasks of the running quests, and then those of pages that have ended since the last save.
	Value SaveAllQuestProgress();
	Value GetQuestProgressList();
	// At a neighbour's: the player's own tasks that asked for the visit.
	Value TakeDoneByVisit();
	// What has changed goes into the next save, also if no poll comes before it.
	void UpdateQuestSaveList();

protected:
	~QuestManager() override;

private:
	// With the saved owner the quest is one that is being restored.
	bool Trigger(uint32_t uiQuest, std::optional<int> savedOwner);
	bool DependenciesMet(const QuestGroup& group) const;
	void AddToCurrentQuests(const Ref<QuestGroup>& group, bool bRestoring = false);
	void Poll();
	void QueueChanges(const Ref<QuestGroup>& group);
	void ReleaseWaitingQuest();
	void TriggerQuestComplete();
	void OnQuestCompleteBoxClosedShowQuestMenu();
	void CountVisit(const Value& tasks);
	bool AsksForVisit(const Value& savedTask) const;
	void TriggerActiveQuests(const Value& tasks);
	void CyclePartiallyCompletedQuests();
	void ForEachCurrentTask(const std::function<void(QuestTask&)>& report);
	void ForEachTask(const std::function<void(QuestTask&)>& report);

	QuestTables m_Tables;
	QuestFlags m_Flags;
	OddJobs m_OddJobs;
	// A quest waits for others, is active, and at the end of each page queues for its celebration.
	Groups m_pWaitingQuests, m_pActiveQuests, m_pCompletedQuests;
	Groups m_pQuestsToSave;
	Value m_DoneByVisit;
	Ref<QuestGroup> m_pLastCompletedQuest;
	Ref<QuestBox> m_pQuestBox;
	Ref<QuestCompleteBox> m_pQuestCompleteBox;
	double m_questUpdateTimer = 0;
	bool m_bQuestIconsVisible = true;
};
