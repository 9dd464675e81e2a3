#include "data/player/PlayerLevel.h"

#include "data/tables/GameStats.h"
#include "game/play/GameMain.h"
#include "goals/achievements/AchievementManager.h"
#include "platform/base/Number.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"

static bool RequestCelebration()
{
	constexpr double kfDelay = 0.1;
	return PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_LEVEL_UP,
												  Bind(GameMain::Instance(), &GameMain::ShowLevelUp),
												  {.bPriority = true, .fDelay = kfDelay});
}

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
	const bool bRisen = m_iXP >= iNeeded && RequestCelebration();
	if (bRisen) {
		m_iXP -= iNeeded;
		++m_iLevel;
		AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_LEVEL_UP);
	}
	RefreshLevelMeter();
	return bRisen;
}

void PlayerLevel::RefreshLevelMeter() const
{
	HudManager::Instance()->SetHudLevel(m_iLevel, m_iXP, GameStats::GetNextLevelXP(m_iLevel));
}
