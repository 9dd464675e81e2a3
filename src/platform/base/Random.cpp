/*
 * Draws from one shared generator, seeded by the system on first use.
 */
#include "platform/base/Random.h"

#include <random>

static std::mt19937_64& Engine()
{
	static std::mt19937_64 s_Engine{std::random_device{}()};
	return s_Engine;
}

// Keeps the top 53 bits, which a double holds exactly, so the result can't round up to 1.
double Random::Next() { return static_cast<double>(Engine()() >> 11) * 0x1p-53; }

void Random::Seed(uint64_t uiSeed) { Engine().seed(uiSeed); }
