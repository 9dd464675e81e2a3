#pragma once

class QuestTask;

// What it costs to be let off a task: the waiting and the coins that the player is spared, turned into
// jewels.
class TaskSkipFee
{
public:
	// In tens of jewels, from 1 to the service's cap; 0 for what money cannot buy.
	static int Of(const QuestTask& task);
};
