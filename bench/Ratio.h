#pragma once

#include <benchmark/benchmark.h>
#include <unistd.h>

#include <fstream>

#include <SDL.h>

#include <chrono>
#include <ctime>
#include <functional>
#include <string>

#include "platform/base/Clock.h"
#include "platform/display/Screen.h"

// In milliseconds. Two things that are compared take turns, so that whatever else the machine does falls on
// both.
inline double Time(const std::function<void()>& work)
{
	// Not the game's clock, which a NewHouse steps by a frame at a time.
	const auto start = std::chrono::steady_clock::now();
	work();
	return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Milliseconds up to the last pixel, and those of them in which the game's own thread has worked.
struct FrameTimes
{
	double fWhole = 0, fThread = 0;

	void Add(const std::function<void()>& frame)
	{
		Finish(); // the renderer works on behind our back, and the next frame would wait for it
		fWhole += Time([&] {
			fThread -= ThreadTime();
			frame();
			Finish();
			fThread += ThreadTime();
		});
	}
	// Waits for the drawing, as a display would. Without one, frames pile up in the driver.
	static void Finish()
	{
		SDL_Rect corner{0, 0, 1, 1};
		uint32_t uiPixel;
		SDL_RenderReadPixels(display::Screen::Renderer(), &corner, SDL_PIXELFORMAT_ABGR8888, &uiPixel, 4);
	}
	static double ThreadTime()
	{
		timespec now;
		clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
		return now.tv_sec * 1e3 + now.tv_nsec / 1e6;
	}
};

inline void ReportRatio(benchmark::State& state, const std::string& sOurs, double fOurs,
						const std::string& sOther, double fOther)
{
	state.counters[sOurs + " ms"] = fOurs / state.iterations();
	state.counters[sOther + " ms"] = fOther / state.iterations();
	state.counters["ratio"] = fOurs / fOther;
}

inline void ReportRatio(benchmark::State& state, const std::string& sOurs, const FrameTimes& ours,
						const std::string& sOther, const FrameTimes& other)
{
	ReportRatio(state, sOurs, ours.fWhole, sOther, other.fWhole);
	state.counters["thread ratio"] = ours.fThread / other.fThread;
}

inline double ResidentMegabytes()
{
	double fPages = 0, fResident = 0;
	std::ifstream("/proc/self/statm") >> fPages >> fResident;
	return fResident * sysconf(_SC_PAGESIZE) / (1 << 20);
}
