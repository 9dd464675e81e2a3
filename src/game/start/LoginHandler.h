#pragma once

#include "platform/base/ValueFwd.h"

// Signs the player in, by the social network or by the device, and fetches houses. It keeps the last house
// that came for the loading screen.
class LoginHandler : public Single<LoginHandler>
{
public:
	// Where the house was about to move when the game was last heard of.
	static constexpr const char* ksMovingTo = "MovingToSocialID";
	// Whose house this device has opened last, on a shared service or by name. A new one never takes its
	// place without a word.
	static constexpr const char* ksHouseOf = "HouseOf";

	using Callback = std::function<void()>;
	using ProgressCallback = std::function<void(const std::string&)>;

	LoginHandler();
	~LoginHandler() override;

	// A sign-in that succeeds calls back twice. One that the service turns away calls onRefused instead.
	void LogIn(Callback onFinished, ProgressCallback onProgress = {}, Callback onRefused = {});
	// Nobody waits for the sign-in or for a house any more.
	void StopListening();
	// False for the ids that devices and the service make.
	static bool IsSocialID(std::string_view sID);

	// Who hears of the next house to come, once.
	void GetHouseDataCallback(Callback callback) { m_OnHouse = std::move(callback); }
	void GetHouseDataFromServer();
	// The house of the neighbour who is being visited.
	void GetNeighbourData(Callback callback);
	void HouseDataLoaded(const Value& document);
	// A null value until one has come.
	const Value& GetHouseData() const { return *m_pHouseData; }
	void DestroyHouseData();

private:
	void finishedLoginCallbackGS_FB(const Value& reply);
	void finishedLoginCallbackGS(const Value& reply);
	void SwitchedToDeviceID();
	bool FollowHouse();
	void HouseIsUnknown();
	void TryOwnHouse();
	void checkDeviceAccountCallback(const Value& reply);
	void SignInCallback(bool bSuccess);
	void SignedIn();
	static void CountLoadAttempt();
	void deviceSwitchCallback();
	void LogInAgain();
	void SwitchToDeviceID(Callback onSwitched);
	void SignIn(int iRequest, Value record);
	void Answered(int iResult);
	void Report(const std::string& sStatus);
	void Finished();
	void Refused();

	Callback m_OnFinished, m_OnRefused, m_OnHouse;
	ProgressCallback m_OnProgress;
	std::unique_ptr<Value> m_pHouseData;
};
