#include "world/services/RewardStream.h"

#include "world/collectable/CollectableManager.h"

Reward RewardStream::PortionsOf(const Reward& sum)
{
	constexpr int32_t NUM_TOKENS_SPAWNED = 100, MIN_PER_TOKEN = 500;
	return {.iXP = std::max(sum.iXP / NUM_TOKENS_SPAWNED, MIN_PER_TOKEN),
			.iCoins = std::max(sum.iCoins / NUM_TOKENS_SPAWNED, MIN_PER_TOKEN)};
}

void RewardStream::Start(const Reward& sum, const Reward& portions, double fDelay)
{
	m_Left = sum;
	m_Portions = portions;
	m_fUntilNext = fDelay;
	m_bRunning = true;
}

bool RewardStream::Update(double fSeconds, const Vec2F& vSource)
{
	constexpr double DELTA_GIFT_TIME = 0.1;
	if (!m_bRunning)
		return false;
	for (m_fUntilNext -= fSeconds; m_bRunning && m_fUntilNext < 0; m_fUntilNext += DELTA_GIFT_TIME) {
		Pay(m_Portions, vSource);
		m_bRunning = m_Left.iXP > 0 || m_Left.iCoins > 0;
	}
	return !m_bRunning;
}

void RewardStream::Pay(Reward most, const Vec2F& vSource)
{
	if (const int32_t iXP = std::min(most.iXP, m_Left.iXP); iXP > 0) {
		m_Left.iXP -= iXP;
		CollectableManager::Instance()->SpawnXP(vSource.x, vSource.y, iXP);
	}
	if (const int32_t iCoins = std::min(most.iCoins, m_Left.iCoins); iCoins > 0) {
		m_Left.iCoins -= iCoins;
		CollectableManager::Instance()->SpawnCoins(vSource.x, vSource.y, iCoins);
	}
}
