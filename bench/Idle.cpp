#include <benchmark/benchmark.h>

#include "NewHouse.h"

#include "game/play/GameMain.h"

static thread_local int64_t s_iAllocations = 0;

[[gnu::noinline]] void* operator new(size_t iSize)
{
	++s_iAllocations;
	if (void* p = std::malloc(iSize ? iSize : 1))
		return p;
	throw std::bad_alloc();
}

[[gnu::noinline]] void operator delete(void* p) noexcept { std::free(p); }
[[gnu::noinline]] void operator delete(void* p, size_t) noexcept { std::free(p); }

namespace {
constexpr double kfFrame = 1.0 / 60;
constexpr const char* ksInTheHall = "relative father Tom\ngoto hall\nlitter hall 6\nwait 10";

// The game's own share of a frame in which the player does nothing, autosaves included. Under 2% of the
// frame.
void IdleUpdate(benchmark::State& state)
{
	NewHouse house;
	house.Play(ksInTheHall);
	std::clock_t start = std::clock();
	for (auto _ : state)
		GameMain::Instance()->Update(kfFrame);
	double fSeconds = double(std::clock() - start) / CLOCKS_PER_SEC;
	state.counters["share_of_frame"] = fSeconds / state.iterations() / kfFrame;
}

// Whole frames, drawing and all, from one autosave up to the next. None of them may allocate.
void IdleAllocations(benchmark::State& state)
{
	NewHouse house;
	house.Play(ksInTheHall);
	GameMain::Instance()->SaveGame();
	for (int i = 0; i < 10; ++i)
		Loop::Frame(kfFrame);

	int64_t iAllocations = 0;
	for (auto _ : state) {
		int64_t iBefore = s_iAllocations;
		display::Node::Changed();
		Loop::Frame(kfFrame);
		iAllocations += s_iAllocations - iBefore;
	}
	state.counters["allocations"] = iAllocations;
}
} // namespace

BENCHMARK(IdleUpdate)->Unit(benchmark::kMicrosecond)->Iterations(10000);
BENCHMARK(IdleAllocations)->Unit(benchmark::kMicrosecond)->Iterations(400);
