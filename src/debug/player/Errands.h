#pragma once

#include "platform/base/Object.h"

#include <vector>

class Plan;
class QuestTask;

// What the quests ask: for each kind of task the deed that a player would do about it.
class Errands
{
public:
	// Of the pages that are open, the oldest quest's first.
	static std::vector<Ref<QuestTask>> OpenTasks();
	static bool KnowsDeedFor(const QuestTask& task);
	// A step for each task, as far as it goes; the diary hears of what is in the way. True when any was
	// taken.
	static bool Run(Plan& plan);
	// Buys the rest of every page whose reward is more than that costs.
	static void SkipWhatPays(Plan& plan);
};
