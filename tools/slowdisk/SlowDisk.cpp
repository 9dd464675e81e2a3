// Loaded before the C library, this gives a program a tired memory card: every flush takes up to
// SLOW_DISK_MS milliseconds. Nothing is really flushed. A killed process loses nothing by that, and the time
// stays the same whatever else the machine is writing.
#include <unistd.h>

#include <cstdlib>
#include <random>

static int Dawdle()
{
	static const char* s_sLongest = std::getenv("SLOW_DISK_MS");
	static thread_local std::minstd_rand s_Dice(gettid());
	if (s_sLongest)
		usleep(s_Dice() % (1000 * std::atoi(s_sLongest) + 1));
	return 0;
}

extern "C" int fsync(int) { return Dawdle(); }
extern "C" int fdatasync(int) { return Dawdle(); }
extern "C" int syncfs(int) noexcept { return Dawdle(); }
