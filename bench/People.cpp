#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "Ratio.h"

#include "debug/world/HouseVerbs.h"

namespace {
constexpr double kfPeopleFrame = 1.0 / 60;

// A family tree of so many besides the owner, who all have their rooms and roam freely.
std::string FamilyOf(int iPeople)
{
	std::string sLines = "open kitchen bathroom laundry\n";
	for (int i = 0; i < iPeople; ++i) {
		const std::string sName = "P" + std::to_string(i);
		sLines += "relative son " + sName + " of " + (i < 3 ? "Ada" : "P" + std::to_string(i / 3 - 1)) +
				  "\nopen " + sName + "\nroam " + sName + " " + sName + " 500 500\n";
	}
	return sLines;
}

// In milliseconds, over a minute of life.
double UpdateTimeWith(int iPeople, int iPets = 0)
{
	constexpr int kiFrames = 3600;
	NewHouse house;
	for (int i = 0; i < iPets; ++i)
		house.Play("pet Pet" + std::to_string(i) + " " + std::to_string(i % 10) + " livingroom");
	house.Play(FamilyOf(iPeople) + "goto livingroom\nwait 20");
	const double fStart = FrameTimes::ThreadTime();
	for (int i = 0; i < kiFrames; ++i)
		GameMain::Instance()->Update(kfPeopleFrame);
	return (FrameTimes::ThreadTime() - fStart) / kiFrames;
}

// With ten pets, under 3% of the frame.
void ThirtyPeople(benchmark::State& state)
{
	for (auto _ : state)
		state.counters["share_of_frame"] = UpdateTimeWith(30, 10) / 1000 / kfPeopleFrame;
}

// Four times the people cost five times as much at most.
void HundredPeople(benchmark::State& state)
{
	double fHundred = 0, fQuarter = 0;
	for (auto _ : state) {
		fHundred += UpdateTimeWith(100);
		fQuarter += UpdateTimeWith(25);
	}
	ReportRatio(state, "100 people", fHundred, "25 people", fQuarter);
}
} // namespace

BENCHMARK(ThirtyPeople)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(HundredPeople)->Iterations(1)->Unit(benchmark::kMillisecond);
