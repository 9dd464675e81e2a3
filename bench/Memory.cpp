#include <benchmark/benchmark.h>

#include <unistd.h>

#include "NewHouse.h"
#include "Ratio.h"
#include "platform/display/Screen.h"

namespace {
// Round and round the house. After 1,000 changes of room the game is at most 1.2 times as large as after 20.
void MemoryOverRoomChanges(benchmark::State& state)
{
	const std::string asRooms[] = {"livingroom", "kitchen", "laundry", "bathroom", "garden",
								   "orchard",	 "attic",	"Ada",	   "exterior", "hall"};
	NewHouse house;
	for (const std::string& sRoom : asRooms)
		house.Play("open " + sRoom);
	size_t uChanges = 0;
	double fEarly = 0;
	for (auto _ : state) {
		house.Play("goto " + asRooms[uChanges % std::size(asRooms)]);
		// Waits for the drawing, as a display would: frames that pile up in the driver each hold their room.
		display::Screen::Picture();
		if (++uChanges == 20)
			fEarly = ResidentMegabytes();
	}
	state.counters["MB after 20"] = fEarly;
	state.counters["MB at the end"] = ResidentMegabytes();
	state.counters["ratio"] = ResidentMegabytes() / fEarly;
}
BENCHMARK(MemoryOverRoomChanges)->Iterations(1000)->Unit(benchmark::kMillisecond);
} // namespace
