/*
 * Finds out in two requests whether this device has an account. The reply to the device check
 * sends the account check, and the reply to that picks the next game state. Each callback is
 * registered before its request goes out.
 */
#include "game/start/DeviceIDAccountScreen.h"

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"

DeviceIDAccountScreen::DeviceIDAccountScreen()
{
	AddTitlePicture();
	m_Status.emplace(AddStatusText(""), "Connecting to Service");
	AddVersionLine(Version());
}

void DeviceIDAccountScreen::Enter()
{
	ServerManager* pServer = ServerManager::Instance();
	pServer->SetCheckDeviceIDCallback(Bind(this, &DeviceIDAccountScreen::DeviceChecked));
	pServer->AddRequest(ServerManager::kiRequestCheckDeviceID,
						{GameConfig::DEVICE_UID, GameConfig::DEVICE_OS});
}

void DeviceIDAccountScreen::Destroy()
{
	// Both callbacks are bound to this screen, so neither may stay registered after it.
	ServerManager::Instance()->SetCheckDeviceIDCallback(nullptr);
	ServerManager::Instance()->SetCheckForDeviceIDAccountCallback(nullptr);
	StartScreen::Destroy();
}

void DeviceIDAccountScreen::DeviceChecked()
{
	m_Status->SetAtOnce("Verifying Device");
	ServerManager* pServer = ServerManager::Instance();
	pServer->SetCheckForDeviceIDAccountCallback(Bind(this, &DeviceIDAccountScreen::AccountChecked));
	pServer->AddRequest(ServerManager::kiRequestCheckForDeviceIDAccount, {Value(GameConfig::DEVICE_UID)});
}

void DeviceIDAccountScreen::AccountChecked(const Value& reply)
{
	bool bExists = FlagOf(reply, "UserExists");
	// The answer is also the value stored: a user found sets HasAccount to true, none found sets
	// ChosenLogin to false and leaves HasAccount alone.
	LocalStorage::Instance()->SetBoolean(bExists ? "HasAccount" : "ChosenLogin", bExists);
	QMR::RequestNewGameState(bExists ? QMR::kiGameStateInitialConnection : QMR::kiGameStateMobileFirstLogin);
}
