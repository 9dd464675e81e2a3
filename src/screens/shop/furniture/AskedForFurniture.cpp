/*
 * Tells whether quests call for a category or a single piece of furniture in a room. Each question
 * is a predicate over quest tasks, which the quest manager applies.
 */
#include "screens/shop/furniture/AskedForFurniture.h"

#include "data/tables/catalogues/FurnitureSettings.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/tasks/QuestTask.h"
#include "goals/quest/tasks/TaskProgress.h"
#include "world/house/room/Room.h"

static bool IsAbout(const QuestTask& task, const std::string& sCategory, const Room& room)
{
	return (task.m_iTaskType == QuestTask::kiQuestTaskTypeBuyFurniture ||
			task.m_iTaskType == QuestTask::kiQuestTaskTypePlaceFurniture) &&
		   task.m_sTargetString == sCategory && (!task.m_pTargetRoom || task.m_pTargetRoom == &room);
}

bool AskedForFurniture::IsAskedFor(const std::string& sCategory, const Room& room)
{
	return Quests().IsAskedFor([&](const QuestTask& task) { return IsAbout(task, sCategory, room); });
}

bool AskedForFurniture::IsAskedFor(const FurnitureSettings& row, const Room& room)
{
	return Quests().IsAskedFor([&](const QuestTask& task) {
		return task.IsAboutPiece(row) && (!task.m_pTargetRoom || task.m_pTargetRoom == &room);
	});
}

bool AskedForFurniture::HasToStandIn(const Room& room, const FurnitureSettings& row)
{
	// A task that names no room does not count here, though it does in IsAskedFor. A target of 0
	// is read as 1, so a piece of which none is counted is still missing (0 < 1).
	auto isMissing = [&](const QuestTask& task) {
		return task.m_pTargetRoom == &room && task.IsAboutPiece(row) &&
			   TaskProgress::CountFurniture(task) < std::max(task.m_iTargetVariable, 1);
	};
	return Quests().IsAskedFor(isMissing) || Quests().WillBeAskedFor(isMissing);
}
