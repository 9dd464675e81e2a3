/*
 * Builds one page of a quest from table rows and keeps count of its finished tasks. QuestGroup
 * makes the page, hands it the task rows and calls Setup when the page opens; from then on polls
 * and saves ask IsComplete and ProgressMade again and again. m_pTasks and m_MarkedCompletedTasks
 * grow together, so that one index serves both.
 */
#include "goals/quest/QuestData.h"

#include "goals/quest/tasks/TaskTypes.h"
#include "world/family/FamilyManager.h"

QuestData::QuestData(uint32_t uiQuest, uint32_t uiPage, std::string sTitle, const pugi::xml_node& row)
	: m_iQuestID(uiQuest),
	  m_iQuestPage(uiPage),
	  m_sQuestTitle(std::move(sTitle)),
	  m_sQuestText(row.child_value("IntroText")),
	  m_sQuestCompleteText(row.child_value("CompletionText")),
	  m_QuestReward(QuestReward::FromCell(row.child_value("Reward")))
{}

bool QuestData::CreateTaskFromXML(const pugi::xml_node& row, int iOwnerID, bool bRestoring)
{
	const TaskType* pType = TaskType::Named(row.child_value("TaskType"));
	// A row of an unknown type is left out, yet the answer is true, so the rest of the quest can
	// still be built.
	if (!pType) {
		Trace("ERROR: UNHANDLED QUEST TASK");
		return true;
	}
	// The task's number is its index in m_pTasks, by which GetTask finds it again when saved
	// progress comes back.
	auto task = New<QuestTask>(m_iQuestID, m_iQuestPage, GetNumTasks(), pType->eKind);
	if (!pType->Aim(*task,
					TaskRow(row, *this, FamilyManager::Instance()->GetPersonByID(iOwnerID), bRestoring)))
		return false;
	m_pTasks.push_back(task);
	m_MarkedCompletedTasks.push_back(false);
	return true;
}

std::string QuestData::ProcessTaskCommands(const std::string& sText, const Person* pPerson)
{
	const size_t iOpen = sText.find('%');
	if (!pPerson || iOpen == std::string::npos)
		return sText;
	const size_t iClose = sText.find('%', iOpen + 1);
	// A lone percent sign is dropped: "50% off" becomes "50 off".
	if (iClose == std::string::npos)
		return std::string(sText).erase(iOpen, 1);

	const std::string sCommand = sText.substr(iOpen + 1, iClose - iOpen - 1);
	const std::string sName = sCommand == "GetFullName"		   ? pPerson->GetFullName()
							  : sCommand == "GetPossesiveName" ? pPerson->GetPossesiveName()
															   : "";
	return sText.substr(0, iOpen) + sName + sText.substr(iClose + 1);
}

Person* QuestData::GetRandomRelative(int iGender, Person* pOwner)
{
	FamilyManager* pFamily = FamilyManager::Instance();
	// Only the ID is kept. If GetFamilyMember finds nobody for it later, the answer is null and no
	// other relative is picked.
	std::optional<uint32_t>& chosen = iGender == Person::kiGenderMale ? m_randomMale : m_randomFemale;
	Person* pRelative =
		chosen ? pFamily->GetFamilyMember(*chosen) : pFamily->GetRandomFamilyMember(pOwner, iGender);
	if (pRelative)
		chosen = pRelative->GetPersonID();
	return pRelative;
}

void QuestData::Setup()
{
	for (QuestTask* pTask : m_pTasks)
		pTask->SetupTask();
}

bool QuestData::IsComplete()
{
	// With three tasks seen done in the order 0, 2, 1 the index becomes 1. A page without tasks is
	// complete at once, and its index stays -1.
	for (uint32_t i = 0; i < GetNumTasks(); ++i)
		if (m_pTasks[i]->IsComplete() && !m_MarkedCompletedTasks[i]) {
			m_MarkedCompletedTasks[i] = true;
			if (++m_iNumCompleteTasks == GetNumTasks())
				m_iIndexOfCompleteQuestTask = int(i);
		}
	return m_iNumCompleteTasks == GetNumTasks();
}

bool QuestData::ProgressMade()
{
	bool bAny = false;
	// There is no early exit, because each changed task needs its own mark for the save.
	for (QuestTask* pTask : m_pTasks)
		if (pTask->TakeProgressChanged()) {
			pTask->SetDirty();
			bAny = true;
		}
	return bAny;
}
