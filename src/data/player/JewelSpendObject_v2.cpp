/*
 * Holds one change of the jewel balance under a number drawn from GameConfig's counter, and turns
 * it into a Value for saving.
 */
#include "data/player/JewelSpendObject_v2.h"

#include "data/config/GameConfig.h"
#include "platform/base/Value.h"

JewelSpendObject_v2::JewelSpendObject_v2(int32_t iAmount, int32_t iInitialBalance, std::string sDescription)
	: m_iAmount(iAmount),
	  m_iInitialBalance(iInitialBalance),
	  m_sDescription(std::move(sDescription)),
	  m_iUniqueID(GameConfig::Instance()->GetUniqueJewelPurchaseID())
{}

// The number was drawn at construction, so repeated calls give the same unique_id.
Value JewelSpendObject_v2::GetAsServerObject() const
{
	return {{"amount", m_iAmount},
			{"initial_balance", m_iInitialBalance},
			{"description", m_sDescription},
			{"unique_id", m_iUniqueID}};
}
