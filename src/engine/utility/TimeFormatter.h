#pragma once

#include <string>

struct TimeFormatOptions
{
	bool bLineBreak = false;
	bool bInWords = false;
};

// The texts of countdowns and durations on timers, in shops and in dialogs.
class TimeFormatter
{
public:
	static constexpr double millisecondsInASecond = 1000;
	static constexpr double millisecondsInAMinute = 60000;
	static constexpr double millisecondsInAnHour = 3600000;
	static constexpr double millisecondsInADay = 86400000;
	static constexpr double millisecondsInAWeek = 7 * millisecondsInADay;
	static constexpr double millisecondsInAMonth = 28 * millisecondsInADay;

	// Short: "02:05:45", "1.5 Days".
	static std::string GetTimeString(double fMinutes);
	// Long: "1 week 1 day ", "1 day 01:00:00"; in words the clock reads "01 hours and 30 minutes".
	static std::string FormatTimeWithSeconds(double fSeconds, const TimeFormatOptions& options = {});
	// "07:05:09"; the hours go on beyond a day.
	static std::string ClockText(int iSeconds, int iHourDigits = 2);
	// Between two dates in milliseconds since the epoch.
	static std::string FormatTimeLeftWithDates(double fFrom, double fTo);
};
