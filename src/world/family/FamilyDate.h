#pragma once

class Date;

// A day in the family's history, as records hold it: "Mon Jan 1 1900". A text that is no date is kept as it
// came, so that saving loses nothing.
class FamilyDate
{
public:
	// January is month 0.
	FamilyDate(int iYear, int iMonth, int iDay);
	explicit FamilyDate(const std::string& sText);
	// The day of that moment, by the device's calendar.
	explicit FamilyDate(const Date& date);
	// Midnight of that day; none for a text that is no date.
	std::optional<Date> ToDate() const;

	bool valid() const { return m_iDay != 0; }
	int year() const { return m_iYear; }
	int month() const { return m_iMonth; }
	int date() const { return m_iDay; }
	const std::string& text() const { return m_sText; }

private:
	int m_iYear = 0, m_iMonth = 0, m_iDay = 0;
	std::string m_sText;
};
