/*
 * Turns a year, month and day into the text that records hold, and reads such a text back. The day
 * is checked against the calendar first; one that fails leaves m_iDay at 0, by which valid() and
 * ToDate() tell that there is no date.
 */
#include "world/family/FamilyDate.h"

#include <chrono>
#include <cstdio>

#include "platform/base/Date.h"

namespace {
constexpr const char* kaWeekdays[] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
constexpr std::array<std::string_view, 12> kaMonths = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
													   "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

// Nothing for a day that the calendar doesn't have.
std::optional<std::chrono::weekday> WeekdayOf(int iYear, int iMonth, int iDay)
{
	if (iYear < 0 || iYear > 9999 || iMonth < 0 || iMonth > 11 || iDay < 1 || iDay > 31)
		return {};
	// chrono counts months from 1. A day such as 31 February passes the range check above and is
	// refused by ok().
	const std::chrono::year_month_day day = std::chrono::year(iYear) / (iMonth + 1) / iDay;
	return day.ok() ? std::optional(std::chrono::weekday(day)) : std::nullopt;
}
} // namespace

FamilyDate::FamilyDate(int iYear, int iMonth, int iDay) : m_sText("Invalid Date")
{
	const auto weekday = WeekdayOf(iYear, iMonth, iDay);
	if (!weekday)
		return;
	m_iYear = iYear, m_iMonth = iMonth, m_iDay = iDay;
	m_sText = std::string(kaWeekdays[weekday->c_encoding()]) + " " + std::string(kaMonths[iMonth]) + " " +
			  std::to_string(iDay) + " " + std::to_string(iYear);
}

FamilyDate::FamilyDate(const Date& date) : FamilyDate(date.year(), date.month(), date.date()) {}

std::optional<Date> FamilyDate::ToDate() const
{
	return valid() ? std::optional(Date(m_iYear, m_iMonth, m_iDay)) : std::nullopt;
}

FamilyDate::FamilyDate(const std::string& sText)
{
	char sMonth[4];
	int iDay, iYear;
	// The weekday is skipped, not compared. An unknown month name gives index 12, which WeekdayOf
	// refuses.
	if (std::sscanf(sText.c_str(), "%*3s %3s %2d %5d", sMonth, &iDay, &iYear) == 3)
		*this =
			FamilyDate(iYear, static_cast<int>(std::ranges::find(kaMonths, sMonth) - kaMonths.begin()), iDay);
	// Last, because the assignment above replaces the text too.
	m_sText = sText;
}
