/*
 * Splits the span between two dates in milliseconds, given in either order, into years, months and
 * days of the local calendar.
 */
#include "utility/DateDifference.h"

#include <ctime>

// February's -1 has its length worked out from the year.
const int DateDifference::monthDay[12] = {31, -1, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};

static tm Calendar(double fDate)
{
	time_t iSeconds = time_t(std::floor(fDate / 1000));
	tm date{};
	localtime_r(&iSeconds, &date);
	return date;
}

DateDifference::DateDifference(double fA, double fB) : fromDate(std::min(fA, fB)), toDate(std::max(fA, fB))
{
	tm from = Calendar(fromDate), to = Calendar(toDate);
	// Borrows as in written subtraction: 20 January to 5 March gives 5 - 20 + 31 = 16 days and 2 -
	// (0 + 1) = 1 month.
	int iCarry = from.tm_mday > to.tm_mday;
	int iMonthLength = monthDay[from.tm_mon];
	if (iMonthLength < 0)
		iMonthLength = IsLeapYear(from.tm_year + 1900) ? 29 : 28;
	day = to.tm_mday - from.tm_mday + iCarry * iMonthLength;
	month = to.tm_mon - (from.tm_mon + iCarry);
	iCarry = month < 0;
	month += iCarry * 12;
	year = to.tm_year - (from.tm_year + iCarry);
}

std::string DateDifference::toString() const
{
	auto count = [](int i, const char* sUnit) {
		return std::to_string(i) + " " + sUnit + (i == 1 ? "" : "s");
	};
	return count(year, "year") + ", " + count(month, "month") + ", " + count(day, "day");
}
