/*
 * Moves the player between a device game and a Facebook account. Take() notes the move, sends the
 * request for the chosen road and waits for Switched(), which stores the new sign-in and restarts
 * the game. Depending on the road, the local game is either wiped or saved before that restart.
 * Abandon() goes back to the device's own user instead.
 */
#include "screens/menu/social/AccountSwitch.h"

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/play/GameMain.h"
#include "game/start/LoginHandler.h"
#include "goals/achievements/AchievementManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/files/Files.h"
#include "platform/motion/Timer.h"

void AccountSwitch::Take(Road eRoad)
{
	// The game may be ended before the service has answered.
	LocalStorage::Instance()->SetString(LoginHandler::ksMovingTo, FacebookAPI::Instance()->GetUserID());
	ServerManager* pServer = ServerManager::Instance();
	// Set before the request is added, so that the answer finds it.
	pServer->SetAccountSwitchCallback(Bind(this, &AccountSwitch::Switched, eRoad));
	if (eRoad == Road::KeepSocialGame)
		pServer->AddRequest(ServerManager::kiRequestKillMobileAccount, {Value(GameConfig::DEVICE_UID)});
	else
		pServer->AddRequest(eRoad == Road::MoveDeviceGame ? ServerManager::kiRequestSwitchToFB
														  : ServerManager::kiRequestSwitchMobileAccount,
							{FacebookAPI::Instance()->GetUserID(), GameConfig::DEVICE_UID});
}

void AccountSwitch::Abandon(const std::string& sDeviceUserID)
{
	GameConfig::USE_FACEBOOK = false;
	FacebookAPI::Instance()->Logout();
	// Follows the logout and precedes the request, so that app requests are fetched with the
	// device's user in place.
	FacebookAPI::Instance()->SetUserID(sDeviceUserID);
	FacebookAppRequests::Instance()->GetAppRequests();
}

void AccountSwitch::Switched(Road eRoad)
{
	LocalStorage* pStorage = LocalStorage::Instance();
	pStorage->SetBoolean("HasAccount", true);
	pStorage->SetBoolean("FacebookLogin", true);
	pStorage->SetString("Login_UserID_Facebook", FacebookAPI::Instance()->GetUserID());
	// The answer has come and the sign-in is stored, so the note that a move is under way has
	// served its purpose.
	pStorage->DeleteItem(LoginHandler::ksMovingTo);
	if (eRoad != Road::MoveDeviceGame)
		GameConfig::OFFLINE_MODE_ENABLED = GameConfig::ALLOW_OFFLINE_MODE = false;

	if (eRoad == Road::KeepSocialGame) {
		// The social game replaces this one, so the local file and what the managers hold are
		// dropped, and the restart follows without a save.
		Files::Delete(Files::Storage("game_data.bin"));
		GameDataManager::Instance()->Reset();
		AchievementManager::Destroy();
		FacebookAppRequests::Instance()->Clear();
		FacebookFriends::Instance()->Clear();
		return Restart();
	}
	// This game lives on, and so does its journal: what is left in it goes after the next sign-in.
	pStorage->SetString(GiftHandler::ksLoginGiftDue, FacebookAPI::Instance()->GetUserID());
	// 50 tries at 0.2 seconds apart wait about 10 seconds at most; after that the game restarts
	// even if the save is still in flight.
	GameMain::Instance()->SaveBeforeLeaving(Bind(this, &AccountSwitch::RestartWhenSaved, 50));
}

// Without a journal the last save is only in the queue, which a restart empties.
void AccountSwitch::RestartWhenSaved(int iTriesLeft)
{
	if (GameMain::Instance()->IsSaveInFlight() && iTriesLeft > 0)
		Timer::After(0.2, Bind(this, &AccountSwitch::RestartWhenSaved, iTriesLeft - 1));
	else
		Restart();
}

void AccountSwitch::Restart() { GameMain::Instance()->RestartGame(); }
