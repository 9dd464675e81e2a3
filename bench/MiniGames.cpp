#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "Ratio.h"
#include "goals/minigames/Camera.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "platform/device/PhotoLibrary.h"
#include "platform/display/Stage.h"
#include "platform/picture/Pixels.h"
#include "platform/script/ShownTexts.h"

namespace {
// The longest of so many frames is the iteration's time. "thread ms" leaves out the wait for the renderer,
// and for a machine that is busy with other things.
void TimeLongestFrame(benchmark::State& state, int iFrames)
{
	FrameTimes longest;
	while (iFrames-- > 0) {
		FrameTimes frame;
		frame.Add([] { Loop::Frame(1.0 / 60); });
		longest = {std::max(longest.fWhole, frame.fWhole), std::max(longest.fThread, frame.fThread)};
	}
	state.SetIterationTime(longest.fWhole / 1000);
	state.counters["thread ms"].value += longest.fThread / state.max_iterations;
}

// The longest frame of the flash, in which the view is read and its print made. Three frames, 50 ms, at most.
void TakingAPhoto(benchmark::State& state, std::string sSwatch)
{
	NewHouse house;
	for (auto _ : state) {
		Camera::Instance()->Show();
		house.Play("wait 0.7\ntouch " + sSwatch + "\nexpect thing cameraActivate");
		// By hand, since a play's touch would let the first frame of the flash pass.
		const display::Rectangle shutter = *FindThing("cameraActivate");
		for (display::Phase ePhase : {display::Phase::Began, display::Phase::Ended})
			display::Stage::Instance()->touch(0, ePhase, shutter.x + shutter.width / 2,
											  shutter.y + shutter.height / 2);
		TimeLongestFrame(state, 9);
		house.Play("expect thing Print");
	}
}
BENCHMARK_CAPTURE(TakingAPhoto, Normal, "filterColour")
	->Iterations(10)
	->UseManualTime()
	->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(TakingAPhoto, Groovy, "filterGroovy")
	->Iterations(10)
	->UseManualTime()
	->Unit(benchmark::kMillisecond);

// What the game's thread spends on having a print saved. Far less than a frame.
void SavingAPhoto(benchmark::State& state)
{
	NewHouse house;
	const Ref<Pixels> print = New<Pixels>(1236, 740, false, 0xFFC86400);
	for (auto _ : state) {
		std::optional<bool> bSaved;
		PhotoLibrary::Add(print, [&](bool bDone) { bSaved = bDone; });
		state.PauseTiming();
		while (!bSaved)
			Loop::Frame(1.0 / 60);
		state.ResumeTiming();
		if (!*bSaved)
			return state.SkipWithError("it was not saved");
	}
}
BENCHMARK(SavingAPhoto)->Iterations(10)->Unit(benchmark::kMillisecond);

// All 1024 chambers, as at every start. Less than a frame.
void LayingOutTheCaves(benchmark::State& state)
{
	for (auto _ : state)
		benchmark::DoNotOptimize(CaveMaze::Generate());
}
BENCHMARK(LayingOutTheCaves)->Unit(benchmark::kMillisecond);

// The longest frame on the way into the next chamber, with the whole maze blasted open. 33 ms at most.
void WalkingThroughTheCaves(benchmark::State& state)
{
	NewHouse house;
	house.Play("open garden orchard\nhatch\nall_tips_seen");
	for (int i = 1; i < CrystalCaves::NUM_CAVE_ROOMS; ++i)
		CrystalCaves::Instance()->UnlockRoomByID(i);
	house.Play("open caves\ngoto caves\nwait 1");
	for (auto _ : state) {
		const std::string sNext = CrystalCaves::Instance()->GetCurrentRoomID() == 0 ? "1" : "0";
		house.Play("look_at Chamber" + sNext + "\ntouch Chamber" + sNext + "\nwait until chamber " + sNext);
		TimeLongestFrame(state, 90);
		if (house->IsTransitioningRooms())
			return state.SkipWithError("the chamber had not faded in");
	}
}
BENCHMARK(WalkingThroughTheCaves)->Iterations(4)->UseManualTime()->Unit(benchmark::kMillisecond);
} // namespace
