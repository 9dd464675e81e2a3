/*
 * Checks that the running clock counts the time a machine sleeps: clock_gettime is replaced for
 * the whole program, and two of its clocks are moved three hours ahead.
 */
#include "platform/base/Clock.h"

#include <atomic>
#include <ctime>

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <unistd.h>

static std::atomic<time_t> s_iSecondsSlept = 0;

// Stands in for the system's, whose monotonic clock misses the time of a sleep.
extern "C" int clock_gettime(clockid_t iClock, timespec* pTime) noexcept
{
	// Goes straight to the kernel, as calling the function by name would end up here again.
	const int iResult = static_cast<int>(syscall(SYS_clock_gettime, iClock, pTime));
	// The monotonic clock is not moved, so a running clock based on it would fail.
	if (iResult == 0 && (iClock == CLOCK_BOOTTIME || iClock == CLOCK_REALTIME))
		pTime->tv_sec += s_iSecondsSlept;
	return iResult;
}

TEST(ClockTest, TheRunningClockCountsTheHoursWithTheLidShut)
{
	Clock::Thaw();
	const double fBefore = Clock::Running();
	s_iSecondsSlept = 3 * 3600;
	const double fAfter = Clock::Running();
	s_iSecondsSlept = 0;
	EXPECT_NEAR((fAfter - fBefore) / 1000, 3 * 3600, 60);
}
