#include "data/tables/ConsumableSettings.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "world/house/House.h"

double ConsumableSettings::GetCost(bool bShareOfHouseValue) const
{
	if (!bShareOfHouseValue)
		return m_fCost;
	const House* pHouse = GameMain::Instance()->GetHouse();
	const double fPrice = std::trunc((pHouse ? pHouse->GetHouseValue() : 0) * (m_fCost / 100));
	return fPrice != 0 ? fPrice : 1;
}

int32_t ConsumableSettings::GetWorthAsMeal() const
{
	return int32_t(std::min<double>(m_fEnergy / 1440 * TheHouse().GetHouseValue() / 4, INT32_MAX));
}
