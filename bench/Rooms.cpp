#include <benchmark/benchmark.h>

#include <SDL.h>

#include "NewHouse.h"
#include "debug/HouseVerbs.h"
#include "platform/display/Screen.h"

namespace {
// Reading a pixel waits until the whole frame is drawn.
void FinishedFrame()
{
	display::Node::Changed();
	Loop::Frame(1.0 / 60);
	uint32_t uiPixel;
	SDL_Rect one{0, 0, 1, 1};
	SDL_RenderReadPixels(display::Screen::Renderer(), &one, SDL_PIXELFORMAT_ARGB8888, &uiPixel, 4);
}

// One whole frame, HUD and all, while the room scrolls to and fro. 16.7 ms at most. The CPU time is that of
// all threads, the renderer's included.
void Scrolling(benchmark::State& state, std::string sRoom, std::string sBefore)
{
	NewHouse house;
	house.Play(sBefore + "\nopen " + sRoom + "\nlitter " + sRoom + " 6\ngoto " + sRoom + "\nwait 1");
	Room* pRoom = RoomOfPlay(sRoom);
	double fStep = -7;
	for (auto _ : state) {
		if (pRoom->SetRoomOffsetX(pRoom->GetRoomOffsetX() + fStep, true))
			fStep = -fStep;
		FinishedFrame();
	}
}

void Add(const std::string& sName, const std::string& sRoom, const std::string& sBefore = "")
{
	benchmark::RegisterBenchmark(("Scrolling/" + sName).c_str(), Scrolling, sRoom, sBefore)
		->Iterations(240)
		->MeasureProcessCPUTime()
		->Unit(benchmark::kMillisecond);
}

const bool s_bAdded = [] {
	for (std::string sRoom :
		 {"exterior", "hall",		"livingroom", "kitchen", "laundry", "bathroom", "garden",	"orchard",
		  "hub",	  "attic",		"photoroom",  "petroom", "pool",	"ballroom", "workshop", "bees",
		  "caves",	  "sewingroom", "field",	  "cinema",	 "gym",		"garage",	"stables"})
		Add(sRoom, sRoom);
	for (std::string sLevel : {"0", "1", "2"})
		Add("family_" + sLevel, "Ada", "resize Ada " + sLevel + "\ndecorate Ada 1 0");
	return true;
}();
} // namespace
