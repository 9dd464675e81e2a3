#pragma once

// Makes the device's push token known to the backend and to the push service, once the host has delivered
// one.
class PushNotificationManager : public Single<PushNotificationManager>
{
public:
	void Init();
	// Now, or when the token comes.
	void sendDeviceID();

private:
	void TokenCame(const std::string& sToken);
	void Register();

	std::string m_sToken;
	bool m_bSendWhenSubscribed = false;
};
