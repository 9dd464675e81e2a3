#pragma once

#include <cstdint>

// All chance comes from here. A test seeds the dice.
class Random
{
public:
	// Uniform in [0, 1).
	static double Next();
	static void Seed(uint64_t uiSeed);
};
