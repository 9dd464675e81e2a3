#pragma once

#include <cstdint>

// All time comes from here. A test sets the date and steps a frame or a day.
class Clock
{
public:
	// Milliseconds since the Unix epoch, as the device's wall clock shows them.
	static double Now();
	// Milliseconds since the program started, those in which the device slept included; never goes back.
	static double Running();

	// From then on both clocks stand still and move only by Step.
	static void Freeze(double fNow);
	static void Step(double fMilliseconds);
	static void SetNow(double fNow);
	static void Thaw();
	static bool IsFrozen() { return s_bFrozen; }

private:
	static inline bool s_bFrozen = false;
	static inline double s_fNow = 0, s_fRunning = 0;
};
