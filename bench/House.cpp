#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

#include "NewHouse.h"

#include "debug/world/HouseVerbs.h"
#include "platform/display/Screen.h"

namespace {
constexpr double kfFrame = 1.0 / 60;

// Seconds from the tap until the room has faded in. A frame lasts a sixtieth of a second, or as long as it
// takes with its drawing and with the files that it waits for.
double TimeToEnter(NewHouse& house, Room* pRoom)
{
	using std::chrono::steady_clock;
	double fSeconds = 0, fFrame = kfFrame;
	house->TraverseToRoom(pRoom, GameMain::Instance()->GetHouseOwner());
	while (house->IsTransitioningRooms()) {
		steady_clock::time_point start = steady_clock::now();
		Loop::Advance(fFrame);
		display::Screen::Draw();
		fFrame = std::max(kfFrame, std::chrono::duration<double>(steady_clock::now() - start).count());
		fSeconds += fFrame;
	}
	return fSeconds;
}

// Microseconds of the processor for one frame of the house, over a minute of play.
double TimeOfUpdate(NewHouse& house)
{
	constexpr int kiFrames = 3600;
	double fBest = 1e9;
	for (int iRun = 0; iRun < 5; ++iRun) {
		std::clock_t start = std::clock();
		for (int i = 0; i < kiFrames; ++i)
			house->Update(kfFrame);
		fBest = std::min(fBest, 1e6 * double(std::clock() - start) / CLOCKS_PER_SEC / kiFrames);
	}
	return fBest;
}
} // namespace

// Entering a room takes at most 1.3 times its two fades.
static void EnterRoom(benchmark::State& state)
{
	constexpr double kfFades = House::kfRoomTransitionFadeOutTime + House::kfRoomTransitionFadeInTime;
	NewHouse house;
	house.Play("open kitchen pool caves\ndecorate Ada 8 7\nresize Ada 2");
	std::map<std::string, double> aRatios;
	for (auto _ : state)
		for (const char* sRoom : {"hall", "livingroom", "kitchen", "pool", "caves", "Ada", "exterior"})
			aRatios[sRoom] += TimeToEnter(house, RoomOfPlay(sRoom)) / kfFades;
	for (const auto& [sRoom, fSum] : aRatios)
		state.counters[sRoom] = fSum / state.iterations();
}
BENCHMARK(EnterRoom)->Unit(benchmark::kMillisecond)->Iterations(5);

// With 21 relatives in luxury rooms a frame of the house costs at most 3 times that of a new one.
static void FullHouse(benchmark::State& state)
{
	NewHouse house;
	for (auto _ : state) {
		double fNew = TimeOfUpdate(house);
		for (int i = 0; i < 21; ++i) {
			std::string sName = "Child" + std::to_string(i);
			house.Play("relative son " + sName + "\nopen " + sName + "\nresize " + sName + " 2");
		}
		double fFull = TimeOfUpdate(house);
		state.counters["new us"] = fNew;
		state.counters["full us"] = fFull;
		state.counters["ratio"] = fFull / fNew;
	}
}
BENCHMARK(FullHouse)->Unit(benchmark::kMillisecond)->Iterations(1);
