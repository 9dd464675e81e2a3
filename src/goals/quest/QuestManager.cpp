/*
 * Moves each quest through its lists: waiting until its dependencies are met, active while a page
 * is played, completed until the celebration is shown, then active again with the next page.
 * Update polls for finished pages and requests the popup, TriggerQuestComplete shows it and turns
 * the page, and SetPagePaid records the reward. Reports of what the player does go straight to the
 * tasks and are noticed by the next poll. After a load, InitFromServerData must come before
 * InitQuestsFromServerData, which restores only quests whose flags say they are active.
 */
#include "goals/quest/QuestManager.h"

#include "data/config/DebugSettings.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/screens/QuestBox.h"
#include "goals/quest/screens/QuestCompleteBox.h"
#include "goals/quest/screens/QuestMenu.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"

// In seconds.
static constexpr double kfPollInterval = 0.1;

// Null when the list doesn't hold the quest. The pointer is not an owner; keep a Ref if the quest
// may leave the list.
static QuestGroup* FindGroup(const QuestManager::Groups& aGroups, uint32_t uiQuest)
{
	auto found = std::ranges::find(aGroups, uiQuest, &QuestGroup::GetQuestID);
	return found == aGroups.end() ? nullptr : found->get();
}

QuestManager::QuestManager() { Init(); }
QuestManager::~QuestManager() = default;

void QuestManager::Init()
{
	m_pWaitingQuests = m_pActiveQuests = m_pCompletedQuests = m_pQuestsToSave = {};
	m_DoneByVisit = Value::array();
	m_pLastCompletedQuest = nullptr;
	m_pQuestBox = New<QuestBox>();
	m_pQuestCompleteBox = New<QuestCompleteBox>();
	m_Flags.Reset(m_Tables);
	m_OddJobs = {};
	m_questUpdateTimer = 0;
}

// ---- Starting quests

bool QuestManager::Trigger(uint32_t uiQuest, std::optional<int> savedOwner)
{
	// A neighbour's quests are theirs to play.
	if (QMR::m_bVisitingMode || IsQuestComplete(uiQuest) || m_Flags.IsDisabled(uiQuest) ||
		(IsQuestActive(uiQuest) && !savedOwner) || FindGroup(m_pActiveQuests, uiQuest) ||
		FindGroup(m_pWaitingQuests, uiQuest))
		return false;

	// A quest that finds no owner or no usable task gets no pages and is dropped here. No flag has
	// been set yet, so it can be tried again later.
	auto group = New<QuestGroup>(uiQuest, m_Tables, savedOwner);
	if (!group->HasPages())
		return false;
	// One that was running before the load waits for nothing any more.
	if (savedOwner || DependenciesMet(*group) || DebugSettings::UNLOCK_ALL_QUESTS)
		AddToCurrentQuests(group, savedOwner.has_value());
	else
		m_pWaitingQuests.push_back(group);
	return true;
}

bool QuestManager::DependenciesMet(const QuestGroup& group) const
{
	// -1 stands for no dependency. In the same way a quest without a room to wait for passes the
	// last test.
	auto isDone = [this](int iQuest) { return iQuest == -1 || IsQuestComplete(iQuest); };
	const Room* pRoom = group.m_pFunctionalRoomDependancy;
	return isDone(group.m_iQuestDependancy) && isDone(group.m_iQuestDependancy2) &&
		   (!pRoom || pRoom->IsBuilt());
}

void QuestManager::AddToCurrentQuests(const Ref<QuestGroup>& group, bool bRestoring)
{
	m_pActiveQuests.push_back(group);
	// Restored quests come back silently. A quest that has just turned a page counts as new again.
	if (!bRestoring) {
		group->SetNew(true);
		HudManager::Instance()->SetNewQuest();
	}
	group->BeginQuest();
	// The flag is what brings a quest back after a load. The tutorial quests, 0 to 2, don't get it
	// here.
	if (group->GetQuestID() > QuestGroup::kiLastTutorialQuest)
		m_Flags.SetActive(group->GetQuestID(), true);
}

void QuestManager::ReleaseWaitingQuest()
{
	auto ready =
		std::ranges::find_if(m_pWaitingQuests, [this](QuestGroup* p) { return DependenciesMet(*p); });
	if (ready == m_pWaitingQuests.end())
		return;
	// The copy keeps the group alive once its place in the list is erased. One quest at most is
	// released in each call; others that are ready wait for later polls.
	const Ref<QuestGroup> group = *ready;
	m_pWaitingQuests.erase(ready);
	// The quest may have been marked complete by other means while it waited, and is then simply
	// dropped.
	if (!IsQuestComplete(group->GetQuestID()))
		AddToCurrentQuests(group);
}

void QuestManager::TriggerQuestsFromLevelUp(int iLevel)
{
	// Rows that were due at an earlier level are tried again as well: at level 7 a quest due at 5
	// gets another chance if it could not start then. A row with -1 doesn't depend on the level.
	for (uint32_t i = 0; i < m_Tables.GetNumQuests(); ++i)
		if (int iDue = Xml::Int(m_Tables.GetQuestXML(i), "LevelTriggered"); iDue != -1 && iLevel >= iDue)
			TriggerQuest(i);
}

void QuestManager::SetQuestComplete(uint32_t uiQuest)
{
	// Reported only the first time. Restoring sets the flag directly, so that a load doesn't count
	// towards achievements.
	if (m_Flags.SetComplete(uiQuest))
		AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_QUEST_COMPLETED);
}

// ---- How they stand

int QuestManager::GetQuestStage(uint32_t uiQuest) const
{
	// -1 also while a finished page waits for its celebration, since the quest is then out of
	// m_pActiveQuests.
	const QuestGroup* pGroup = FindGroup(m_pActiveQuests, uiQuest);
	return pGroup ? pGroup->GetCurrentQuestStage() : -1;
}

bool QuestManager::IsQuestUnlocked(const std::string& sID) const
{
	const int iQuest = sID.empty() ? -1 : GetQuestIndexFromID(sID);
	// True while the quest has yet to begin: it either waits for its dependencies or is neither
	// done nor active. An unknown or empty ID gives false.
	return iQuest != -1 &&
		   (FindGroup(m_pWaitingQuests, iQuest) || (!IsQuestComplete(iQuest) && !IsQuestActive(iQuest)));
}

bool QuestManager::PersonHasQuest(int iPersonID) const
{
	auto isTheirs = [&](const QuestGroup* pGroup) {
		// Quests given by the ghost don't count for the person who is stored as owner, with one
		// exception.
		return pGroup->PersonIsOwner(iPersonID) && (pGroup->m_iIconType != QuestIcon::kiIconTypeGhost ||
													pGroup->GetQuestID() == QuestGroup::kiQuestFreshNewLook);
	};
	return (isRandomQuestRunning() && int(randomQuestOwner()) == iPersonID) ||
		   std::ranges::any_of(m_pActiveQuests, isTheirs) || std::ranges::any_of(m_pWaitingQuests, isTheirs);
}

bool QuestManager::IsAskedFor(const std::function<bool(const QuestTask&)>& isIt) const
{
	// Looks at the open pages only, and a task that is done no longer asks.
	return std::ranges::any_of(m_pActiveQuests, [&](const QuestGroup* pGroup) {
		return std::ranges::any_of(pGroup->GetCurrentQuest()->GetTasks(),
								   [&](QuestTask* pTask) { return isIt(*pTask) && !pTask->IsDone(); });
	});
}

bool QuestManager::WillBeAskedFor(const std::function<bool(const QuestTask&)>& isIt) const
{
	// Looks at every page of the quests that wait. The later pages of running quests are not
	// searched.
	for (const QuestGroup* pGroup : m_pWaitingQuests)
		for (const QuestData* pPage : pGroup->GetPages())
			if (std::ranges::any_of(pPage->GetTasks(), [&](const QuestTask* pTask) { return isIt(*pTask); }))
				return true;
	return false;
}

bool QuestManager::isQuestCompletionActive() const
{
	// True only in the short time before a poll, which takes finished pages out of
	// m_pActiveQuests.
	return std::ranges::any_of(m_pActiveQuests, &QuestGroup::IsComplete);
}

// ---- What the player does

void QuestManager::ForEachCurrentTask(const std::function<void(QuestTask&)>& report)
{
	// The report must not start or end a quest, because a change to m_pActiveQuests would upset
	// this loop.
	for (const QuestGroup* pGroup : m_pActiveQuests)
		for (QuestTask* pTask : pGroup->GetCurrentQuest()->GetTasks())
			report(*pTask);
}

void QuestManager::ForEachTask(const std::function<void(QuestTask&)>& report)
{
	for (const QuestGroup* pGroup : m_pActiveQuests)
		for (const QuestData* pPage : pGroup->GetPages())
			for (QuestTask* pTask : pPage->GetTasks())
				report(*pTask);
}

void QuestManager::ReportCropAction(int iItem, Room* pRoom, uint32_t uiKind, int iAmount)
{
	// Crops, meals and gifts count for the open page only; what is done before a page opens is not
	// reported to its tasks.
	ForEachCurrentTask([&](QuestTask& task) { task.ReportCropAction(iItem, pRoom, uiKind, iAmount); });
}

void QuestManager::ReportServeFood(int iMeal)
{
	ForEachCurrentTask([&](QuestTask& task) { task.ReportServeFood(iMeal); });
}

void QuestManager::ReportCraftGift(int iItem, bool bSewn)
{
	ForEachCurrentTask([&](QuestTask& task) { task.ReportCraftGift(iItem, bSewn); });
}

void QuestManager::TriggerFurnitureInteraction(const std::string& sCategory, Room* pRoom)
{
	// Furniture is reported to all pages, so a piece placed early can already count for a page
	// that is still to come.
	ForEachTask([&](QuestTask& task) { task.TriggerFurnitureInteraction(sCategory, pRoom); });
}

void QuestManager::TriggerFurniturePlacement(const std::string& sCategory, int iFurnitureIndex, Room* pRoom)
{
	ForEachTask([&](QuestTask& task) { task.TriggerFurniturePlacement(sCategory, iFurnitureIndex, pRoom); });
}

// ---- From a finished page to its celebration

void QuestManager::Update(double fSeconds)
{
	m_OddJobs.Update(fSeconds);
	m_pQuestBox->Update(fSeconds);
	// The timer starts again from 0 and keeps no remainder, so a long frame of 0.5 seconds brings
	// one poll, not five.
	if ((m_questUpdateTimer += fSeconds) > kfPollInterval) {
		m_questUpdateTimer = 0;
		Poll();
	}
}

void QuestManager::RefreshTasks()
{
	// 1 is well above the interval, so the Update below polls at once. The odd jobs and the quest
	// box move on by 0.1 seconds too.
	m_questUpdateTimer = 1;
	Update(kfPollInterval);
}

void QuestManager::Poll()
{
	// The quest behind one that leaves the list has its turn at the next poll.
	for (size_t i = 0; i < m_pActiveQuests.size(); ++i) {
		// Holds the group through the erase below; it is still needed for the completed list and
		// for QueueChanges.
		const Ref<QuestGroup> group = m_pActiveQuests[i];
		if (group->IsComplete()) {
			m_pActiveQuests.erase(m_pActiveQuests.begin() + i);
			m_pCompletedQuests.push_back(group);
			if (group->IsFinished()) {
				// The quest is done for the game from now on, so others may build on it, but the
				// due reward keeps it out of the saved bits until SetPagePaid.
				SetQuestComplete(group->GetQuestID());
				m_Flags.SetRewardDue(group->GetQuestID(), true);
			}
		}
		// Also for a group that has just left the active list, or its last progress would not
		// reach the save.
		QueueChanges(group);
	}
	if (!m_pCompletedQuests.empty())
		PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_QUEST_COMPLETE,
											   Bind(this, &QuestManager::TriggerQuestComplete));
	// Comes after the loop, so that a quest finished in this poll can release one that waited for
	// it right away.
	ReleaseWaitingQuest();
}

void QuestManager::TriggerQuestComplete()
{
	// A popup that shows nothing must not hold up the others. The next poll asks again if need be.
	if (m_pCompletedQuests.empty() || m_pQuestBox->IsShowing() || m_pQuestCompleteBox->IsShowing())
		return PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_QUEST_COMPLETE);

	// Remembered because SetPagePaid and ShowQuestCompleteDetails are called later, when the group
	// may be in no other list.
	const Ref<QuestGroup> group = m_pLastCompletedQuest = m_pCompletedQuests.front();
	m_pCompletedQuests.erase(m_pCompletedQuests.begin());

	std::function<void()> onClosed;
	// The menu makes way for the celebration and is opened again when the box closes.
	if (GameMain* pGame = GameMain::Instance(); pGame->QuestMenuShowing()) {
		pGame->GetQuestMenu()->Hide();
		onClosed = Bind(this, &QuestManager::OnQuestCompleteBoxClosedShowQuestMenu);
	}
	// The box must get its page before IncQuest, after which GetCurrentQuest is the next page. A
	// quest without another page doesn't return to the active list.
	m_pQuestCompleteBox->ShowBox(group->GetCurrentQuest(), group->m_iIconType, group->m_iOwnerID, onClosed);
	if (group->IncQuest())
		AddToCurrentQuests(group);
}

void QuestManager::OnQuestCompleteBoxClosedShowQuestMenu() { RunMenu(QuestMenu::ksName); }

void QuestManager::SetPagePaid(const QuestData& page)
{
	// Pages count from 0. In a quest of three, page 0 gives 1 paid page, while page 2 gives 3, the
	// whole quest, and then the complete bit may be saved.
	const uint32_t uiPaid = page.m_iQuestPage + 1;
	if (uiPaid == m_pLastCompletedQuest->GetPages().size())
		m_Flags.SetRewardDue(page.m_iQuestID, false);
	else {
		m_pLastCompletedQuest->SetPagesPaid(int(uiPaid));
		// Queued by hand, since QueueChanges looks for progress in the tasks and a new count of
		// paid pages is none.
		m_pQuestsToSave.push_back(m_pLastCompletedQuest);
	}
	SaveGame();
}

void QuestManager::ShowQuestCompleteDetails()
{
	// Found only if the quest has turned to another page. After the last page there is nothing to
	// show, and the popup ends.
	QuestGroup* pGoingOn = FindGroup(m_pActiveQuests, m_pLastCompletedQuest->GetQuestID());
	if (!pGoingOn)
		return PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_QUEST_COMPLETE);
	pGoingOn->SetNew(false);
	m_pQuestBox->ShowBoxForQuestCompletion(pGoingOn);
}

void QuestManager::ShowQuestBox(QuestData* pPage, int iIconType, int iOwnerID)
{
	m_pQuestBox->ShowBox(pPage, iIconType, iOwnerID);
}

bool QuestManager::QuestMenuShowing() const { return m_pQuestBox->IsShowing(); }
void QuestManager::closeQuestBox() { m_pQuestBox->Exit(); }
void QuestManager::closeQuestCompleteBox() { m_pQuestCompleteBox->Exit(); }

// ---- Saving

void QuestManager::QueueChanges(const Ref<QuestGroup>& group)
{
	// TaskProgressToSave has to be asked first. It marks the changed tasks, and that is needed
	// even when the group is already in the list.
	if (group->TaskProgressToSave() && !FindGroup(m_pQuestsToSave, group->GetQuestID()))
		m_pQuestsToSave.push_back(group);
}

void QuestManager::UpdateQuestSaveList()
{
	for (const Ref<QuestGroup>& group : m_pActiveQuests)
		QueueChanges(group);
}

static Value DueTasksOf(const QuestManager::Groups& aGroups)
{
	Value list = Value::array();
	for (QuestGroup* pGroup : aGroups)
		pGroup->GetAllTasksAsServerList(list);
	return list;
}

Value QuestManager::SaveAllQuestProgress()
{
	// A deed is often saved in its own frame, before a poll has seen it.
	ForEachCurrentTask(&QuestTask::CountDeeds);
	// Marks the tasks that the count above has changed; DueTasksOf collects marked tasks only.
	UpdateQuestSaveList();
	return DueTasksOf(m_pActiveQuests);
}

// The list is emptied as it is handed over, so the caller has to see to it that the entries are
// saved.
Value QuestManager::GetQuestProgressList() { return DueTasksOf(std::exchange(m_pQuestsToSave, {})); }

Value QuestManager::TakeDoneByVisit() { return std::exchange(m_DoneByVisit, Value::array()); }

// ---- Restoring

void QuestManager::InitFromServerData(const Value& document)
{
	// Only the first player's record is read. Without one the flags stay as Reset left them.
	if (std::span<const Value> players = ListOf(document, "player"); !players.empty())
		m_Flags.Read(players.front());
	const Room* pGarden = TheHouse().GetGarden();
	// A garden that already stands needs no quest, unless that quest is running. The flag is set
	// directly and no achievement is reported.
	if (pGarden && pGarden->IsBuilt() && !IsQuestActive(QuestGroup::kiQuestGarden))
		m_Flags.SetComplete(QuestGroup::kiQuestGarden);
}

void QuestManager::InitQuestsFromServerData(const Value& tasks)
{
	if (QMR::m_bVisitingMode)
		return CountVisit(tasks);
	// The groups have to exist before their entries are applied, and the entries tell which pages
	// are paid, so the pages are turned last.
	TriggerActiveQuests(tasks);
	for (const Value& entry : ListOf(tasks))
		if (QuestGroup* pGroup = FindGroup(m_pActiveQuests, IntOf(entry, "QuestID")))
			pGroup->SetupTaskFromServerData(entry);
	CyclePartiallyCompletedQuests();
	// For saves without a count. A quest that was turned to page 2 now knows of 2 paid pages. Done
	// any earlier, this would stop the turning at page 0.
	for (QuestGroup* pGroup : m_pActiveQuests)
		if (!pGroup->KnowsPagesPaid())
			pGroup->SetPagesPaid(pGroup->GetCurrentQuestStage());
}

// The player's quests rest at a neighbour's, and yet one may have asked for this very visit. The game may end
// here, so the task is saved as done from here.
void QuestManager::CountVisit(const Value& tasks)
{
	// Each entry is copied, as it is changed before it is kept. The list passed in stays as it
	// was.
	for (Value task : ListOf(tasks))
		if (IntOf(task, "TaskComplete") == 0 && AsksForVisit(task)) {
			task["TaskComplete"] = 1;
			m_DoneByVisit.push_back(std::move(task));
		}
}

bool QuestManager::AsksForVisit(const Value& savedTask) const
{
	const int iPage = IntOf(savedTask, "QuestPage");
	// With no page paid, page 0 is open and page 1 is still to come, so a visit doesn't count for
	// page 1 yet.
	if (IntOf(savedTask, "TaskType") != QuestTask::kiQuestTaskTypeVisitNeighbour ||
		iPage > IntOf(savedTask, "PagesPaid")) // a page that is still to come
		return false;
	// No quest is built during a visit, so whom the task wants visited is read from its row in the
	// tables.
	const pugi::xml_node quest = m_Tables.GetQuestXML(IntOf(savedTask, "QuestID"));
	const QuestTables::Rows aRows = m_Tables.GetQuestTasksXML(quest.child_value("ID"), iPage);
	const uint32_t uiRow = IntOf(savedTask, "TaskID");
	return uiRow < aRows.size() &&
		   aRows[uiRow].child_value("Variable1") == GameMain::Instance()->neighbourVisitID();
}

void QuestManager::TriggerActiveQuests(const Value& tasks)
{
	std::map<uint32_t, int> owners;
	// All entries of a quest carry its owner; emplace keeps the first and ignores the rest.
	for (const Value& entry : ListOf(tasks))
		owners.emplace(IntOf(entry, "QuestID"), IntOf(entry, "TaskOwner"));

	for (uint32_t i = 0; i < m_Tables.GetNumQuests(); ++i) {
		if (!IsQuestActive(i) || m_Flags.IsDisabled(i))
			continue;
		if (auto owner = owners.find(i); owner != owners.end())
			Trigger(i, owner->second);
		else {
			// No task was saved for this quest, so it starts afresh. The flag must go first, since
			// Trigger refuses a quest that is active and has no saved owner.
			m_Flags.SetActive(i, false);
			TriggerQuest(i);
		}
	}
}

// The pages that were paid for are turned again, without a word. One that was finished and not paid, like the
// visit to Nessa, which ends with a load, is left for the first poll to find.
void QuestManager::CyclePartiallyCompletedQuests()
{
	// The search begins anew each time, because the erase and the append change the list. Each
	// round turns a page or removes a quest, so it ends. With 2 of 3 pages paid, the quest goes
	// from page 0 to 1 to 2 and stays there.
	for (;;) {
		auto done = std::ranges::find_if(m_pActiveQuests, &QuestGroup::IsPagePaid);
		if (done == m_pActiveQuests.end())
			return;
		const Ref<QuestGroup> group = *done;
		m_pActiveQuests.erase(done);
		// With no page left the quest is done, and its flag is set without another report to the
		// achievements.
		if (group->IncQuest())
			AddToCurrentQuests(group, true);
		else
			m_Flags.SetComplete(group->GetQuestID());
	}
}
