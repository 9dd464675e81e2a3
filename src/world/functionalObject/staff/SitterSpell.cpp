/*
 * Measures in whole days how far a sitter's paid time reaches into an absence, and whether it has
 * ended.
 */
#include "world/functionalObject/staff/SitterSpell.h"

static constexpr int64_t kiSitterDay = 86400, kiSitterMorning = 6 * 3600;

int64_t SitterSpell::BeginOfAbsence(int64_t iNow, int iDaysAway)
{
	return (iNow / kiSitterDay - iDaysAway) * kiSitterDay + kiSitterMorning;
}

SitterSpell SitterSpell::Of(int iLevel, int64_t iStart, int64_t iNow, int iDaysAway)
{
	if (iLevel == 3)
		return {.iDaysCovered = kiAllDays};
	// Hired at level 1 on day 100 at ten, back on day 110 after 5 days: two days and four hours
	// are paid from day 105 at six, so 3 days are covered and ExtraDays gives 2.
	const int64_t iEnd = iStart + (iLevel == 2 ? 30 : 7) * kiSitterDay;
	const int64_t iPaidFor = iEnd - BeginOfAbsence(iNow, iDaysAway);
	const int64_t iDaysBegun = iPaidFor < 0 ? 0 : iPaidFor / kiSitterDay + 1;
	return {.iDaysCovered = iDaysBegun < iDaysAway ? int(iDaysBegun) : kiAllDays,
			.bOver = iEnd / kiSitterDay <= iNow / kiSitterDay};
}

int SitterSpell::ExtraDays(int iDaysAway) const
{
	const int iExtra = iDaysAway - 1;
	return std::max(0, iExtra > iDaysCovered ? iDaysCovered - 1 : iExtra);
}
