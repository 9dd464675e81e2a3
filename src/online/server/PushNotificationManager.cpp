/*
 * Brings together a token and the wish to send it, in whichever order they come. sendDeviceID
 * without a token leaves a mark, and TokenCame acts on it once the token is there; each token also
 * goes to the push service through Register.
 */
#include "online/server/PushNotificationManager.h"

#include "online/ad/PartnerSettings.h"
#include "online/server/ServerManager.h"
#include "platform/base/Value.h"
#include "platform/device/Notifier.h"
#include "platform/network/WebPut.h"

void PushNotificationManager::Init()
{
	Notifier::Instance()->m_OnToken = Bind(this, &PushNotificationManager::TokenCame);
}

void PushNotificationManager::sendDeviceID()
{
	if (m_sToken.empty()) {
		m_bSendWhenSubscribed = true;
		return;
	}
	const Value details = {{"gamethrive_player_id", m_sToken}, {"subscribed", false}};
	ServerManager::Instance()->AddRequest(ServerManager::kiRequestSendPushDeviceDetails, {details});
}

void PushNotificationManager::TokenCame(const std::string& sToken)
{
	m_sToken = sToken;
	// The mark is never cleared, so once it is set, a later token goes to the backend too.
	if (m_bSendWhenSubscribed)
		sendDeviceID();
	Register();
}

void PushNotificationManager::Register()
{
	const PartnerSettings& settings = *PartnerSettings::Instance();
	if (settings.m_sPushAddress.empty() || m_sToken.empty())
		return;
	SendWebPut({.sFolder = settings.m_sPushAddress + "/api/device_tokens/",
				.sName = m_sToken,
				.sUser = settings.m_sPushKey,
				.sPassword = settings.m_sPushSecret},
			   [](long iStatus) {
				   Trace("PushNotificationManager.Register() : status " + std::to_string(iStatus));
			   });
}
