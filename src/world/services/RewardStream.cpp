/*
 * Pays a sum out in portions, spawned as pickups where the owner last placed the stream. Streams
 * enter their address in a shared list when built and leave it when destroyed, which lets a save
 * ask or flush them all at once.
 */
#include "world/services/RewardStream.h"

#include "world/collectable/CollectableManager.h"

static std::vector<RewardStream*> s_aRewardStreams;

RewardStream::RewardStream() { s_aRewardStreams.push_back(this); }
RewardStream::~RewardStream() { std::erase(s_aRewardStreams, this); }

Reward RewardStream::PortionsOf(const Reward& sum, int32_t iSmallest)
{
	constexpr int32_t NUM_TOKENS_SPAWNED = 100;
	// 120,000 XP make portions of 1,200; 20,000 would make 200, which the default smallest raises
	// to 500.
	return {.iXP = std::max(sum.iXP / NUM_TOKENS_SPAWNED, iSmallest),
			.iCoins = std::max(sum.iCoins / NUM_TOKENS_SPAWNED, iSmallest)};
}

bool RewardStream::IsAnyUnpaid() { return std::ranges::any_of(s_aRewardStreams, &RewardStream::HasLeft); }

void RewardStream::FlushAll() { std::ranges::for_each(s_aRewardStreams, &RewardStream::Flush); }

void RewardStream::Start(const Reward& sum, const Reward& portions, double fDelay, double fInterval)
{
	m_Left = sum;
	m_Portions = portions;
	m_fUntilNext = fDelay;
	m_fInterval = fInterval;
	m_bRunning = true;
}

bool RewardStream::Update(double fSeconds, const Vec2F& vSource)
{
	if (!m_bRunning)
		return false;
	m_vSource = vSource;
	// A long frame pays several portions: with 0.1 seconds to go, a frame of 0.25 leaves -0.15,
	// then -0.05, then 0.05, and pays twice.
	for (m_fUntilNext -= fSeconds; m_bRunning && m_fUntilNext < 0; m_fUntilNext += m_fInterval) {
		Pay(m_Portions);
		m_bRunning = HasLeft();
	}
	return !m_bRunning;
}

void RewardStream::Pay(Reward most)
{
	if (const int32_t iXP = std::min(most.iXP, m_Left.iXP); iXP > 0) {
		m_Left.iXP -= iXP;
		CollectableManager::Instance()->SpawnXP(m_vSource.x, m_vSource.y, iXP);
	}
	if (const int32_t iCoins = std::min(most.iCoins, m_Left.iCoins); iCoins > 0) {
		m_Left.iCoins -= iCoins;
		CollectableManager::Instance()->SpawnCoins(m_vSource.x, m_vSource.y, iCoins);
	}
}
