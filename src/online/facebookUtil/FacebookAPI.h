#pragma once

#include "online/facebookUtil/FacebookWall.h"
#include "platform/base/ValueFwd.h"

// The player's login at the social network, and the one id by which the service knows them.
class FacebookAPI : public Single<FacebookAPI>, public FacebookWall
{
public:
	using FailCallback =
		std::function<void(bool bCancelled, const std::string& sMessage, bool bNotifyUser, int iErrorCode)>;

	// Whoever was logged in before does not count; without the social network the login is complete at once.
	void Initialise();
	// Ends with LoggedIn, or with the callback.
	void LogInUser(FailCallback onFail);
	// The second half of that: fetches the player's profile, then their friends and requests.
	void SetupUserDetails(FailCallback onFail = {});
	// Calls back in the end even when the network stays stubborn: the service's refusal then tells the
	// player.
	void Reauthorize(std::function<void()> onGranted);
	// The user id stays.
	void Logout();

	// The device holds a login; the profile has come too.
	bool IsLoggedIn() const;
	bool LoggedIn() const { return m_bLoggedIn; }
	bool HasValidToken() const;
	const std::string& GetAccessToken() const;

	// For a player without the social network, the id of the device or of the account.
	const std::string& GetUserID() const { return m_FacebookID; }
	void SetUserID(const std::string& sUserID) { m_FacebookID = sUserID; }
	const std::string& GetUserEmail() const { return m_FacebookEmail; }

	// Asks social friends to be neighbours, once the player has confirmed it, and starts their cooldowns.
	void InviteFriends(std::vector<std::string> aSocialIDs);

private:
	void receiveMyProfile(const Value& profile);
	void GetFacebookStuff();
	void LoginCancelled();
	void LoginFailed(const std::string& sMessage);
	void PermissionsAnswered(int iTriesLeft, bool bGranted);

	std::string m_FacebookID, m_FacebookEmail;
	bool m_bLoggedIn = false;
	FailCallback m_failCallback;
	std::function<void()> m_authorizeCallback;
};
