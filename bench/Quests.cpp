/*
 * Measures the processor time that polling quests and achievements takes, as a share of a frame at
 * 60 a second. The house, its relatives and the twenty started quests are made first. The clock is
 * read after that, so only the two updates in the loop count.
 */
#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/QuestManager.h"

namespace {

// Three open tasks each, of the kinds that have to walk through rooms and people.
void StartDemandingQuests(QuestManager& quests, int iCount)
{
	std::string sQuests, sPages, sTasks;
	for (int i = 0; i < iCount; ++i) {
		// The quest, its page and its three tasks all open with this same ID, so 20 quests give
		// 20, 20 and 60 rows.
		const std::string sRow = "<Row><ID>" + std::to_string(i) + "</ID>";
		sQuests += sRow + "<Ghost>Ghost</Ghost><Active>1</Active></Row>";
		sPages += sRow + "</Row>";
		for (const char* sType : {"RoomValue", "BuyFurniture", "CompleteProfile"})
			sTasks += sRow + "<TaskType>" + sType +
					  "</TaskType><Variable1>9999</Variable1><Variable2>Beds</Variable2></Row>";
	}
	auto table = [](const std::string& sRows) { return Xml::Parse("<Table>" + sRows + "</Table>"); };
	quests.StoreXML(table(sQuests), table(sPages), table(sTasks));
	quests.Init();
	for (int i = 0; i < iCount; ++i)
		quests.TriggerQuest(i);
}

// What twenty quests and all achievements take of a frame. Under 1%.
void PollingGoals(benchmark::State& state)
{
	constexpr double kfSecondsOfFrame = 1.0 / 60;
	NewHouse house;
	house.Play("achievements on\nrelative father Tom\nrelative mother Sue\nrelative sister Eve\nrelative "
			   "brother Max\nwait 1");
	QuestManager& quests = *GameMain::Instance()->GetQuestManager();
	StartDemandingQuests(quests, 20);

	std::clock_t start = std::clock();
	for (auto _ : state) {
		quests.Update(kfSecondsOfFrame);
		AchievementManager::Instance()->Update(kfSecondsOfFrame);
	}
	double fSeconds = double(std::clock() - start) / CLOCKS_PER_SEC;
	// Half a second for 10000 rounds would be 50 microseconds each, or 0.003 of a frame.
	state.counters["share_of_frame"] = fSeconds / state.iterations() / kfSecondsOfFrame;
	state.counters["quests"] = quests.GetActiveQuests().size();
}

} // namespace

BENCHMARK(PollingGoals)->Unit(benchmark::kMicrosecond)->Iterations(10000);
