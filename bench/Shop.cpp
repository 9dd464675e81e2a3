#include <benchmark/benchmark.h>

#include "NewHouse.h"
#include "Ratio.h"
#include "data/tables/GameStats.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "screens/shop/ShopWindow.h"

namespace {
void StockPets(int64_t iCount)
{
	std::vector<PetStats>& aPets = GameStats::Instance()->m_PetStats;
	for (size_t i = 0; std::ssize(aPets) < iCount; ++i)
		aPets.push_back(PetStats(aPets[i]));
}

// What the game's thread spends on opening the shop, and on turning a page, with the frame that draws the
// texts. 16.7 ms at most, however many rows there are.
void OpeningTheShop(benchmark::State& state)
{
	NewHouse house;
	StockPets(state.range(0));
	for (auto _ : state) {
		FunctionalRoomShop::Instance()->Show("Pets");
		Loop::Frame(1.0 / 60);
		state.PauseTiming();
		house.Play("wait 0.1");
		FrameTimes::Finish();
		FunctionalRoomShop::Instance()->Hide();
		state.ResumeTiming();
	}
}
BENCHMARK(OpeningTheShop)->Arg(20)->Arg(2000)->Iterations(50)->Unit(benchmark::kMillisecond);

void TurningAShopPage(benchmark::State& state)
{
	NewHouse house;
	StockPets(state.range(0));
	FunctionalRoomShop::Instance()->Show("Pets");
	ShopWindow* pWindow = FunctionalRoomShop::Instance()->GetWindow();
	for (auto _ : state) {
		pWindow->SetActiveTabPage(1 - pWindow->GetCurrentPage());
		Loop::Frame(1.0 / 60);
		state.PauseTiming();
		house.Play("wait 0.1");
		FrameTimes::Finish();
		state.ResumeTiming();
	}
}
BENCHMARK(TurningAShopPage)->Arg(20)->Arg(2000)->Iterations(50)->Unit(benchmark::kMillisecond);
} // namespace
