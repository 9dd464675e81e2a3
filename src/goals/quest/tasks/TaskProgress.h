#pragma once

class Person;
class QuestTask;

// How each kind of task sees for itself how far the player has come. It changes nothing but the task, and one
// whose room, object or person is gone stays open.
class TaskProgress
{
public:
	static void Evaluate(QuestTask& task);
	// Moves only the counters, and decides nothing.
	static void CountDeeds(QuestTask& task);
	// The pieces that a task about furniture wants, as far as they stand where it wants them.
	static int CountFurniture(const QuestTask& task);

	// What a task also reads when it is set, to have something to compare with.
	static int32_t DirtCleanedFor(const QuestTask& task);
	static int32_t SoldAtStall(int32_t iItem);
	// The slot is a bone, or CostumeManager::kiFullCostume. Head wear counts from 0 here, and -1 is none.
	static int32_t WornBy(const Person& person, int32_t iSlot);
};
