#pragma once

struct FacebookGiftReward;

// The player's login at the social network.
// Not built yet: no network is asked. A login succeeds only where a play has put one on the device.
class FacebookAPI : public Single<FacebookAPI>
{
public:
	using FailCallback =
		std::function<void(bool bCancelled, const std::string& sMessage, bool bNotifyUser, int iErrorCode)>;
	struct Login
	{
		std::string sUserID, sToken;
		bool bCancels; // the player thinks better of it
	};
	static inline Login s_OnDevice;

	void InitMobileSDK() {}
	void Initialise();
	void LogInUser(const FailCallback& onFail);
	void Logout() { s_OnDevice = {}, m_bLoggedIn = false; }
	// Fetches the player's profile.
	void SetupUserDetails();
	void Reauthorize(std::function<void()> onGranted);

	// The device holds a login; the profile has come too.
	bool IsLoggedIn() const { return !s_OnDevice.sUserID.empty(); }
	bool LoggedIn() const { return m_bLoggedIn; }
	bool HasValidToken() const { return !s_OnDevice.sToken.empty(); }
	const std::string& GetAccessToken() const { return s_OnDevice.sToken; }

	// For a player without the social network, the id of the device or of the account.
	const std::string& GetUserID() const { return m_sUserID; }
	void SetUserID(const std::string& sUserID) { m_sUserID = sUserID; }
	// What the service has as the player's id on the social network's web page.
	void SetThirdPartyID(const std::string& sID) {}
	std::string GetUserEmail() const { return ""; }

	static constexpr int kiFBMessagePlayerLevelUp = 0;
	void PostUsersWall(int iMessage, const FacebookGiftReward& reward) {}

private:
	std::string m_sUserID;
	bool m_bLoggedIn = false;
};
