/*
 * Writes durations as clocks, days or the larger units down from months of 28 days. Print does the
 * number formatting; ClockText splits whole seconds, while FormatTimeWithSeconds works in
 * milliseconds and takes out one unit after another.
 */
#include "engine/utility/TimeFormatter.h"

static std::string Print(const char* sFormat, double a, double b = 0, double c = 0)
{
	char sText[64];
	std::snprintf(sText, sizeof sText, sFormat, a, b, c);
	return sText;
}

std::string TimeFormatter::ClockText(int iSeconds, int iHourDigits)
{
	// 7509 seconds give 2 hours, 125 % 60 = 5 minutes and 9 seconds.
	return Print(iHourDigits == 1 ? "%.0f:%02.0f:%02.0f" : "%02.0f:%02.0f:%02.0f", iSeconds / 3600,
				 iSeconds / 60 % 60, iSeconds % 60);
}

std::string TimeFormatter::GetTimeString(double fMinutes)
{
	if (std::isnan(fMinutes))
		return "";
	// Waiting times arrive as parts of a minute, where a whole second may miss its mark by a hair.
	double fTime = std::round(std::max(fMinutes, 0.0) * millisecondsInAMinute);
	if (fTime == millisecondsInADay)
		return "1 Day";
	// Rounded beforehand so that halves go up: 1.25 days become 12.5, then 13, and print as 1.3,
	// where the format alone would give 1.2.
	if (fTime > millisecondsInADay)
		return Print("%.1f Days", std::round(fTime * 10 / millisecondsInADay) / 10);
	const int iSeconds = int(fTime / 1000);
	// Under a minute the clock shows one digit for the hours.
	return ClockText(iSeconds, iSeconds < 60 ? 1 : 2);
}

std::string TimeFormatter::FormatTimeWithSeconds(double fSeconds, const TimeFormatOptions& options)
{
	// Infinite, undefined and negative times count as 0, which ends in an empty text.
	double fLeft = std::isfinite(fSeconds) ? std::max(std::round(fSeconds * 1000), 0.0) : 0;
	// Each call removes what it counted, so the units must be taken from the largest down.
	auto take = [&](double fUnit) {
		double fCount = std::floor(fLeft / fUnit);
		fLeft -= fCount * fUnit;
		return fCount;
	};
	std::string sText;
	auto append = [&](double fCount, const char* sUnit) {
		if (fCount > 0)
			sText += Print("%.0f ", fCount) + sUnit + (fCount == 1 ? " " : "s ");
		return fCount > 0;
	};
	double fMonths = take(millisecondsInAMonth), fWeeks = take(millisecondsInAWeek),
		   fDays = take(millisecondsInADay);
	// Only the two largest units that say something are shown.
	bool bMonths = append(fMonths, "month"), bWeeks = append(fWeeks, "week");
	if (bMonths && bWeeks)
		return sText;
	// The day is appended before the test, so 8 days and 5 hours stop at "1 week 1 day " without a
	// clock.
	if (append(fDays, "day") && (bMonths || bWeeks))
		return sText;
	double fHours = take(millisecondsInAnHour), fMinutes = take(millisecondsInAMinute), fRest = take(1000);
	if (fHours + fMinutes + fRest == 0)
		return sText;
	if (options.bLineBreak)
		sText += "\n";
	if (!options.bInWords)
		return sText + Print("%02.0f:%02.0f:%02.0f", fHours, fMinutes, fRest);
	return sText + (fHours > 0 ? Print("%02.0f hours and %02.0f minutes", fHours, fMinutes)
							   : Print("%02.0f minutes", fMinutes));
}

std::string TimeFormatter::FormatTimeLeftWithDates(double fFrom, double fTo)
{
	return FormatTimeWithSeconds((fTo - fFrom) / 1000);
}
