#pragma once
#include "platform/base/ValueFwd.h"

class QuestTables;

// For each row of the quest table, whether it is offered at all, has begun and is done. The last two are
// saved in the player's record, a bit for each quest. A quest is not saved as done while its last reward is
// due.
class QuestFlags
{
public:
	// Nothing has begun.
	void Reset(const QuestTables& tables);

	bool IsDisabled(uint32_t uiQuest) const
	{
		return uiQuest >= m_aQuests.size() || m_aQuests[uiQuest].bDisabled;
	}
	bool IsActive(uint32_t uiQuest) const { return uiQuest < m_aQuests.size() && m_aQuests[uiQuest].bActive; }
	bool IsComplete(uint32_t uiQuest) const
	{
		return uiQuest < m_aQuests.size() && m_aQuests[uiQuest].bComplete;
	}
	void SetActive(uint32_t uiQuest, bool bActive);
	// True when it was not complete before.
	bool SetComplete(uint32_t uiQuest);
	void SetRewardDue(uint32_t uiQuest, bool bDue);
	uint32_t CountComplete() const;

	void Write(Value& record) const;
	void Read(const Value& record);

private:
	struct Flags
	{
		bool bDisabled = false, bActive = false, bComplete = false, bRewardDue = false;
	};
	std::vector<Flags> m_aQuests;
};
