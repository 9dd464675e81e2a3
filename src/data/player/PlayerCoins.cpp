/*
 * Reports changes and shortages of coins through PlayerSignals; AddCoins and UseCoins clamp the
 * result to 32 bits, store it by SetNumCoins and then refresh the counter, which SetNumCoins alone
 * does not.
 */
#include "data/player/PlayerCoins.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerSignals.h"
#include "platform/base/Number.h"

static constexpr int32_t kiSpendingWorthALog = 10000;

void PlayerCoins::SetNumCoins(int32_t iCoins)
{
	// Widened first so that the difference can't overflow. A fall from 15000 to 4000 is reported,
	// one of exactly 10000 is not.
	if (int64_t(m_iCoins) - iCoins > kiSpendingWorthALog)
		PlayerSignals::FortuneSpent(m_iCoins, iCoins);
	m_iCoins = iCoins;
}

void PlayerCoins::AddCoins(int32_t iCoins, const std::string&)
{
	SetNumCoins(ClampToInt32(int64_t(m_iCoins) + iCoins));
	RefreshCoinCounter();
}

void PlayerCoins::UseCoins(int32_t iCoins, const std::string& sReason)
{
	SetNumCoins(ClampToInt32(int64_t(m_iCoins) - iCoins));
	RefreshCoinCounter();
	if (!sReason.empty())
		PlayerSignals::CoinsUsed(iCoins, sReason);
}

bool PlayerCoins::EnoughCoins(int32_t iCost, std::function<void()>, bool bOfferJewels)
{
	if (m_iCoins >= iCost || DebugSettings::Instance()->m_bInfiniteMoney)
		return true;
	PlayerSignals::CoinsMissing(ClampToInt32(int64_t(iCost) - m_iCoins), bOfferJewels);
	return false;
}

int32_t PlayerCoins::CalculateJewelWorth() const
{
	// A house value of 250 gives 3, and a value of 0 gives 1 through the lower bound.
	return std::max(DivideRoundingUp(PlayerQuestions::HouseValue(), HOUSE_VALUE_JEWELS), 1);
}

void PlayerCoins::RefreshCoinCounter() { PlayerSignals::CoinsChanged(m_iCoins); }
