#include <benchmark/benchmark.h>

#include <SDL.h>

#include "NewHouse.h"

#include "debug/HouseVerbs.h"
#include "platform/display/Screen.h"

namespace {
constexpr double kfFrame = 1.0 / 60;

// Reading a pixel waits until the whole frame is drawn.
void FinishedFrame()
{
	display::Node::Changed();
	Loop::Frame(kfFrame);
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

// The work behind the black between two rooms: files, painting, textures. Beside the two fades of 0.3 seconds
// it may take 180 ms.
void Entering(benchmark::State& state, std::string sRoom, std::string sBefore)
{
	NewHouse house;
	house.Play(sBefore + "\nopen " + sRoom + "\nlitter " + sRoom + " 6\ngoto " + sRoom + "\nwait 1");
	House* pHouse = GameMain::Instance()->GetHouse();
	auto GoTo = [&](Room* pRoom) {
		int iFrames = 0;
		for (pHouse->TraverseToRoom(pRoom); pHouse->IsTransitioningRooms(); ++iFrames)
			Loop::Advance(kfFrame);
		return iFrames;
	};
	for (auto _ : state) {
		state.PauseTiming();
		GoTo(RoomOfPlay("exterior"));
		state.ResumeTiming();
		state.counters["frames"] = GoTo(RoomOfPlay(sRoom));
	}
}

void Add(const std::string& sName, decltype(Scrolling)* pRun, int iTimes, const std::string& sRoom,
		 const std::string& sBefore = "")
{
	benchmark::RegisterBenchmark(sName.c_str(), pRun, sRoom, sBefore)
		->Iterations(iTimes)
		->MeasureProcessCPUTime()
		->Unit(benchmark::kMillisecond);
}

const bool s_bAdded = [] {
	for (std::string sRoom :
		 {"exterior", "hall",		"livingroom", "kitchen", "laundry", "bathroom", "garden",	"orchard",
		  "hub",	  "attic",		"photoroom",  "petroom", "pool",	"ballroom", "workshop", "bees",
		  "caves",	  "sewingroom", "field",	  "cinema",	 "gym",		"garage",	"stables"})
		Add("Scrolling/" + sRoom, Scrolling, 240, sRoom);
	for (std::string sLevel : {"0", "1", "2"}) {
		std::string sBefore = "resize Ada " + sLevel + "\ndecorate Ada 1 0";
		Add("Scrolling/family_" + sLevel, Scrolling, 240, "Ada", sBefore);
		Add("Entering/family_" + sLevel, Entering, 10, "Ada", sBefore);
	}
	Add("Entering/pool", Entering, 10, "pool");
	return true;
}();
} // namespace
