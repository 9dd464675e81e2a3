/*
 * Subtracts two dates field by field as on paper, days first, borrowing from the next larger unit.
 */
#include "engine/utility/DateDifference.h"

#include "platform/base/Date.h"

const int DateDifference::monthDay[12] = {31, -1, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};

DateDifference::DateDifference(double fA, double fB) : fromDate(std::min(fA, fB)), toDate(std::max(fA, fB))
{
	Date from(fromDate), to(toDate);
	int iCarry = from.date() > to.date();
	int iMonthLength = monthDay[from.month()];
	if (iMonthLength < 0)
		iMonthLength = IsLeapYear(from.year()) ? 29 : 28;
	// 20 January to 5 March borrows January's 31 days: 5 - 20 + 31 = 16 days, which leaves 1
	// month.
	day = to.date() - from.date() + iCarry * iMonthLength;
	month = to.month() - (from.month() + iCarry);
	iCarry = month < 0;
	month += iCarry * 12;
	year = to.year() - (from.year() + iCarry);
}

std::string DateDifference::toString() const
{
	auto count = [](int i, const char* sUnit) {
		return std::to_string(i) + " " + sUnit + (i == 1 ? "" : "s");
	};
	return count(year, "year") + ", " + count(month, "month") + ", " + count(day, "day");
}
