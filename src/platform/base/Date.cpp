/*
 * Converts between milliseconds since the epoch and local calendar fields through the C library.
 * The getters work the fields out anew at each call, and lastAt reads them and builds a new moment
 * from them.
 */
#include "platform/base/Date.h"

#include <ctime>

#include "platform/base/Clock.h"

namespace {
std::tm Calendar(double fTime)
{
	// Saved times can be anything; the calendar ends some 270,000 years either way.
	constexpr double kfTimeMax = 1e8 * Date::kfDay;
	// Rounding down keeps moments before 1970 in their own second: -1 ms belongs to second -1, not
	// 0. Not-a-number fails the comparison and so reads as the epoch too.
	auto iSeconds = std::time_t(std::abs(fTime) <= kfTimeMax ? std::floor(fTime / Date::kfSecond) : 0);
	std::tm calendar{};
	localtime_r(&iSeconds, &calendar);
	return calendar;
}
} // namespace

Date::Date() : m_fTime(Clock::Now()) {}

Date::Date(int iYear, int iMonth, int iDay, int iHour, int iMinute, int iSecond)
{
	std::tm calendar{};
	calendar.tm_year = iYear - 1900;
	calendar.tm_mon = iMonth;
	calendar.tm_mday = iDay;
	calendar.tm_hour = iHour;
	calendar.tm_min = iMinute;
	calendar.tm_sec = iSecond;
	// Lets mktime find out whether summer time applies on that day.
	calendar.tm_isdst = -1;
	m_fTime = double(std::mktime(&calendar)) * kfSecond;
}

int Date::year() const { return Calendar(m_fTime).tm_year + 1900; }
int Date::month() const { return Calendar(m_fTime).tm_mon; }
int Date::date() const { return Calendar(m_fTime).tm_mday; }
int Date::day() const { return Calendar(m_fTime).tm_wday; }
int Date::hours() const { return Calendar(m_fTime).tm_hour; }
int Date::minutes() const { return Calendar(m_fTime).tm_min; }
int Date::seconds() const { return Calendar(m_fTime).tm_sec; }

Date Date::lastAt(int iHour) const
{
	std::tm calendar = Calendar(m_fTime);
	// At 03:00 on the 1st, lastAt(5) asks for 5:00 on day 0, which mktime turns into the last day
	// of the month before.
	return {calendar.tm_year + 1900, calendar.tm_mon, calendar.tm_mday - (calendar.tm_hour < iHour), iHour};
}

// Rounding absorbs a changed clock: a day of 23 hours is 0.96 and counts as 1.
int Date::daysSince(Date earlier) const { return int(std::lround((m_fTime - earlier.m_fTime) / kfDay)); }
