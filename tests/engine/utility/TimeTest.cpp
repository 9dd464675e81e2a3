/*
 * Checks how spans of time are written out, in short and long form and as calendar differences.
 * Each table pairs an input with its exact text, including the spaces left at the end.
 */
#include <gtest/gtest.h>

#include <ctime>

#include "engine/utility/DateDifference.h"
#include "engine/utility/TimeFormatter.h"

TEST(TimeFormatter, WritesShortTimes)
{
	// The input is in minutes. Below one minute the hour has a single digit, and from 1440 on days
	// are counted: exactly one is "1 Day", while 1800 / 1440 = 1.25 is rounded to "1.3 Days".
	// Negative times read as zero and NaN as nothing.
	for (auto [fMinutes, sText] : std::vector<std::pair<double, std::string>>{
			 {0, "0:00:00"},
			 {0.1, "0:00:06"},
			 {0.5, "0:00:30"},
			 {-3, "0:00:00"},
			 {1, "00:01:00"},
			 {61.0 / 60, "00:01:01"}, // a whole second that its fraction of a minute just misses
			 {59.5, "00:59:30"},
			 {125.75, "02:05:45"},
			 {1439, "23:59:00"},
			 {1440, "1 Day"},
			 {1441, "1.0 Days"},
			 {1800, "1.3 Days"},
			 {2160, "1.5 Days"},
			 {NAN, ""},
		 })
		EXPECT_EQ(TimeFormatter::GetTimeString(fMinutes), sText) << fMinutes;
}

TEST(TimeFormatter, WritesLongTimes)
{
	// A month counts as 28 days and at most two parts are written. So 70 days are 2 months and 2
	// weeks, and 29 days and an hour lose the hour.
	const double hour = 3600, day = 24 * hour;
	for (auto [fSeconds, sText] : std::vector<std::pair<double, std::string>>{
			 {0, ""},
			 {59.9, "00:00:59"},
			 {hour, "01:00:00"},
			 {day, "1 day "},
			 {day + hour, "1 day 01:00:00"},
			 {8 * day, "1 week 1 day "},
			 {7 * day + 5 * hour, "1 week 05:00:00"},
			 {29 * day + hour, "1 month 1 day "},
			 {28 * day + 3 * hour, "1 month 03:00:00"},
			 {70 * day, "2 months 2 weeks "},
		 })
	{
		EXPECT_EQ(TimeFormatter::FormatTimeWithSeconds(fSeconds), sText) << fSeconds;
		// These two arguments are in milliseconds.
		EXPECT_EQ(TimeFormatter::FormatTimeLeftWithDates(5000, 5000 + fSeconds * 1000), sText) << fSeconds;
	}
	EXPECT_EQ(TimeFormatter::FormatTimeWithSeconds(day + hour, {.bLineBreak = true}), "1 day \n01:00:00");
	EXPECT_EQ(TimeFormatter::FormatTimeWithSeconds(90 * 60, {.bInWords = true}), "01 hours and 30 minutes");
	EXPECT_EQ(TimeFormatter::FormatTimeWithSeconds(30, {.bInWords = true}), "00 minutes");
}

static double Date(int iYear, int iMonth, int iDay)
{
	tm date{};
	// Noon, with the daylight saving left to mktime, keeps an hour's shift from moving the date.
	// The result is in milliseconds.
	date.tm_year = iYear - 1900, date.tm_mon = iMonth - 1, date.tm_mday = iDay, date.tm_hour = 12;
	date.tm_isdst = -1;
	return double(mktime(&date)) * 1000;
}

TEST(DateDifference, CountsWholeYearsMonthsAndDays)
{
	struct Case
	{
		double a, b;
		std::string sText;
	};
	// When the days come out negative, the length of the earlier date's month is added. From 15
	// March to 14 March that is -1 + 31 = 30, and from 29 February 2000 it is -1 + 29 = 28.
	for (const Case& c : {Case{Date(2000, 1, 1), Date(2001, 1, 1), "1 year, 0 months, 0 days"},
						  Case{Date(2001, 1, 31), Date(2001, 3, 1), "0 years, 1 month, 1 day"},
						  Case{Date(2000, 3, 15), Date(2001, 3, 14), "0 years, 11 months, 30 days"},
						  Case{Date(2000, 2, 29), Date(2001, 2, 28), "0 years, 11 months, 28 days"},
						  Case{Date(1920, 5, 5), Date(1920, 5, 5), "0 years, 0 months, 0 days"}})
	{
		EXPECT_EQ(DateDifference(c.a, c.b).toString(), c.sText);
		EXPECT_EQ(DateDifference(c.b, c.a).toString(), c.sText);
	}
}
