#include "game/PlayerLevel.h"

#include "achievements/AchievementManager.h"
#include "game/GameMain.h"
#include "game/GameStats.h"
#include "hud/HudManager.h"
#include "menu/PopupManager.h"
#include "platform/base/Number.h"

void PlayerLevel::AddXP(int32_t iXP)
{
	m_iXP = ClampToInt32(int64_t(m_iXP) + iXP);
	CheckLevelUp();
}

bool PlayerLevel::CheckLevelUp()
{
	const int32_t iNeeded = GameStats::GetNextLevelXP(m_iLevel);
	const bool bRisen = m_iXP >= iNeeded;
	if (bRisen) {
		m_iXP -= iNeeded;
		++m_iLevel;
		RefreshLevelBadge();
		PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_LEVEL_UP,
											   Bind(GameMain::Instance(), &GameMain::ShowLevelUp), {}, true, 0.1);
		AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_LEVEL_UP);
	}
	RefreshXPMeter();
	return bRisen;
}

void PlayerLevel::RefreshLevelBadge() const
{
	HudManager::Instance()->GetLevelCounter()->SetAdditionalTextValue(std::to_string(m_iLevel + 1), 0);
}

void PlayerLevel::RefreshXPMeter() const
{
	const int32_t iNeeded = GameStats::GetNextLevelXP(m_iLevel);
	HudManager::Instance()->SetLevelMeter(std::to_string(m_iXP) + " of\n" + std::to_string(iNeeded), double(m_iXP) / iNeeded);
}
