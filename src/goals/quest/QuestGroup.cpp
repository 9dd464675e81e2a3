/*
 * Turns a row of the quest table into a playable quest: it finds an owner, reads what the quest
 * waits for and builds all pages with their tasks at once. QuestManager then opens one page after
 * another with BeginQuest and IncQuest. The number of paid pages travels inside the entries of the
 * tasks, so a new count marks tasks for saving, and a load gathers it from those entries.
 */
#include "goals/quest/QuestGroup.h"

#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/QuestOwner.h"
#include "platform/base/Members.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/object/PiggyBank.h"

QuestGroup::QuestGroup(uint32_t uiQuest, const QuestTables& tables, std::optional<int> savedOwner)
	: m_iQuestIndex(uiQuest)
{
	// The order matters: the title check and the pages both need m_iOwnerID, which FindOwner sets.
	// Whatever fails on the way leaves m_pQuests empty, and HasPages tells the caller.
	const pugi::xml_node row = tables.GetQuestXML(uiQuest);
	m_sQuestTitle = row.child_value("Name");
	m_iIconType = QuestOwner::IconTypeOf(row.child_value("Ghost"));
	if (!row || !FindOwner(savedOwner) || !TitleAllowsIt())
		return;
	ReadDependencies(row.child_value("Dependancy"), tables);
	if (!BuildPages(row.child_value("ID"), tables, savedOwner.has_value()))
		m_pQuests.clear();
}

bool QuestGroup::FindOwner(std::optional<int> savedOwner)
{
	// A saved owner who no longer fits is replaced by a new choice, so a restored quest can change
	// hands.
	const std::optional<int> owner = savedOwner && QuestOwner::StillFits(*savedOwner, m_iIconType)
										 ? savedOwner
										 : QuestOwner::Choose(m_iQuestIndex, m_iIconType);
	m_iOwnerID = owner.value_or(QuestOwner::kiNobody);
	return owner.has_value();
}

bool QuestGroup::TitleAllowsIt() const
{
	if (m_sQuestTitle == "Birthday Surprise!") {
		Trace("Error : Birthday Surprise not set up yet!");
		return false;
	}
	// It takes two.
	FamilyManager* pFamily = FamilyManager::Instance();
	// The owner is passed so as to be left out of the search; a second female has to live here.
	return m_sQuestTitle != "Slumber Party" ||
		   pFamily->GetRandomFamilyMember(pFamily->GetPersonByID(m_iOwnerID), Person::kiGenderFemale);
}

void QuestGroup::ReadDependencies(std::string_view sCell, const QuestTables& tables)
{
	while (!sCell.empty()) {
		const std::string_view sName = sCell.substr(0, sCell.find(','));
		// Takes the name and its comma. The last name has no comma, and the minimum keeps the cut
		// within the cell. "A,FunctionalRoom_Caves,B" puts A in the first dependency, the caves in
		// the room and B in the second dependency. Other rooms are passed over.
		sCell.remove_prefix(std::min(sName.size() + 1, sCell.size()));
		if (sName == "FunctionalRoom_Caves")
			m_pFunctionalRoomDependancy = TheHouse().GetCavesRoom();
		else if (sName.find("FunctionalRoom_") == std::string_view::npos)
			(m_iQuestDependancy == -1 ? m_iQuestDependancy : m_iQuestDependancy2) =
				tables.GetQuestIndexFromID(sName);
	}
}

static bool HasSofa(const Room* pRoom)
{
	return pRoom && std::ranges::any_of(pRoom->GetFurniture(), [](const FurnitureObject* pPiece) {
			   return pPiece->GetCategory() == "Sofas";
		   });
}

bool QuestGroup::BuildPages(std::string_view sID, const QuestTables& tables, bool bRestoring)
{
	for (pugi::xml_node pageRow : tables.GetSubQuestXML(sID)) {
		// A page's number is its index in m_pQuests, which is how saved entries find it again.
		const int iPage = int(m_pQuests.size());
		QuestData& page =
			*m_pQuests.emplace_back(New<QuestData>(m_iQuestIndex, iPage, m_sQuestTitle, pageRow));
		// The usual text is replaced only when the owner's room has no sofa at the time the quest
		// is built.
		if (sID == "Party5" && iPage == 0 && !HasSofa(GetOwnersRoom())) {
			page.m_sQuestText =
				"I don't suppose I could have a couch in my room? Oh, and could you fetch me a "
				"soda while you're at it?";
			page.m_sQuestCompleteText =
				"A cold can of soda and a brand new couch to drink it on- this is the "
				"life! I love living here!";
		}
		for (pugi::xml_node taskRow : tables.GetQuestTasksXML(sID, iPage))
			if (!page.CreateTaskFromXML(taskRow, m_iOwnerID, bRestoring))
				return false;
		// The first save after its start carries the whole quest.
		if (!bRestoring)
			std::ranges::for_each(page.GetTasks(), &QuestTask::SetDirty);
	}
	// A new quest knows that nothing is paid. A restored one stays without a count until a saved
	// entry brings it.
	if (!bRestoring)
		m_PagesPaid = 0;
	return true;
}

Room* QuestGroup::GetOwnersRoom() const
{
	const Person* pOwner = FamilyManager::Instance()->GetPersonByID(m_iOwnerID);
	return pOwner ? pOwner->GetRoom() : nullptr;
}

bool QuestGroup::ContainsSharedTasks() const
{
	for (const QuestData* pPage : m_pQuests)
		for (const QuestTask* pTask : pPage->GetTasks())
			if (pTask->m_iTaskType != QuestTask::kiQuestTaskTypeRequest)
				return false;
	return true;
}

// ---- Pages

int QuestGroup::GetCurrentTasksComplete() const
{
	// Asks the tasks afresh, without the marks that QuestData::IsComplete keeps.
	return std::ranges::count_if(GetCurrentQuest()->GetTasks(), &QuestTask::IsDone);
}

void QuestGroup::BeginQuest()
{
	GetCurrentQuest()->Setup();

	// The first two quests bring their own props.
	constexpr int kiEmptyBox = 1004, kiFirstRent = 30;
	Room* pOwnersRoom = GetOwnersRoom();
	// Pages count from 0, so the fridge and the table arrive with the second page.
	if (m_iQuestIndex == kiQuestBuildKitchen && m_iCurrentQuest == 1) {
		Room* pKitchen = TheHouse().GetKitchen();
		New<CardboardBox>(16, 0, CardboardBox::kiContentsFridge, pKitchen);
		New<CardboardBox>(10, 3, CardboardBox::kiContentsTable, pKitchen);
	} else if (m_iQuestIndex == kiQuestRelativeRoom && pOwnersRoom) {
		if (m_iCurrentQuest == 0)
			New<CardboardBox>(0, 4, kiEmptyBox, pOwnersRoom);
		else if (m_iCurrentQuest == 1 && pOwnersRoom->m_pBank)
			pOwnersRoom->m_pBank->AddMoneyToBank(kiFirstRent);
	}
}

bool QuestGroup::IncQuest()
{
	if (IsFinished())
		return false;
	++m_iCurrentQuest;
	return true;
}

void QuestGroup::SetPagesPaid(int iPages)
{
	m_PagesPaid = iPages;
	// The count has no entry of its own; it goes out with the tasks of the page that is now open.
	std::ranges::for_each(GetCurrentQuest()->GetTasks(), &QuestTask::SetDirty);
}

bool QuestGroup::IsPagePaid() const
{
	// With a count of 2, pages 0 and 1 are paid and page 2 is not. Without a count, a complete
	// page is taken as paid.
	if (m_PagesPaid)
		return GetCurrentQuestStage() < *m_PagesPaid;
	// An older save was made on the way back from Nessa, before the visit was paid for.
	return IsComplete() && m_iQuestIndex != kiQuestNessa;
}

void QuestGroup::ClickIconCallback() { Quests().ShowQuestBox(GetCurrentQuest(), m_iIconType, m_iOwnerID); }

// ---- Saving

// Of every page, since furniture is used and placed for pages that are still to come.
bool QuestGroup::TaskProgressToSave()
{
	bool bAny = false;
	// Written with |= because || would stop asking after the first page with progress, and changes
	// on later pages would go unmarked.
	for (QuestData* pPage : m_pQuests)
		bAny |= pPage->ProgressMade();
	return bAny;
}

void QuestGroup::GetAllTasksAsServerList(Value& list)
{
	for (const QuestData* pPage : m_pQuests)
		for (QuestTask* pTask : pPage->GetTasks())
			if (pTask->IsDirty()) {
				list.push_back(pTask->GetAsServerDataObject());
				list.back()["TaskOwner"] = m_iOwnerID;
				list.back()["PagesPaid"] = m_PagesPaid.value_or(0);
			}
}

void QuestGroup::SetupTaskFromServerData(const Value& entry)
{
	for (const char* sKey : {"QuestPage", "TaskID", "TaskType", "TaskComplete", "TaskFlags"})
		if (!Has(entry, sKey))
			return;
	// Entries saved at different times carry different counts, as only marked tasks are written
	// again. With 0, 2 and 1 the largest, 2, is the newest.
	if (Has(entry, "PagesPaid"))
		m_PagesPaid = std::max(m_PagesPaid.value_or(0), IntOf(entry, "PagesPaid"));
	// A negative number wraps, and is beyond the end as well.
	const uint32_t uiPage = IntOf(entry, "QuestPage"), uiTask = IntOf(entry, "TaskID");
	if (QuestTask* pTask = uiPage < m_pQuests.size() ? m_pQuests[uiPage]->GetTask(uiTask) : nullptr)
		pTask->SetupFromServerData(entry);
}
