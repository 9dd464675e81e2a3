#pragma once

#include "platform/base/ValueFwd.h"
#include "server/RequestCodes.h"

class ServerRequest;
class ServiceClient;
class Timer;

// All that the game asks of its service goes through here, one after the other: whose house this is, what to
// save, who the neighbours are. It knows who is signed in, and whether the game is in touch.
//
//     ServerManager::Instance()->AddRequest(ServerManager::kiFindPlayer, {sHouseName}, nullptr,
//                                           Bind(this, &FindPlayerMenu::Found));
class ServerManager : public Single<ServerManager>
{
public:
	using enum RequestCode;
	using Callback = std::function<void()>;
	using Parameters = std::vector<Value>;
	using DataCallback = std::function<void(const Value&)>;

	// ---- Requests

	// What became of a request: it is done; the service said no; nobody answered.
	enum Result : int
	{
		kiRequestSuccess = 0,
		kiRequestFailure = 1,
		kiConnectionFailure = 2,
	};
	using ResultCallback = std::function<void(int iResult)>;

	// Sends the request with one of the next frames. The data callback comes first and gets what
	// WireTable.cpp says: the whole reply, the request's id or nothing; that table also knows what is sent
	// again until it is answered. Gives the request's id, or -1 when it is refused: in a neighbour's house
	// hardly anything may be asked.
	int AddRequest(int iCode, Parameters parameters, ResultCallback onResult = {}, DataCallback onData = {});
	bool HasPendingRequests() const { return !m_aRequests.empty(); }
	// Forgets the oldest request of this kind. Nobody hears of it.
	void KillRequest(int iCode);
	// What failed before the player's eyes is asked again.
	void RetryLastRequest();
	// While this is on, the player sees every failure, not only those that stop the game.
	void SetAnyConnectionError(bool bAny) { m_bShowAnyError = bAny; }
	bool ShowConnectionError(int iCode) const;
	// Once a frame.
	void Tick(double fSeconds);

	// ---- Who is signed in

	bool loggedIn() const { return m_bLoggedIn; }
	// Signs out. What was not sent yet is forgotten.
	void logOut();
	void Initialise();
	// Empty before somebody signed in; the number is then -1.
	const std::string& GetUserID() const { return m_sUserID; }
	double GetDatabaseUserID() const { return m_fDatabaseUserID; }
	int GetLoginID() const { return m_iLoginID; }
	// Under which neighbours find the player.
	const std::string& GetSparkPlayerID() const { return m_sPlayerID; }
	const std::string& GetDisplayName() const { return m_sDisplayName; }
	void SetDisplayName(const std::string& sName) { m_sDisplayName = sName; }
	const std::string& GetLastDeviceUsed() const { return m_sLastDeviceUsed; }
	bool isLiveService() const { return m_bInitialised; }

	// ---- The connection

	bool SessionValid() const { return m_bSessionValid; }
	// Without a valid session nothing is sent. The player hears of it after a second, if it lasts.
	void SetSessionValidity(bool bValid);
	bool HasInternetConnection() const { return m_bInitialised; }

	// ---- Who waits for an answer. The next one to be set takes the place of the last.

	// Signed in (true), or nobody has an account under this id.
	void SetFBLoginCB(std::function<void(bool)> callback) { m_OnSignIn = std::move(callback); }
	void SetHouseDataLoadedCallback(DataCallback callback) { m_OnHouse = std::move(callback); }
	void SetSaveGameCallback(Callback callback) { m_OnSaved = std::move(callback); }
	void SetAccountSwitchCallback(Callback callback) { m_OnAccountSwitch = std::move(callback); }
	void SetDeviceSwitchCallback(Callback callback) { m_OnDeviceSwitch = std::move(callback); }
	// True when somebody has played on this device before.
	void SetCheckDeviceIDCallback(std::function<void(bool)> callback)
	{
		m_OnDeviceCheck = std::move(callback);
	}
	void SetCheckForDeviceIDAccountCallback(DataCallback callback)
	{
		m_OnDeviceAccount = std::move(callback);
	}

	void RequestPlayerData(const std::string& sSocialID, DataCallback callback);
	// The balance before, the change and what it was for.
	void UpdateJewelsWithCallback(Parameters parameters, DataCallback callback);
	void DownloadFile(const std::string& sCode, DataCallback callback);

	// ---- Diagnosis

	// What a log text is about. Only for the caller: the service is not told.
	enum LogType : int
	{
		kiLogTypeLoginError = 6,
		kiLogTypeLoadFailed = 7,
		kiLogTypeFeedback = 8,
		kiLogTypeErrorResidentCrash = 9,
		kiLogTypeInvalidGiftTS = 10,
		kiLogTypeCoinError = 11,
		kiLogTypeTutorialStateError = 12,
		kiLogTypeGift = 13,
		kiLogTypeSpending = 14,
		kiLogTypeUseCoins = 15,
		kiLogTypeCheat = 16,
		kiLogTypeFriendRequestFail = 41,
		kiLogTypeError = 49,
	};
	void AddLog(const std::string& sText, int iType, bool bWithVersion = false);
	// A record under a name, for those who look after the game.
	void AddGSLog(const std::string& sName, std::string sDescription, int iType = 0, bool bAddDay = false,
				  bool bWithVersion = false, bool bWithDevice = true, bool bWithSystem = false);
	void AddCrossPromotionalAdLog(const std::string& sName, int iAd, int iType);
	void ShowDebugMessage(const std::string& sText);

	ServerManager();
	~ServerManager() override;

private:
	std::vector<Ref<ServerRequest>> m_aRequests;
	Ref<ServiceClient> m_pClient;
	Ref<Timer> m_pNoConnection;
	bool m_bInitialised = false, m_bSessionValid = true, m_bShowAnyError = false, m_bTicking = false;
	double m_fCallDelay = 0;

	bool m_bLoggedIn = false;
	std::string m_sUserID, m_sPlayerID, m_sDisplayName, m_sLastDeviceUsed;
	double m_fDatabaseUserID = -1;
	int m_iLoginID = 0;

	std::function<void(bool)> m_OnSignIn, m_OnDeviceCheck;
	Callback m_OnSaved, m_OnAccountSwitch, m_OnDeviceSwitch;
	DataCallback m_OnHouse, m_OnDeviceAccount, m_OnPlayerData, m_OnJewels;
};
