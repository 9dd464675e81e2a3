/*
 * Wipes the login and the saved game from the device, clears what is held in memory about friends,
 * requests and achievements, and restarts the game. It neither asks nor saves, so a caller has to
 * finish both first, as OptionsMenu does for a reset and for a logout.
 */
#include "screens/menu/system/LeaveAccount.h"

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/play/GameMain.h"
#include "goals/achievements/AchievementManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/files/Files.h"
#include "screens/hud/HudManager.h"

void LeaveAccount()
{
	for (const char* pKey : {"HasAccount", "Login_UserID_Facebook", "FacebookLogin"})
		LocalStorage::Instance()->DeleteItem(pKey);
	Files::Delete(Files::Storage("game_data.bin"));
	AchievementManager::Destroy();
	HudManager::Instance()->DestroyFriends();
	FacebookAppRequests::Instance()->Clear();
	FacebookFriends::Instance()->Clear();
	FacebookAPI::Instance()->Logout();
	// Cleared before the restart, so that the new start does not take over the old login's
	// settings.
	GameConfig::USE_FACEBOOK = GameConfig::OFFLINE_MODE_ENABLED = GameConfig::ALLOW_OFFLINE_MODE = false;
	GameDataManager::Instance()->Reset();
	GameMain::Instance()->RestartGame();
	GameDataManager::Destroy();
}
