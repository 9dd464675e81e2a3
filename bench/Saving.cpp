#include <benchmark/benchmark.h>

#include <ctime>
#include <fstream>

#include "NewHouse.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "debug/ServiceTap.h"
#include "online/server/ServiceClient.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"

namespace {
constexpr double kfFrame = 1.0 / 60;
constexpr int kiPeople = 30, kiPieces = 400, kiKindsOfItem = 30;
// More than a save needs to be written, read, sent and answered.
constexpr int kiFrames = 12;

double SecondsOfThisThread()
{
	timespec time;
	clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
	return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

// The system counts them for each thread. Asking is itself a read.
int64_t ReadsAndWritesOfThisThread()
{
	std::ifstream counts("/proc/thread-self/io");
	std::string sName;
	int64_t iRead = 0, iWritten = 0, iReads = 0, iWrites = 0;
	counts >> sName >> iRead >> sName >> iWritten >> sName >> iReads >> sName >> iWrites;
	return iReads + iWrites;
}

void Grow(NewHouse& house)
{
	for (int i = 1; i < kiPeople; ++i)
		house.Play("relative son Child" + std::to_string(i) + "\nopen Child" + std::to_string(i));
	house.Play("wait 10");
	// The tap reads every message, as no player's game does.
	ServiceClient::s_Tap = nullptr;
	house.Play("run parts/next_start.play\nwait 10");
}

// Every room differs from its saved record in every member.
void ChangeEverything(NewHouse& house)
{
	for (Room* pRoom : house->GetRooms())
		for (const char* sKey :
			 {"RoomFlags", "RoomFlags2", "RoomFlags3", "RoomFlags4", "DustNumber", "BankMoney", "BankSize"})
			pRoom->StoreSavedValue(sKey, -1);
	for (int iItem = 0; iItem < kiKindsOfItem; ++iItem)
		Inventory::Instance()->AddItem(iItem, 1);
	PlayerStats::Instance()->AddCoins(1);
}

// The house has no pieces of its own to give, so their records follow the rest as a second save.
void Save(uint32_t uiRound)
{
	GameMain::Instance()->PerformSave();
	Value save;
	Value& pieces = save["UpdatedFurniture"];
	for (uint32_t i = 1; i <= kiPieces; ++i)
		pieces.push_back({{"RoomID", 8 + i % kiPeople},
						  {"FurnitureID", i},
						  {"Flags", (i + uiRound) * 2654435761u},
						  {"Flags2", (i + uiRound) * 40503u},
						  {"timestamp", 1772000000 + i}});
	GameDataManager::Instance()->UpdateSaveData(std::move(save));
}

struct Cost
{
	double fSeconds = 0, fDearestFrame = 0;
	int64_t iDiskCalls = 0;
};

Cost CostOfFrames(const std::function<void()>& inFirstFrame)
{
	Cost cost{.iDiskCalls = -ReadsAndWritesOfThisThread()};
	for (int i = 0; i < kiFrames; ++i) {
		const double fStart = SecondsOfThisThread();
		if (i == 0)
			inFirstFrame();
		Loop::Advance(kfFrame);
		const double fSeconds = SecondsOfThisThread() - fStart;
		cost.fSeconds += fSeconds;
		cost.fDearestFrame = std::max(cost.fDearestFrame, fSeconds);
	}
	cost.iDiskCalls += ReadsAndWritesOfThisThread();
	return cost;
}

// All that the game's thread does for a save of a grown house, from gathering it to hearing the answer, above
// what the same frames cost anyway. Under a quarter of one frame, and without a single call to the disk.
void WholeSave(benchmark::State& state)
{
	NewHouse house;
	Grow(house);
	double fSeconds = 0, fDearestFrames = 0;
	int64_t iDiskCalls = 0;
	uint32_t uiRound = 0;
	for (auto _ : state) {
		const Cost idle = CostOfFrames([] {});
		ChangeEverything(house);
		const Cost saving = CostOfFrames([&] { Save(++uiRound); });
		fSeconds += saving.fSeconds - idle.fSeconds;
		fDearestFrames += saving.fDearestFrame;
		iDiskCalls += saving.iDiskCalls - idle.iDiskCalls;
		if (GameDataManager::Instance()->HasSaveData())
			return state.SkipWithError("the save was not answered");
	}
	const Value saved = ServiceTap::SavedHouse();
	for (const char* sList : {"room", "person", "furniture"})
		state.counters[sList] = ListOf(saved, sList).size();
	state.counters["share_of_frame"] = fSeconds / state.iterations() / kfFrame;
	state.counters["dearest_frame"] = fDearestFrames / state.iterations() / kfFrame;
	state.counters["disk_calls"] = double(iDiskCalls) / state.iterations();
}
} // namespace

BENCHMARK(WholeSave)->Unit(benchmark::kMillisecond)->Iterations(30);
