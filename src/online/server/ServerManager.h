#pragma once

#include "online/server/RequestCodes.h"
#include "online/server/ServerAccount.h"
#include "online/server/ServerLogs.h"
#include "online/server/ServerReplies.h"

class ServiceClient;
class Timer;
enum class StoreFault;

// All that the game asks of its service goes through here, one after the other: whose house this is, what to
// save, who the neighbours are. It knows whether the game is in touch; its sides know who is signed in, who
// waits for an answer and what is written down for diagnosis.
//
//     ServerManager::Instance()->AddRequest(ServerManager::kiFindPlayer, {sHouseName}, nullptr,
//                                           Bind(this, &FindPlayerMenu::Found));
class ServerManager : public Single<ServerManager>,
					  public ServerAccount,
					  public ServerReplies,
					  public ServerLogs
{
public:
	using enum RequestCode;
	using Parameters = std::vector<Value>;

	ServerManager();
	~ServerManager() override;
	// The first use connects; this doesn't.
	static bool hasInstance() { return Exists(); }

	// ---- Requests

	// What became of a request: it is done; the service said no; nobody answered.
	enum Result : int
	{
		kiRequestSuccess = 0,
		kiRequestFailure = 1,
		kiConnectionFailure = 2,
	};
	using ResultCallback = std::function<void(int iResult)>;
	// What the failure dialog tells those who look after the game, beside the request's code.
	static constexpr int SERVER_ERROR_FAILED_REQUEST = 10004;

	// Sends the request with one of the next frames. The data callback comes first and gets what
	// Requests.inc says: the whole reply, the request's id or nothing; that table also knows what is sent
	// again until it is answered. Gives the request's id, or -1 when it is refused: in a neighbour's house
	// hardly anything may be asked.
	int AddRequest(int iCode, Parameters parameters, ResultCallback onResult = {}, DataCallback onData = {});
	bool HasPendingRequests() const;
	// The request with this id waits to be sent, or for its answer.
	bool IsWaiting(int iRequest) const;
	// Forgets the oldest request of this kind. Nobody hears of it.
	void KillRequest(int iCode);
	// The same for the one with this id, if it is still there.
	void CancelRequest(int iRequest);
	// What failed before the player's eyes is asked again.
	void RetryLastRequest();
	// While this is on, the player sees every failure, not only those that stop the game.
	void SetAnyConnectionError(bool bAny) { m_bShowConnectionErrorForAnyRequest = bAny; }
	bool ShowConnectionError(int iCode) const;
	// Once a frame.
	void Tick(double fSeconds);

	void RequestPlayerData(const std::string& sSocialID, DataCallback callback);
	// The balance before, the change and what it was for.
	void UpdateJewelsWithCallback(Parameters parameters, DataCallback callback);
	void DownloadFile(const std::string& sCode, DataCallback callback);

	// ---- The connection

	// Connects, if that is still to do, and begins with nobody signed in.
	void Initialise();
	// Signs out. What was not sent yet is forgotten.
	void logOut();
	// After a fault of the store inside the game: it is opened again, and what it refused is asked again.
	void RetryStore();
	// The same with a new, empty store. Whoever plays must then sign in anew.
	void ReplaceStore();
	bool isLiveService() const { return m_pClient != nullptr; }
	bool HasInternetConnection() const { return m_pClient != nullptr; }

	bool SessionValid() const { return m_bSessionValid; }
	// Without a valid session nothing is sent. The player hears of it after a second, if it lasts.
	void SetSessionValidity(bool bValid);

private:
	bool CanSend() const;
	void StartWaiting();
	void StartRequest(ServerRequest& request);
	void Replied(int64_t iMessage, const Value& reply);
	void RequestSucceeded(ServerRequest* pRequest, const Value& data);
	void Conclude(ServerRequest& request, Outcome eOutcome);
	void RequestFailed(ServerRequest& request, Result eResult, bool bShowAlways = false);
	void Finish(ServerRequest& request, Result eResult);
	void RemoveRequest(const ServerRequest& request);

	void StoreFailed(int64_t iMessage, StoreFault eFault);
	void NobodySignedIn();
	void NoConnection();
	void LoginInvalidKillGame();

	std::vector<Ref<ServerRequest>> m_aRequestQueue;
	int requestCounter = 0;
	double m_fServerCallDelay = 0;
	bool m_bShowConnectionErrorForAnyRequest = false, m_bTicking = false;
	bool m_bToldOfSilence = false; // since the service was last there

	Ref<ServiceClient> m_pClient;
	bool m_bSessionValid = true;
	Ref<Timer> m_pNoConnection;
};
