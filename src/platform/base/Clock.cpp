#include "platform/base/Clock.h"

#include <chrono>

double Clock::Now()
{
	using namespace std::chrono;
	if (s_bFrozen)
		return s_fNow;
	return static_cast<double>(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

double Clock::Running()
{
	using namespace std::chrono;
	static const auto s_Start = steady_clock::now();
	if (s_bFrozen)
		return s_fRunning;
	return duration<double, std::milli>(steady_clock::now() - s_Start).count();
}

void Clock::Freeze(double fNow)
{
	s_fRunning = Running();
	s_fNow = fNow;
	s_bFrozen = true;
}

void Clock::Step(double fMilliseconds)
{
	s_fNow += fMilliseconds;
	s_fRunning += fMilliseconds;
}

void Clock::SetNow(double fNow) { s_fNow = fNow; }

void Clock::Thaw() { s_bFrozen = false; }
