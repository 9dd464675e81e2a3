#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "Ratio.h"

namespace {
// What the game's thread spends on opening a menu in a house of 100 people, with the frame that draws it.
// Two frames, 33 ms, at most.
void OpeningAMenu(benchmark::State& state, const char* pMenu)
{
	NewHouse house;
	for (int i = 1; i < 100; ++i)
		house.Play("relative son Kid" + std::to_string(i));
	for (auto _ : state) {
		if (!GameMain::Instance()->RunMenu(pMenu))
			return state.SkipWithError("it does not open");
		Loop::Frame(1.0 / 60);
		state.PauseTiming();
		house.Play("wait 0.1");
		FrameTimes::Finish();
		GameMain::Instance()->PopMenu();
		state.ResumeTiming();
	}
}
BENCHMARK_CAPTURE(OpeningAMenu, Options, "Options Menu")->Iterations(30)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpeningAMenu, Help, "Help Menu")->Iterations(30)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpeningAMenu, People, "Person Choice Menu")->Iterations(30)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpeningAMenu, Family, "Family Menu")->Iterations(30)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpeningAMenu, House, "House Menu")->Iterations(30)->Unit(benchmark::kMillisecond);
} // namespace
