#include "online/facebookUtil/FacebookAPI.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "platform/motion/Timer.h"

void FacebookAPI::Initialise() { m_bLoggedIn = !GameConfig::USE_FACEBOOK; }

void FacebookAPI::LogInUser(const FailCallback& onFail)
{
	if (IsLoggedIn())
		SetupUserDetails();
	else if (onFail)
		onFail(s_OnDevice.bCancels, "Facebook is not available on this device.", true, -1);
}

void FacebookAPI::SetupUserDetails()
{
	m_bLoggedIn = IsLoggedIn();
	if (!m_bLoggedIn)
		return;
	DebugSettings::Instance()->m_FacebookUserID = m_sUserID = s_OnDevice.sUserID;
	DebugSettings::Instance()->m_FacebookAccessToken = s_OnDevice.sToken;
}

void FacebookAPI::Reauthorize(std::function<void()> onGranted)
{
	if (IsLoggedIn())
		Timer::After(0, std::move(onGranted));
}
