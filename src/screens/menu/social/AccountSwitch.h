#pragma once

// Takes a player from their device's account over to the social one they have just logged in to. Nothing is
// stored or thrown away before the service has agreed; then the game begins again.
class AccountSwitch : public Single<AccountSwitch>
{
public:
	enum class Road
	{
		MoveDeviceGame, // the social account has no game yet
		KeepSocialGame,
		KeepDeviceGame,
	};

	void Take(Road eRoad);
	// The player thinks better of it, and goes on under that id as before.
	static void Abandon(const std::string& sDeviceUserID);

private:
	void Switched(Road eRoad);
	void RestartWhenSaved(int iTriesLeft);
	void Restart();
};
