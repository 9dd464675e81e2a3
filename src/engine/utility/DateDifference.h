#pragma once

#include <string>

// Whole years, months and days between two dates, whichever comes first: the ages in a family line-up. Dates
// are milliseconds since the epoch, read by the device's calendar.
class DateDifference
{
public:
	int32_t year, month, day;
	double fromDate, toDate;

	DateDifference(double fA, double fB);
	std::string toString() const;

private:
	static bool IsLeapYear(int iYear) { return iYear % 400 == 0 || (iYear % 4 == 0 && iYear % 100 != 0); }
	static const int monthDay[12];
};
