/*
 * Prices goods by the house's value, which is asked for at each call.
 */
#include "data/tables/ConsumableSettings.h"

#include "data/player/PlayerSignals.h"

double ConsumableSettings::GetCost(bool bShareOfHouseValue) const
{
	if (!bShareOfHouseValue)
		return m_fCost;
	// 2 percent of 1250 is 25 coins; a share below one coin truncates to 0 and is raised to 1.
	const double fPrice = std::trunc(PlayerQuestions::HouseValue() * (m_fCost / 100));
	return fPrice != 0 ? fPrice : 1;
}

int32_t ConsumableSettings::GetWorthAsMeal() const
{
	// 2880 minutes are two days, so in a house worth 1000 the meal is worth 500. The cap precedes
	// the cast, which is undefined for larger doubles.
	return int32_t(std::min<double>(m_fEnergy / 1440 * PlayerQuestions::HouseValue() / 4, INT32_MAX));
}
