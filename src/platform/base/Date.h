#pragma once

#include <compare>

// A moment, read by the calendar and time zone of the device.
class Date
{
public:
	static constexpr double kfSecond = 1000, kfMinute = 60 * kfSecond, kfHour = 60 * kfMinute,
							kfDay = 24 * kfHour;

	// Now, as Clock has it.
	Date();
	// From milliseconds since the Unix epoch.
	explicit Date(double fTime) : m_fTime(fTime) {}
	// January is month 0. What is out of range carries over: day 0 is the last of the month before.
	Date(int iYear, int iMonth, int iDay, int iHour = 0, int iMinute = 0, int iSecond = 0);

	// Milliseconds since the Unix epoch.
	double time() const { return m_fTime; }
	int year() const;
	// 0 to 11.
	int month() const;
	// The day of the month, from 1.
	int date() const;
	// The day of the week; Sunday is 0.
	int day() const;
	int hours() const;
	int minutes() const;
	int seconds() const;

	// The last time that the clock struck this hour, this very moment included.
	Date lastAt(int iHour) const;
	// Whole days since a date of the same time of day, however the clocks were changed in between.
	int daysSince(Date earlier) const;

	auto operator<=>(const Date&) const = default;

private:
	double m_fTime;
};
