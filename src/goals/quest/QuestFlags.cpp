/*
 * Keeps four flags for each quest and packs two of them, as bits, into numbered words of the
 * player's record. Reset sizes the list from the tables and must come before Read, since the
 * setters pass over a quest beyond the list, and Read sets flags but clears none.
 */
#include "goals/quest/QuestFlags.h"

#include "goals/quest/QuestTables.h"
#include "platform/base/Members.h"

// Room for 8 * 32 = 256 quests. Quest 59 is bit 27 of word 1, which is saved as "QuestsActive2"; a
// row from 256 on would not be saved.
static constexpr uint32_t kuiQuestWords = 8, kuiQuestsInWord = 32;

// "QuestsActive", "QuestsActive2", "QuestsActive3" …
static std::string QuestWordKey(const std::string& sName, uint32_t uiWord)
{
	return uiWord == 0 ? sName : sName + std::to_string(uiWord + 1);
}

void QuestFlags::Reset(const QuestTables& tables)
{
	m_aQuests.clear();
	for (uint32_t i = 0; i < tables.GetNumQuests(); ++i)
		m_aQuests.push_back({.bDisabled = Xml::Int(tables.GetQuestXML(i), "Active") == 0});
}

void QuestFlags::SetActive(uint32_t uiQuest, bool bActive)
{
	if (uiQuest < m_aQuests.size())
		m_aQuests[uiQuest].bActive = bActive;
}

bool QuestFlags::SetComplete(uint32_t uiQuest)
{
	// The exchange yields the old flag, so of several calls for one quest only the first answers
	// true.
	return uiQuest < m_aQuests.size() && !std::exchange(m_aQuests[uiQuest].bComplete, true);
}

void QuestFlags::SetRewardDue(uint32_t uiQuest, bool bDue)
{
	if (uiQuest < m_aQuests.size())
		m_aQuests[uiQuest].bRewardDue = bDue;
}

uint32_t QuestFlags::CountComplete() const
{
	return std::ranges::count_if(m_aQuests,
								 [](const Flags& quest) { return quest.bComplete && !quest.bDisabled; });
}

void QuestFlags::Write(Value& record) const
{
	for (uint32_t uiWord = 0; uiWord < kuiQuestWords; ++uiWord) {
		uint32_t uiComplete = 0, uiActive = 0;
		for (uint32_t uiBit = 0; uiBit < kuiQuestsInWord; ++uiBit) {
			const uint32_t uiQuest = uiWord * kuiQuestsInWord + uiBit;
			// While its reward is due the quest is written as not complete, so that a load in
			// between doesn't lose the reward. IsComplete is false beyond the table, which keeps
			// the index after it in range.
			uiComplete |= uint32_t(IsComplete(uiQuest) && !m_aQuests[uiQuest].bRewardDue) << uiBit;
			uiActive |= uint32_t(IsActive(uiQuest)) << uiBit;
		}
		record[QuestWordKey("QuestsComplete", uiWord)] = uiComplete;
		record[QuestWordKey("QuestsActive", uiWord)] = uiActive;
	}
}

void QuestFlags::Read(const Value& record)
{
	for (uint32_t uiWord = 0; uiWord < kuiQuestWords; ++uiWord) {
		const uint32_t uiComplete = IntOf(record, QuestWordKey("QuestsComplete", uiWord));
		const uint32_t uiActive = IntOf(record, QuestWordKey("QuestsActive", uiWord));
		for (uint32_t uiBit = 0; uiBit < kuiQuestsInWord; ++uiBit) {
			if (uiComplete >> uiBit & 1)
				SetComplete(uiWord * kuiQuestsInWord + uiBit);
			if (uiActive >> uiBit & 1)
				SetActive(uiWord * kuiQuestsInWord + uiBit, true);
		}
	}
}
