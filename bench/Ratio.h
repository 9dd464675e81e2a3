#pragma once

#include <benchmark/benchmark.h>

#include <functional>
#include <string>

#include "platform/base/Clock.h"

// In milliseconds. Two things that are compared take turns, so that whatever else the machine does falls on
// both.
inline double Time(const std::function<void()>& work)
{
	double fStart = Clock::Running();
	work();
	return Clock::Running() - fStart;
}

inline void ReportRatio(benchmark::State& state, const std::string& sOurs, double fOurs,
						const std::string& sOther, double fOther)
{
	state.counters[sOurs + " ms"] = fOurs / state.iterations();
	state.counters[sOther + " ms"] = fOther / state.iterations();
	state.counters["ratio"] = fOurs / fOther;
}
