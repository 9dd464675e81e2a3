/*
 * Keeps the queue of requests to the service, sends them oldest first and brings the answers back.
 * AddRequest only queues; Tick fails what has timed out and lets StartWaiting send the rest.
 * Replied finds the request by its message number and runs the step of its row, and Conclude turns
 * the outcome into a callback, a dialog or a quiet removal. A request with a failure dialog stays
 * queued as kiRequestSufferedNetworkFail until RetryLastRequest sends it again. Callbacks and
 * dialogs may change the queue, so the code that calls them holds a reference or walks over a
 * copy.
 */
#include "online/server/ServerManager.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "online/server/ConnectionManager.h"
#include "online/server/LostHouse.h"
#include "online/server/ServerRequest.h"
#include "online/server/ServiceClient.h"
#include "online/server/WireTable.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "platform/motion/Timer.h"
#include "platform/network/Network.h"

using enum ServerRequest::Status;

// Seconds. A network that is back sooner was never gone, for all the player knows.
static constexpr double kfNoConnectionDelay = 1;
// Seconds for which a player who waits for a house is left to look at the status line.
static constexpr double kfServicePatience = 15;
static constexpr int SERVER_ERROR_FAILED_CONNECTION = 10001;

static bool PlayerWaits()
{
	// The state is tested first, so GameMain is not asked while there is no game state.
	return QMR::GetGameState() != QMR::kiGameStateNone && !GameMain::Instance()->m_bGameLoaded;
}

// The player stands before a loading screen until this is answered, so it is not sent on and on in silence.
static bool HoldsUpThePlayer(const ServerRequest& request)
{
	return PlayerWaits() &&
		   (request.Row().Has(WireRow::Vital) || GameDataManager::Instance()->IsSending(request.GetType()));
}

// Unlike RequestFailed, it doesn't run the callback: the request stays in the queue, and whoever
// asked hears nothing until a retry has come to an end.
static void FailForSilence(ServerRequest& request)
{
	request.SetStatus(kiRequestSufferedNetworkFail);
	GameMain::Instance()->BeginNetworkFailureDialog(SERVER_ERROR_FAILED_CONNECTION, request.GetType());
}

// The oldest request of which the test holds. It is held, since whoever hears of it may empty the queue.
template <class Test>
static Ref<ServerRequest> First(const std::vector<Ref<ServerRequest>>& aQueue, Test test)
{
	const auto found = std::ranges::find_if(aQueue, test);
	return found == aQueue.end() ? nullptr : *found;
}

ServerManager::ServerManager() : ServerReplies(*this), ServerLogs(*this) { Initialise(); }
ServerManager::~ServerManager() = default;

// ---- Asking

int ServerManager::AddRequest(int iCode, Parameters parameters, ResultCallback onResult, DataCallback onData)
{
	// In a neighbour's house, without local saving, only rows marked Visiting pass. The -1 means
	// that nothing was queued and no callback will come.
	if (QMR::m_bVisitingMode && !GameConfig::USE_LOCAL_SAVING && !WireRow::Of(iCode).Has(WireRow::Visiting))
		return -1;
	// Ids count up and requests are added at the end, so the queue is in the order of its ids.
	// StartWaiting relies on that.
	ServerRequest& request = *m_aRequestQueue.emplace_back(
		New<ServerRequest>(requestCounter++, iCode, std::move(parameters), GetUserID()));
	request.m_callback = std::move(onResult);
	request.m_OnData = std::move(onData);
	return request.GetID();
}

void ServerManager::RequestPlayerData(const std::string& sSocialID, DataCallback callback)
{
	AddRequest(kiRequestGetPlayerDataQuery, {sSocialID}, nullptr, std::move(callback));
}

void ServerManager::UpdateJewelsWithCallback(Parameters parameters, DataCallback callback)
{
	AddRequest(kiRequestUpdateJewelsWithCallback, std::move(parameters), nullptr, std::move(callback));
}

void ServerManager::DownloadFile(const std::string& sCode, DataCallback callback)
{
	AddRequest(kiRequestDownloadableURL, {sCode}, nullptr, std::move(callback));
}

bool ServerManager::HasPendingRequests() const
{
	return First(m_aRequestQueue, [](ServerRequest* p) { return p->GetType() != kiRequestAutoPing; });
}

bool ServerManager::IsWaiting(int iRequest) const
{
	return First(m_aRequestQueue, [=](ServerRequest* p) { return p->GetID() == iRequest; });
}

// Takes a request code and removes the oldest of that type, while CancelRequest takes the id that
// AddRequest gave. Neither runs the callback.
void ServerManager::KillRequest(int iCode)
{
	if (const auto pRequest = First(m_aRequestQueue, [=](ServerRequest* p) { return p->GetType() == iCode; }))
		RemoveRequest(*pRequest);
}

void ServerManager::CancelRequest(int iRequest)
{
	std::erase_if(m_aRequestQueue, [=](ServerRequest* p) { return p->GetID() == iRequest; });
}

void ServerManager::RemoveRequest(const ServerRequest& request)
{
	// Goes by address, so a request that has already left the queue does no harm here. Who uses
	// the request afterwards must hold a reference to it.
	std::erase_if(m_aRequestQueue, [&](ServerRequest* p) { return p == &request; });
}

// ---- Sending

bool ServerManager::CanSend() const { return m_pClient->IsAvailable() && m_bSessionValid; }

void ServerManager::Tick(double fSeconds)
{
	const bool bOnDevice = !GameConfig::IS_DESKTOP && GameConfig::RUNNING_ON_DEVICE;
	// m_bTicking keeps a tick that is started from inside a callback from walking the queue a
	// second time.
	if (m_bTicking || !m_bSessionValid || (bOnDevice && !Network::Instance()->IsReachable()))
		return;
	if (!m_pClient->IsAvailable()) {
		// A storage dialog already tells the player what is wrong, so no second one is put over
		// it. Requests that have failed before are passed over, or each tick would bring their
		// dialog up again.
		if (m_pClient->SecondsDown() > kfServicePatience && PlayerWaits() &&
			!GameMain::Instance()->HasNotice(GameMain::kiDialogStorageFailure))
			for (ServerRequest* pRequest : std::vector(m_aRequestQueue))
				if (!pRequest->Is(kiRequestSufferedNetworkFail) && !pRequest->Row().Has(WireRow::Once)) {
					m_bToldOfSilence = true;
					FailForSilence(*pRequest);
				}
		return;
	}
	// The player need not find out by themselves.
	if (std::exchange(m_bToldOfSilence, false))
		GameMain::Instance()->RetryCallback();
	m_bTicking = true;
	// The search starts afresh after each failure, since a callback may have changed the queue.
	while (const auto pRequest = First(m_aRequestQueue, [](ServerRequest* p) { return p->HasTimedOut(); }))
		RequestFailed(*pRequest, kiConnectionFailure);
	// A delay of 0 sends on every tick. With a delay of 0.5 and ticks of 0.2 seconds, the count
	// goes 0.3, 0.1, -0.1, so the third tick sends and the count starts again at 0.5.
	if (GameConfig::SERVER_CALL_DELAY <= 0 || (m_fServerCallDelay -= fSeconds) <= 0) {
		m_fServerCallDelay = GameConfig::SERVER_CALL_DELAY;
		StartWaiting();
	}
	m_bTicking = false;
}

void ServerManager::StartWaiting()
{
	// What is asked on the way waits for the next tick.
	const int iEnd = requestCounter;
	// With ids 5, 6 and 7 queued the counter stands at 8, so a request 8 that a callback adds ends
	// the loop.
	for (size_t i = 0; i < m_aRequestQueue.size() && m_aRequestQueue[i]->GetID() < iEnd;) {
		const Ref<ServerRequest> pRequest = m_aRequestQueue[i];
		if (pRequest->Is(kiRequestStatusPending)) {
			StartRequest(*pRequest);
			// With a delay set, one pass starts one request at most.
			if (GameConfig::SERVER_CALL_DELAY > 0)
				return;
		} else if (const bool bSentTwice = pRequest->GetRepeatRequest(); pRequest->ShouldRetry()) {
			// It had already gone out more than once before this retry came due, so a player who
			// waits for it is told.
			if (bSentTwice && HoldsUpThePlayer(*pRequest))
				FailForSilence(*pRequest);
			// A retry ends the pass; the requests behind it wait for a later one.
			return;
		}
		// When a request has left the queue, the next one has moved to its place, so the index
		// must stay or that one would be skipped. A callback may also have emptied the queue,
		// hence the test of the size first.
		const bool bDropped = i >= m_aRequestQueue.size() || m_aRequestQueue[i] != pRequest;
		i += !bDropped;
	}
}

void ServerManager::StartRequest(ServerRequest& request)
{
	const WireRow& row = request.Row();
	// The request stays pending, and a later pass of StartWaiting tries again.
	if (!CanSend())
		return;
	if (row.Has(WireRow::Unsent))
		return request.Started(0);
	// A row without an event has nothing to send; its request goes without a callback.
	if (!row.m_sEvent)
		return RemoveRequest(request);

	const std::string& sAttributes = row.Write(request);
	// Send gives the message number by which Replied and StoreFailed find the request again.
	request.Started(m_pClient->Send(row.m_sEvent, sAttributes));
	// A save that had to go again is the first sign of a service in trouble.
	if (request.GetType() == kiRequestSaveGameData && request.GetRepeatRequest())
		for (const std::string& sLine : std::initializer_list<std::string>{
				 "kiRequestSaveGameData", "Sending request",
				 std::string(R"({"event":")") + row.m_sEvent + R"(","attributes":)" + sAttributes + "}",
				 "request sent"})
			addRequestLog(request, sLine);
}

void ServerManager::RetryLastRequest()
{
	m_pClient->Reconnect();
	// What can't go out now goes when it can: its dialog is gone, and nobody would ask again.
	for (ServerRequest* pRequest : std::vector(m_aRequestQueue))
		if (pRequest->Is(kiRequestSufferedNetworkFail)) {
			pRequest->SetStatus(kiRequestStatusPending);
			StartRequest(*pRequest);
		}
}

// ---- Hearing back

void ServerManager::Replied(int64_t iMessage, const Value& reply)
{
	// A row with its own handler gets the whole reply, errors included; the others get only
	// scriptData. An error for a request that is retried anyway changes nothing here, unless the
	// player is waiting for it. A reply without an error goes on even when its request is gone,
	// since it may still say that the login is invalid.
	const auto pRequest = First(m_aRequestQueue, [=](ServerRequest* p) { return p->WasSentAs(iMessage); });
	if (pRequest && pRequest->Row().Has(WireRow::OwnHandler))
		Conclude(*pRequest, (this->*pRequest->Row().m_pStep)(*pRequest, reply));
	else if (!Has(reply, "error"))
		RequestSucceeded(pRequest, Member(reply, "scriptData"));
	else if (pRequest && HoldsUpThePlayer(*pRequest))
		RequestFailed(*pRequest, kiRequestFailure, true);
	else if (pRequest && !pRequest->IsRetried())
		RequestFailed(*pRequest, kiRequestFailure);
}

void ServerManager::RequestSucceeded(ServerRequest* pRequest, const Value& data)
{
	if (!m_bSessionValid || m_aRequestQueue.empty())
		return;
	if (FlagOf(data, "LoginInvalid"))
		return LoginInvalidKillGame();
	if (!pRequest)
		return;
	if (pRequest->GetRepeatRequest())
		addRequestLog(*pRequest, "request success");
	// A late answer to a request that has failed meanwhile is dropped, so its callback can't run
	// on the strength of it.
	if (!pRequest->Is(kiRequestStatusActive))
		return;
	const Step pStep = pRequest->Row().m_pStep;
	// Without a step in the row, the answer itself counts as success.
	Conclude(*pRequest, pStep ? (this->*pStep)(*pRequest, data) : Outcome::Done);
}

void ServerManager::Conclude(ServerRequest& request, Outcome eOutcome)
{
	// Ended removes the request without a callback. Failed and Unusable both go through
	// RequestFailed, but Unusable brings up the dialog in any case. What is left besides Done
	// finishes as a failure without a dialog.
	if (eOutcome == Outcome::Ended)
		RemoveRequest(request);
	else if (eOutcome == Outcome::Failed || eOutcome == Outcome::Unusable)
		RequestFailed(request, kiRequestFailure, eOutcome == Outcome::Unusable);
	else
		Finish(request, eOutcome == Outcome::Done ? kiRequestSuccess : kiRequestFailure);
}

void ServerManager::RequestFailed(ServerRequest& request, Result eResult, bool bShowAlways)
{
	if (!request.Is(kiRequestStatusActive))
		return;
	// Set before the dialog, as RetryLastRequest looks for this status. With a dialog the request
	// stays queued and its callback waits.
	request.SetStatus(kiRequestSufferedNetworkFail);
	if (bShowAlways || ShowConnectionError(request.GetType()))
		GameMain::Instance()->BeginNetworkFailureDialog(SERVER_ERROR_FAILED_REQUEST, request.GetType());
	else
		Finish(request, eResult);
}

bool ServerManager::ShowConnectionError(int iCode) const
{
	// With local saving on and m_bShowConnectionErrorForAnyRequest off, only Vital rows bring up
	// the dialog. A row marked Once does so only if it is Vital as well.
	const WireRow& row = WireRow::Of(iCode);
	// Without the journal, whatever fails may be a piece of the house.
	return row.Has(WireRow::Vital) || (!row.Has(WireRow::Once) && (!GameConfig::USE_LOCAL_SAVING ||
																   m_bShowConnectionErrorForAnyRequest));
}

void ServerManager::Finish(ServerRequest& request, Result eResult)
{
	// The request is still in the queue while its callback runs, so HasPendingRequests and
	// IsWaiting still count it. The callback may empty the queue, so the caller must hold the
	// request.
	if (request.m_callback)
		request.m_callback(eResult);
	RemoveRequest(request);
}

// ---- The connection

void ServerManager::Initialise()
{
	// Every call signs the player out and empties the queue, but the client is made only once.
	logOut();
	if (m_pClient)
		return;
	m_pClient = New<ServiceClient>(ServiceClient::Listener{
		Bind(this, &ServerManager::Replied), Bind(this, &ServerLogs::serverLog),
		Bind(this, &ServerManager::StoreFailed), Bind(this, &ServerManager::NobodySignedIn)});
	ConnectionManager::Instance();
}

void ServerManager::logOut()
{
	ForgetUser();
	// The callbacks of these requests never run.
	m_aRequestQueue.clear();
	// The constructor comes through here too, so the manager is asked for only if it exists.
	if (GameDataManager::Exists())
		GameDataManager::Instance()->StopUpload();
}

// What the store refused has changed nothing, so any request may go again.
void ServerManager::StoreFailed(int64_t iMessage, StoreFault eFault)
{
	if (const auto pRequest =
			First(m_aRequestQueue, [=](ServerRequest* p) { return p->WasSentAs(iMessage); }))
		pRequest->SetStatus(kiRequestSufferedNetworkFail);
	GameMain::Instance()->BeginStorageFailureDialog(eFault);
}

void ServerManager::RetryStore()
{
	// The store comes first, because RetryLastRequest sends at once whatever it can.
	m_pClient->ReopenStore();
	RetryLastRequest();
}

void ServerManager::ReplaceStore()
{
	// Handed over as a step for ReopenStore to run, since LostHouse needs the service to have let
	// go of the file.
	m_pClient->ReopenStore([] {
		if (!LostHouse::SetStoreAndJournalAside())
			Trace("ServerManager.ReplaceStore() : the old store could not be moved");
	});
}

// A service forgets a run of which it has not heard for a month.
void ServerManager::NobodySignedIn()
{
	if (loggedIn())
		GameMain::Instance()->SignInAgain();
}

static bool PlaysOffline() { return GameConfig::OFFLINE_MODE_ENABLED && GameMain::Instance()->m_bGameLoaded; }

void ServerManager::SetSessionValidity(bool bValid)
{
	// Hearing the same state again does nothing; otherwise each report would start the timer or
	// the connection anew.
	if (std::exchange(m_bSessionValid, bValid) == bValid)
		return;
	if (!bValid) {
		// When the network is back after half a second, the timer is stopped below and the player
		// sees no dialog.
		m_pNoConnection = Timer::After(kfNoConnectionDelay, Bind(this, &ServerManager::NoConnection));
		return;
	}
	if (m_pNoConnection)
		m_pNoConnection->stop();
	// What was tried without a network says nothing of the service.
	m_pClient->Reconnect();
	if (PlaysOffline())
		GameMain::Instance()->DisableOffflineMode();
	// Also one that came up before play began.
	GameMain::Instance()->RemoveNoConnectionDialog();
}

void ServerManager::NoConnection()
{
	if (PlaysOffline())
		GameMain::Instance()->BeginOfflineModeWarning();
	else
		GameMain::Instance()->BeginNoConnectionDialog();
}

// The house was opened on another device since.
void ServerManager::LoginInvalidKillGame()
{
	if (DebugSettings::Instance()->m_bIgnoreBootMessage)
		return;
	// Set directly: SetSessionValidity would also start the timer that brings up the no-connection
	// dialog. From here on Tick sends nothing and RequestSucceeded drops what still comes in.
	m_bSessionValid = false;
	GameMain::Instance()->BeginSessionInvalidDialog();
}
