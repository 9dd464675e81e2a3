/*
 * Times the functional objects in two ways: their update in a single frame, and their steps
 * through days that have passed. Both benchmarks first put the objects to work through
 * StockEverything. The first reports a share of the frame from the processor clock, the second
 * leaves the timing to the library.
 */
#include <benchmark/benchmark.h>

#include "NewHouse.h"

#include "data/player/PlayerStats.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectKinds.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/Producer.h"

namespace {
void StockEverything()
{
	FunctionalObjectManager* p = FunctionalObjectManager::Instance();
	for (FunctionalObject* pObject : std::initializer_list<FunctionalObject*>{
			 p->m_pDVDPlayer, p->m_pKitchenTable, p->m_pToilet, p->m_pWashingBasket})
	{
		pObject->SetItemIndex(5);
		pObject->SetState(FunctionalObject::kiStateStocked);
	}
	// The cast gives null for a kind that has no object as well as for one that is no producer, so
	// both are passed over.
	for (const FunctionalObjectKind& kind : FunctionalObjectKinds())
		if (auto* pProducer = dynamic_cast<Producer*>(p->GetFunctionalObject(kind.iType))) {
			pProducer->SetState(FunctionalObject::kiStateActive);
			pProducer->Restore();
		}
}

// With everything at work and the television in view. Under 1% of the frame.
void WorkingObjectsUpdate(benchmark::State& state)
{
	constexpr double kfOneFrame = 1.0 / 60;
	NewHouse house;
	house.Play("goto livingroom");
	StockEverything();
	std::clock_t start = std::clock();
	for (auto _ : state)
		FunctionalObjectManager::Instance()->Update(kfOneFrame);
	state.counters["share_of_frame"] =
		double(std::clock() - start) / CLOCKS_PER_SEC / state.iterations() / kfOneFrame;
}

// The objects' and the banks' steps through so many days. A day within a frame, a year within a second.
void WorkingObjectsCatchUp(benchmark::State& state)
{
	constexpr int kiStep = 300;
	NewHouse house;
	house.Play("wait 8\nrun parts/next_start.play");
	for (auto _ : state) {
		// Stocked anew each round, so that no round starts with what the one before has used up.
		StockEverything();
		// One day makes 86400 / 300 = 288 steps, 365 days make 105120.
		for (int64_t i = 0; i < state.range(0) * 86400 / kiStep; ++i) {
			FamilyManager::Instance()->Progress(0);
			PlayerStats::Instance()->ProgressBank(kiStep, true);
			FunctionalObjectManager::Instance()->ProgressTime(kiStep);
		}
	}
}
} // namespace

BENCHMARK(WorkingObjectsUpdate)->Iterations(20000);
BENCHMARK(WorkingObjectsCatchUp)->Arg(1)->Arg(365)->Iterations(3)->Unit(benchmark::kMillisecond);
