/*
 * Signs the player in at the social network and keeps their profile. LogInUser either reuses the
 * device's login or asks the network for one; both ways lead through SetupUserDetails to
 * receiveMyProfile, which alone turns m_bLoggedIn on during a login and then starts loading
 * friends and requests. Failures on the way come back through m_failCallback, which a new login
 * attempt replaces. Renewing permissions and inviting friends stand apart from that chain.
 */
#include "online/facebookUtil/FacebookAPI.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "online/server/ServerManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"

void FacebookAPI::Initialise() { m_bLoggedIn = !GameConfig::USE_FACEBOOK; }

void FacebookAPI::LogInUser(FailCallback onFail)
{
	// Stays false until the profile has come, so LoggedIn can be false while IsLoggedIn is true.
	m_bLoggedIn = false;
	if (IsLoggedIn())
		return SetupUserDetails(std::move(onFail));
	m_failCallback = onFail;
	SocialNetwork::Instance()->Authenticate({.onLoggedIn = Bind(this, &FacebookAPI::SetupUserDetails, onFail),
											 .onCancelled = Bind(this, &FacebookAPI::LoginCancelled),
											 .onFailed = Bind(this, &FacebookAPI::LoginFailed)});
}

void FacebookAPI::LoginCancelled()
{
	// Calls a copy, since the callback may start another login and so replace m_failCallback while
	// it runs.
	if (FailCallback onFail = m_failCallback)
		onFail(true, "", false, -1);
}

void FacebookAPI::LoginFailed(const std::string& sMessage)
{
	if (FailCallback onFail = m_failCallback)
		onFail(false, sMessage, true, -1);
}

void FacebookAPI::SetupUserDetails(FailCallback onFail)
{
	m_failCallback = std::move(onFail);
	SetPublishPermission(SocialNetwork::Instance()->MayPublish());
	SocialNetwork::Instance()->RequestProfile(Bind(this, &FacebookAPI::receiveMyProfile));
}

void FacebookAPI::receiveMyProfile(const Value& profile)
{
	// The player has gone on without the network meanwhile.
	if (!GameConfig::USE_FACEBOOK)
		return;
	// A profile without an id counts as a failed login, as the id is what GetUserID hands out.
	if (TextOf(profile, "id").empty()) {
		ServerManager::Instance()->AddLog(std::string("profile failed:") + SocialNetwork::ksNoAnswer,
										  ServerManager::kiLogTypeLoginError);
		return LoginFailed(SocialNetwork::ksNoAnswer);
	}
	m_bLoggedIn = true;
	m_FacebookEmail = TextOf(profile, "email");
	DebugSettings& settings = *DebugSettings::Instance();
	settings.m_FacebookUserID = m_FacebookID = TextOf(profile, "id");
	settings.m_FacebookForename = TextOf(profile, "first_name");
	settings.m_FacebookSurname = TextOf(profile, "last_name");
	settings.m_UserGender = TextOf(profile, "gender");
	GetFacebookStuff();
}

void FacebookAPI::GetFacebookStuff()
{
	if (!DebugSettings::Instance()->m_bEnableFriends)
		return;
	FacebookFriends::Instance()->GetUserFriendsList();
	FacebookAppRequests::Instance()->GetAppRequests();
}

void FacebookAPI::Reauthorize(std::function<void()> onGranted)
{
	constexpr int kiTries = 3;
	m_authorizeCallback = std::move(onGranted);
	PermissionsAnswered(kiTries, false);
}

// Comes back to itself through the network's answers: begun with 3 and false, it asks at most
// three times, with 2, 1 and 0 tries left over, and then calls back whether granted or not. The
// callback is taken out of the member before it runs, so it can call Reauthorize again.
void FacebookAPI::PermissionsAnswered(int iTriesLeft, bool bGranted)
{
	if (!bGranted && iTriesLeft > 0)
		SocialNetwork::Instance()->RenewPermissions(
			Bind(this, &FacebookAPI::PermissionsAnswered, iTriesLeft - 1));
	else if (std::function<void()> onGranted = std::exchange(m_authorizeCallback, nullptr))
		onGranted();
}

void FacebookAPI::Logout()
{
	SocialNetwork::Instance()->LogOut();
	m_bLoggedIn = false;
}

bool FacebookAPI::IsLoggedIn() const { return SocialNetwork::Instance()->IsAuthenticated(); }

bool FacebookAPI::HasValidToken() const
{
	// A token with 9 seconds left counts as expired, one with 11 as valid.
	constexpr double kfMargin = 10000; // milliseconds: it must outlast the sign-in
	const SocialNetwork::Login& login = SocialNetwork::Instance()->GetLogin();
	return !login.sToken.empty() && login.fExpiry - Clock::Now() > kfMargin;
}

const std::string& FacebookAPI::GetAccessToken() const
{
	return SocialNetwork::Instance()->GetLogin().sToken;
}

void FacebookAPI::InviteFriends(std::vector<std::string> aSocialIDs)
{
	const DebugSettings& settings = *DebugSettings::Instance();
	const std::string sName = settings.m_FacebookForename +
							  (settings.m_FacebookSurname.empty() ? "" : " " + settings.m_FacebookSurname);
	// Holds its own copy of the ids, as the answer may come after InviteFriends has returned. A
	// dialog that sent nothing starts no cooldown.
	auto startCooldowns = [aSocialIDs](bool bSent) {
		if (!bSent)
			return;
		FacebookRequestHistory* pHistory = FacebookRequestHistory::Instance();
		for (const std::string& sID : aSocialIDs)
			pHistory->AddRequest(sID, FacebookUserRequests::kiFriendRequest, Clock::Now(), true);
		pHistory->Save();
		FacebookAppRequests::Instance()->Refresh();
	};
	SocialNetwork::Instance()->ShowGameRequestDialog(
		{.aTo = aSocialIDs,
		 .sTitle = "Quillmere Neighbour Request",
		 .sMessage = sName + " wants to be your neighbour! Would you like to accept?",
		 .sData = "FRIEND_REQUEST"},
		startCooldowns);
}
