/*
 * Holds the state of one quest task and decides when it has to be saved again. Progress comes in
 * two ways: IsComplete has TaskProgress look at the game, while the Report and Trigger methods are
 * told of deeds and check whether they concern this task. Both ways end in NoteChanges, which
 * compares the state with what was last noted and raises the flag that TakeProgressChanged
 * collects. New code that changes m_bComplete or the counter has to end there too.
 */
#include "goals/quest/tasks/QuestTask.h"

#include "data/config/GameConfig.h"
#include "data/tables/catalogues/FurnitureSettings.h"
#include "goals/quest/QuestData.h"
#include "goals/quest/tasks/TaskProgress.h"
#include "goals/quest/tasks/TaskSkipFee.h"
#include "platform/base/Members.h"
#include "platform/base/Number.h"
#include "screens/WhatIsOpen.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/house/room/Room.h"

// "TaskComplete" of a saved task.
static constexpr int kiSavedOpen = 0, kiSavedComplete = 1, kiSavedSkipped = 2;

QuestTask::QuestTask(uint32_t uiQuest, uint32_t uiPage, uint32_t uiTask, Kind eKind)
	: m_iQuestID(uiQuest), m_iQuestPage(uiPage), m_iTaskID(uiTask), m_iTaskType(eKind)
{}

QuestTask::~QuestTask() = default;

bool QuestTask::IsComplete()
{
	// A skipped task gets its old m_bComplete here as well, so callers who want skipped ones to
	// count use IsDone.
	if (!MayNow(Want::QuestProgress))
		return m_bComplete;
	if (m_bSkipped)
		return true;
	UpdateTask();
	return m_bComplete;
}

void QuestTask::UpdateTask()
{
	TaskProgress::Evaluate(*this);
	// Or somebody who has moved out since would turn back a page that was paid for.
	m_bComplete |= m_bRestoredComplete;
	NoteChanges();
}

int QuestTask::CalculateQuestSkipFee()
{
	const int iFee = TaskSkipFee::Of(*this);
	m_iSkipFee = iFee * GameConfig::JEWEL_MULTIPLIER;
	return iFee;
}

void QuestTask::SetText(const std::string& sText, Person* pNamed)
{
	m_sTaskString = sText;
	m_pNamed = pNamed;
	// The raw line is kept as well, so that GetText can fill in the present name. Once the weak
	// m_pNamed is gone, this finished text is what remains.
	m_sTextAsSet = QuestData::ProcessTaskCommands(sText, pNamed);
}

std::string QuestTask::GetText() const
{
	return m_pNamed ? QuestData::ProcessTaskCommands(m_sTaskString, m_pNamed) : m_sTextAsSet;
}

bool QuestTask::IsAboutPiece(const FurnitureSettings& piece) const
{
	// The target item is a lowest price here: with 500, a piece of the category that costs 500 or
	// more will do. Kinds other than these two match no piece.
	return piece.m_category == m_sTargetString &&
		   ((m_iTaskType == kiQuestTaskTypeBuyFurniture && piece.m_iCost >= m_iTargetItem) ||
			(m_iTaskType == kiQuestTaskTypePlaceFurniture && piece.m_index == m_iTargetFurnitureID));
}

std::string QuestTask::GetHelpText() const
{
	const FunctionalObject* pObject = m_pTargetFunctionalObject;
	const bool bUpgrade = m_iTaskType == kiQuestTaskTypeUpgradeFunctionalItem && pObject;
	const std::string sDelay = bUpgrade ? pObject->GetUpgradeDelay() : "";
	return sDelay.empty() ? m_sHelpTextString : sDelay;
}

std::string QuestTask::GetIconPath() const
{
	// "a/bIS_CUSTOM" gives "a/b.png", and "a/b.pngIS_CUSTOM" gives the same. A plain "c.png" is
	// looked for in the quest icons' folder, and a mark with nothing before it means no icon.
	const size_t iMark = m_sQuestIcon.find(ksCustomIcon);
	if (m_sQuestIcon.empty() || iMark == 0)
		return "";
	if (iMark == std::string::npos)
		return "hud/QuestBox/QuestIcons/" + m_sQuestIcon;
	const std::string sPath = m_sQuestIcon.substr(0, iMark);
	return sPath.find(".png") == std::string::npos ? sPath + ".png" : sPath;
}

// ---- The player's deeds

void QuestTask::Count(int iAmount)
{
	// The sum is made in 64 bits and then clamped, so it cannot wrap round. Completion is not set
	// here; Evaluate finds it from the counter.
	m_iCurrentCounter = m_iVarCounter = ClampToInt32(int64_t(m_iVarCounter) + iAmount);
	NoteChanges();
}

void QuestTask::ReportServeFood(int iMeal)
{
	if (m_iTaskType != kiQuestTaskTypeServeOven || m_bComplete || iMeal != m_iTargetItem)
		return;
	// Completion is worked out before counting, hence the - 1: with a target of 3 and a counter of
	// 2, this meal finishes the task. Count then notes both changes at once.
	m_bComplete = m_iVarCounter >= m_iTargetVariable - 1;
	Count(1);
}

void QuestTask::ReportCropAction(int iItem, const Room* pRoom, uint32_t uiKind, int iAmount)
{
	if (uiKind == m_iTaskType && pRoom == m_pTargetRoom && iAmount > 0 &&
		(m_iTargetItem == kiAnyItem || m_iTargetItem == iItem))
		Count(iAmount);
}

void QuestTask::ReportCraftGift(int iItem, bool bSewn)
{
	if (m_iTaskType == (bSewn ? kiQuestTaskTypeCraftGiftSewing : kiQuestTaskTypeCraftGift) &&
		iItem == m_iTargetItem)
		Count(1);
}

void QuestTask::TriggerFurnitureInteraction(const std::string& sCategory, const Room* pRoom)
{
	m_bComplete |= m_iTaskType == kiQuestTaskTypeInteractFurniture && sCategory == m_sTargetString &&
				   (!m_pTargetRoom || pRoom == m_pTargetRoom);
	NoteChanges();
}

void QuestTask::TriggerFurniturePlacement(const std::string& sCategory, int iFurnitureIndex,
										  const Room* pRoom)
{
	m_bComplete |= m_iTaskType == kiQuestTaskTypePlaceFurniture && sCategory == m_sTargetString &&
				   iFurnitureIndex == m_iTargetFurnitureID && pRoom == m_pTargetRoom;
	NoteChanges();
}

// ---- Saving

void QuestTask::CountDeeds()
{
	TaskProgress::CountDeeds(*this);
	NoteChanges();
}

// Whatever the kind, a task is saved again when it has been done or its count has moved, and only then.
void QuestTask::NoteChanges()
{
	const int32_t iProgress = GetTaskProgressFlag();
	// The flag is only ever added to, so a change stays pending through later calls until it is
	// taken. Losing completion does not raise it.
	m_bProgressChanged |= (m_bComplete && !m_bNotedComplete) || iProgress != m_iNotedProgress;
	m_bNotedComplete = m_bComplete;
	m_iNotedProgress = iProgress;
}

// The counter stays 0 in the kinds that can see how they stand.
int32_t QuestTask::GetTaskProgressFlag() const
{
	// A tidying task saves its whole total, which SetupFromServerData puts back into
	// m_iVarCounter. m_iOriginalVariable must then match the cleaning count of that moment, or
	// earlier dirt would count twice.
	return m_iTaskType == kiQuestTaskTypeTidy ? TaskProgress::DirtCleanedFor(*this) : m_iVarCounter;
}

Value QuestTask::GetAsServerDataObject() const
{
	return {{"QuestID", m_iQuestID},
			{"TaskID", m_iTaskID},
			{"TaskType", uint32_t(m_iTaskType)},
			{"QuestPage", m_iQuestPage},
			{"TaskComplete", m_bSkipped	   ? kiSavedSkipped
							 : m_bComplete ? kiSavedComplete
										   : kiSavedOpen},
			{"TaskFlags", GetTaskProgressFlag()}};
}

void QuestTask::SetupFromServerData(const Value& entry)
{
	const int iState = IntOf(entry, "TaskComplete");
	m_bSkipped = iState == kiSavedSkipped;
	// The noted values are set along with the restored ones, so that loading does not itself look
	// like progress. A skipped task is restored as complete too.
	m_bRestoredComplete = m_bNotedComplete = m_bSkipped || iState == kiSavedComplete;
	m_bComplete |= m_bRestoredComplete;
	m_iVarCounter = m_iNotedProgress = std::max(IntOf(entry, "TaskFlags"), 0);
	m_bServingCounted = true; // before it was saved
	m_bProgressChanged = false;
}
