#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "world/garden/Plot.h"
#include "world/garden/Tree.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

namespace {
// What 48 fertilized plots and 8 trees cost in each frame as they grow: from another room only their timers,
// and in sight their glow and bounce too. Under 1% of a frame: 0.17 ms.
void GrowingEverything(benchmark::State& state, bool bInSight)
{
	constexpr double kfFrame = 1.0 / 60;
	NewHouse house;
	house.Play(
		"open garden orchard\nresize garden 2\nresize orchard 2\nenergy 100\nall_tips_seen\ngoto garden");
	Garden& garden = *house->GetGarden();
	Orchard& orchard = *house->GetOrchard();
	std::vector<Planting*> aAll;
	for (int i = 0; i < Garden::kiNumPlots; ++i) {
		garden.GetPlot(i).PlantCrop(21);
		aAll.push_back(&garden.GetPlot(i));
	}
	for (int i = 0; i < Orchard::kiNumTrees; ++i) {
		orchard.GetTree(i).Water();
		aAll.push_back(&orchard.GetTree(i));
	}
	for (Planting* pPlanting : aAll) {
		pPlanting->SetActive(true);
		pPlanting->Fertilize();
	}
	auto timeLeft = [&] {
		double fSum = 0;
		for (const Planting* pPlanting : aAll)
			fSum += pPlanting->GetTimeLeftToGrow();
		return fSum;
	};

	const double fBefore = timeLeft();
	for (auto _ : state) {
		garden.UpdateLoop(kfFrame);
		orchard.UpdateLoop(kfFrame);
		if (bInSight)
			garden.Update(kfFrame);
	}
	if (std::abs(fBefore - timeLeft() - kfFrame * double(state.iterations()) * double(aAll.size())) > 1)
		state.SkipWithError("not all of them grew by the time that passed");
}
BENCHMARK_CAPTURE(GrowingEverything, Unseen, false)->Iterations(10000)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(GrowingEverything, InSight, true)->Iterations(10000)->Unit(benchmark::kMicrosecond);
} // namespace
