#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "Ratio.h"
#include "debug/world/HouseVerbs.h"
#include "platform/display/Screen.h"
#include "world/garden/Plot.h"
#include "world/garden/Tree.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

namespace {
void FinishedFrame()
{
	display::Node::Changed();
	Loop::Frame(1.0 / 60);
	FrameTimes::Finish();
}

// Every plot and tree is taken, by crops of all kinds an hour after their planting.
void PlantEverything(NewHouse& house)
{
	for (int i = 0; i < Garden::kiNumPlots; ++i) {
		house->GetGarden()->GetPlot(i).SetActive(true);
		house->GetGarden()->GetPlot(i).PlantCrop(i % 22);
	}
	for (int i = 0; i < Orchard::kiNumTrees; ++i) {
		house->GetOrchard()->GetTree(i).SetActive(true);
		house->GetOrchard()->GetTree(i).Water();
	}
	house->GetGarden()->UpdateLoop(3600);
	house->GetOrchard()->UpdateLoop(3600);
}

// One whole frame, HUD and all, while the room scrolls to and fro. 16.7 ms at most. The CPU time is that of
// all threads, the renderer's included; "game ms" is that of the game's own.
void Scrolling(benchmark::State& state, std::string sRoom, std::string sWayThere)
{
	NewHouse house;
	house.Play(sWayThere);
	if (sRoom == "garden" || sRoom == "orchard")
		PlantEverything(house);
	Room* pRoom = RoomOfPlay(sRoom);
	double fStep = -7;
	const double fStart = FrameTimes::ThreadTime();
	for (auto _ : state) {
		if (pRoom->SetRoomOffsetX(pRoom->GetRoomOffsetX() + fStep, true))
			fStep = -fStep;
		FinishedFrame();
	}
	state.counters["game ms"] = (FrameTimes::ThreadTime() - fStart) / state.iterations();
}

void Add(const std::string& sName, const std::string& sRoom, const std::string& sWayThere)
{
	benchmark::RegisterBenchmark(("Scrolling/" + sName).c_str(), Scrolling, sRoom, sWayThere)
		->Iterations(240)
		->MeasureProcessCPUTime()
		->Unit(benchmark::kMillisecond);
}

// With its dirt, and with a family that stands about in it.
std::string Crowded(const std::string& sRoom, const std::string& sBefore = "")
{
	std::string sLines =
		"run parts/full_house.play\nopen " + sRoom + "\n" + sBefore + "\nlitter " + sRoom + " 6\n";
	for (int x = 100; std::string sName : {"Tom", "Sue", "Bob", "Eve", "Max", "Ivy", "Sam", "Zoe"})
		sLines += "stand " + sName + " " + sRoom + " " + std::to_string(x += 90) + " 520\n";
	return sLines + "goto " + sRoom + "\nwait 1";
}

const bool s_bAdded = [] {
	for (std::string sRoom : {"exterior", "livingroom", "kitchen", "laundry", "bathroom", "hub", "attic",
							  "petroom", "workshop", "bees", "sewingroom", "field"})
		Add(sRoom, sRoom, Crowded(sRoom));
	for (std::string sRoom : {"garden", "orchard"})
		Add(sRoom, sRoom, Crowded(sRoom, "energy 100\nresize garden 2\nresize orchard 2"));
	// In the midst of its party, or of whatever else it is for.
	for (std::string sRoom :
		 {"hall", "cinema", "gym", "pool", "ballroom", "photoroom", "caves", "garage", "stables"})
		Add(sRoom, sRoom, "run parts/full_house.play\nrun parts/busy/" + sRoom + ".play");
	for (std::string sLevel : {"0", "1", "2"})
		Add("family_" + sLevel, "Ada", Crowded("Ada", "resize Ada " + sLevel + "\ndecorate Ada 1 0"));
	return true;
}();
} // namespace
