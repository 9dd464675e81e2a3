/*
 * Adds experience, turns it into levels and passes both to the HUD's meter.
 */
#include "game/PlayerLevel.h"

#include "achievements/AchievementManager.h"
#include "game/GameMain.h"
#include "game/GameStats.h"
#include "hud/HudManager.h"
#include "menu/PopupManager.h"
#include "platform/base/Number.h"

void PlayerLevel::AddXP(int32_t iXP)
{
	// Added in 64 bits, so that a huge gain stops at the int32 limit instead of wrapping round.
	m_iXP = ClampToInt32(int64_t(m_iXP) + iXP);
	CheckLevelUp();
}

// One call rises by one level at most and carries the rest over: 130 points where 100 are needed
// leave 30.
bool PlayerLevel::CheckLevelUp()
{
	const int32_t iNeeded = GameStats::GetNextLevelXP(m_iLevel);
	const bool bRisen = m_iXP >= iNeeded;
	if (bRisen) {
		m_iXP -= iNeeded;
		++m_iLevel;
		PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_LEVEL_UP,
											   Bind(GameMain::Instance(), &GameMain::ShowLevelUp), {}, true,
											   0.1);
		AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_LEVEL_UP);
	}
	RefreshLevelMeter();
	return bRisen;
}

void PlayerLevel::RefreshLevelMeter() const
{
	HudManager::Instance()->SetHudLevel(m_iLevel, m_iXP, GameStats::GetNextLevelXP(m_iLevel));
}
