#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "screens/shop/furniture/FurnitureShop.h"

// What the game's thread spends on a tap that turns a page of beds, with the frames that draw its texts.
// 16.7 ms at most.
static void TurningAFurniturePage(benchmark::State& state)
{
	NewHouse house;
	house.Play("goto Ada\nwait 1");
	FurnitureShop::Instance()->ShowFurnitureCategory("Beds");
	house.Play("touch \"Economy\"");
	for (bool bForward = true; auto _ : state) {
		state.PauseTiming();
		house.Play("wait 0.5");
		state.ResumeTiming();
		house.Play(std::exchange(bForward, !bForward) ? "touch next_1" : "touch prev_1");
	}
}
BENCHMARK(TurningAFurniturePage)->Iterations(50)->Unit(benchmark::kMillisecond);
