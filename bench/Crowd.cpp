#include <benchmark/benchmark.h>

#include <chrono>

#include "NewHouse.h"
#include "debug/world/HouseVerbs.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"

// The time that the processor spends on entering a room in which ten people have to be dressed, against the
// time that the two fades last. A frame that takes longer than its sixtieth of a second draws them out. At
// most 1.3.
static void EnteringACrowdedRoom(benchmark::State& state)
{
	constexpr double kfFrame = 1.0 / 60;
	NewHouse house;
	for (int i = 0; i < 10; ++i) {
		Person* pGuest = FamilyManager::Instance()->CreateNewFamilyMember(i % 2, i % 4);
		pGuest->GetCharacter()->Dress(
			{.iHairStyle = 5 * i, .iUpperBody = i, .iLowerBody = i, .iHeadWear = i});
		RoomOfPlay("hall")->AddPersonToRoom(pGuest, nullptr, Vec2F(200 + 60 * i, 500));
	}
	double fTaken = 0, fFades = 0;
	for (auto _ : state) {
		house.Play("goto livingroom");
		house->TraverseToRoom(RoomOfPlay("hall"));
		do {
			const auto start = std::chrono::steady_clock::now();
			Loop::Frame(kfFrame);
			fTaken += std::max(
				std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count(), kfFrame);
			fFades += kfFrame;
		} while (house->IsTransitioningRooms());
	}
	state.counters["ratio"] = fTaken / fFades;
}
BENCHMARK(EnteringACrowdedRoom)->Iterations(5)->Unit(benchmark::kMillisecond);
