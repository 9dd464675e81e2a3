#pragma once

// How much of an absence the house sitter was paid for. Times are in seconds; days begin at six, by the
// world's clock.
struct SitterSpell
{
	static constexpr int kiAllDays = 999999999;

	// A sitter of that level (1 to 3) was hired at `iStart`, and the player is back after so many days.
	static SitterSpell Of(int iLevel, int64_t iStart, int64_t iNow, int iDaysAway);
	static int64_t BeginOfAbsence(int64_t iNow, int iDaysAway);

	// The days after the first that the sitter collects for.
	int ExtraDays(int iDaysAway) const;

	int iDaysCovered = 0;
	bool bOver = false;
};
