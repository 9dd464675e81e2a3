#pragma once

#include "goals/quest/QuestGroup.h"
#include "platform/base/Value.h"

class Room;
class Xml;

// The quests: what starts them, how far they are, what they pay.
// Not built yet: no quest starts; the saved progress stays as it is.
class QuestManager : public Object
{
public:
	void StoreXML(const Xml& quests, const Xml& parts, const Xml& tasks) {}
	void Init() {}
	void Update(double fSeconds) {}
	void TriggerMissedQuests(int iDisplayLevel) {}
	void TriggerQuestsFromLevelUp(int iLevel) {}
	void TriggerFurnitureInteraction(const std::string& sCategory, Room* pRoom = nullptr) {}
	void TriggerFurniturePlacement(const std::string& sCategory, int iFurnitureIndex, Room* pRoom) {}
	bool TriggerQuest(uint32_t uiQuest) { return false; }
	void RefreshTasks() {}
	bool IsQuestComplete(uint32_t uiQuest) const { return false; }
	void SetQuestComplete(uint32_t uiQuest) {}
	const std::vector<Ref<QuestGroup>>& GetActiveQuests() const { return m_aActive; }

	bool QuestMenuShowing() const { return false; }
	void SetQuestIconsVisible(bool bVisible) {}
	void closeQuestBox() {}
	void closeQuestCompleteBox() {}
	bool isQuestCompletionActive() const { return false; }

	// The odd jobs that family members ask for.
	static constexpr int kiRandomTaskHideAndSeek = 0, kiRandomTaskFindObject = 1, kiRandomTaskFindPerson = 2;
	int findPersonID() const { return 0; }
	void SetFindPersonID(int iPersonID) {}
	void SetRandomTaskRunning(bool bTakenUp) {}
	bool isRandomQuestRunning() const { return false; }
	bool isRandomQuestActive() const { return false; }
	uint32_t randomQuestOwner() const { return 0; }
	void EndRandomQuest(bool bFailed = false) {}

	void InitFromServerData(const Value& document) {}
	void InitQuestsFromServerData(const Value& tasks) {}
	// Adds the quest words to a record.
	void GetServerData(Value& record) const {}
	Value SaveAllQuestProgress() { return Value::array(); }
	Value GetQuestProgressList() { return Value::array(); }

private:
	std::vector<Ref<QuestGroup>> m_aActive;
};
