#include "platform/base/Clock.h"

#include <chrono>
#include <ctime>

// The standard's steady clock stands still while the device sleeps; the time of the house must not.
static double MillisecondsSinceBoot()
{
	timespec now{};
#ifdef CLOCK_BOOTTIME
	clock_gettime(CLOCK_BOOTTIME, &now);
#else
	clock_gettime(CLOCK_MONOTONIC, &now);
#endif
	return now.tv_sec * 1e3 + now.tv_nsec / 1e6;
}

// While the clocks go, s_fNow and s_fRunning are how far they have been set ahead of the device's.
double Clock::Now()
{
	using namespace std::chrono;
	if (s_bFrozen)
		return s_fNow;
	return s_fNow +
		   static_cast<double>(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

double Clock::Running()
{
	static const double s_fStart = MillisecondsSinceBoot();
	if (s_bFrozen)
		return s_fRunning;
	return s_fRunning + MillisecondsSinceBoot() - s_fStart;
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

void Clock::SetNow(double fNow) { s_fNow += fNow - Now(); }

void Clock::Thaw()
{
	s_bFrozen = false;
	s_fNow = s_fRunning = 0;
}
