#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "world/garden/Plot.h"
#include "world/garden/Tree.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

namespace {
// What 48 growing plots and 8 trees cost in each frame, wherever the player is. Under 1% of one: 0.17 ms.
void GrowingEverything(benchmark::State& state)
{
	NewHouse house;
	house.Play("open garden orchard\nresize garden 2\nresize orchard 2\nenergy 100");
	Garden* pGarden = GameMain::Instance()->GetHouse()->GetGarden();
	Orchard* pOrchard = GameMain::Instance()->GetHouse()->GetOrchard();
	for (int i = 0; i < Garden::kiNumPlots; ++i) {
		pGarden->GetPlot(i).SetActive(true);
		pGarden->GetPlot(i).PlantCrop(21);
	}
	for (int i = 0; i < Orchard::kiNumTrees; ++i) {
		pOrchard->GetTree(i).SetActive(true);
		pOrchard->GetTree(i).Water();
	}
	for (auto _ : state) {
		pGarden->UpdateLoop(1.0 / 60);
		pOrchard->UpdateLoop(1.0 / 60);
	}
	if (pGarden->GetNumCropsGrowing() + pOrchard->GetNumTreesGrowing() != 56)
		state.SkipWithError("not all of them were growing");
}
BENCHMARK(GrowingEverything)->Iterations(10000)->Unit(benchmark::kMicrosecond);
} // namespace
