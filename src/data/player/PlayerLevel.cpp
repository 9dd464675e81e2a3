#include "data/player/PlayerLevel.h"

#include "data/player/PlayerSignals.h"
#include "data/tables/GameStats.h"
#include "platform/base/Number.h"

void PlayerLevel::AddXP(int32_t iXP)
{
	m_iXP = ClampToInt32(int64_t(m_iXP) + iXP);
	CheckLevelUp();
}

bool PlayerLevel::CheckLevelUp()
{
	const int32_t iNeeded = GameStats::GetNextLevelXP(m_iLevel);
	// While the last level waits for its celebration the next one waits too, or what that brings would be
	// lost.
	const bool bRisen = m_iXP >= iNeeded && !PlayerQuestions::IsCelebrationDue();
	if (bRisen) {
		m_iXP -= iNeeded;
		++m_iLevel;
		PlayerSignals::LevelGained();
	}
	RefreshLevelMeter();
	return bRisen;
}

void PlayerLevel::RefreshLevelMeter() const
{
	PlayerSignals::LevelChanged(m_iLevel, m_iXP, GameStats::GetNextLevelXP(m_iLevel));
}
