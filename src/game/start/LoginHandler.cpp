/*
 * Signs the player in through requests to ServerManager, keeps the house document that arrives,
 * and passes the outcome to the callbacks given to LogIn. LogIn takes the social or the device
 * path by GameConfig::USE_FACEBOOK, the replies go on from the finishedLogin functions, and the
 * service's verdict comes in at SignInCallback. Some outcomes change the marks in LocalStorage and
 * the user id and then start over with LogInAgain, so these marks steer the next round. Houses
 * come separately through HouseDataLoaded, which serves one waiting callback once.
 */
#include "game/start/LoginHandler.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/start/SignInRecords.h"
#include "online/ad/TapJoyHandler.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/facebookUtil/network/NetworkPages.h"
#include "online/server/ServerManager.h"
#include "online/server/ServiceSettings.h"
#include "online/server/gamedata/TimesAhead.h"
#include "platform/base/Members.h"
#include "platform/device/SecureStore.h"

// The account of an older version of the game, which is moved over to the device's id.
static constexpr const char* ksMobileUserKey = "Mobile_UserID";

static ServerManager* Server() { return ServerManager::Instance(); }
static LocalStorage* Storage() { return LocalStorage::Instance(); }
static Value SocialID() { return FacebookAPI::Instance()->GetUserID(); }
static void Track(const std::string& sEvent) { AnalyticsManager::Instance()->TrackEvent(sEvent); }

// A copy is called: the callback may set another, or end the handler.
template <class Function, class... Args> static void Call(Function callback, const Args&... args)
{
	// An empty callback is normal here: LogInAgain passes no progress callback, and StopListening
	// empties them all.
	if (callback)
		callback(args...);
}

// When this returns true the callers just return. Neither Finished nor Refused is called, so the
// sign-in stays open behind the dialog.
static bool StopsForMaintenance(const Value& reply)
{
	bool bStops = FlagOf(reply, "UnderMaintenance");
	if (bStops)
		GameMain::Instance()->BeginMaintenanceDialog();
	return bStops;
}

LoginHandler::LoginHandler() : m_pHouseData(std::make_unique<Value>()) {}

LoginHandler::~LoginHandler() = default;

bool LoginHandler::IsSocialID(std::string_view sID)
{
	// The marks count anywhere in the id, not just at its start. "Mob_12" is refused and "12345"
	// passes; an empty id is refused before the search.
	auto contains = [&](const char* sMark) { return sID.find(sMark) != sID.npos; };
	return !sID.empty() &&
		   std::ranges::none_of(std::array{"Mob_", "uid_", "UDID_", "RDID_", "DESKTOP"}, contains);
}

void LoginHandler::LogIn(Callback onFinished, ProgressCallback onProgress, Callback onRefused)
{
	// Kept as members because the sign-in runs over several replies and LogInAgain needs them for
	// another round.
	m_OnFinished = std::move(onFinished);
	m_OnProgress = std::move(onProgress);
	m_OnRefused = std::move(onRefused);
	if (const std::string& sID = FacebookAPI::Instance()->GetUserID(); IsSocialID(sID))
		Storage()->SetString("Login_UserID_Facebook", sID);
	// Set before any request goes out, so that the verdict finds its listener on either path.
	Server()->SetFBLoginCB(Bind(this, &LoginHandler::SignInCallback));
	if (GameConfig::USE_FACEBOOK) {
		Track("Sign In Facebook");
		Server()->AddRequest(ServerManager::kiRequestAuthenticateFB, {SocialID()},
							 Bind(this, &LoginHandler::Answered),
							 Bind(this, &LoginHandler::finishedLoginCallbackGS_FB));
		return;
	}
	Track("Sign In Mobile");
	Report("Signing in");
	Server()->AddRequest(ServerManager::kiRequestSignInMOB, {GameConfig::DEVICE_UID, GameConfig::DEVICE_OS},
						 nullptr, Bind(this, &LoginHandler::finishedLoginCallbackGS));
}

// The parameters of LogIn are copies, so it can overwrite the very members they came from. Without
// a progress callback the second round reports no status.
void LoginHandler::LogInAgain() { LogIn(m_OnFinished, nullptr, m_OnRefused); }

void LoginHandler::StopListening()
{
	m_OnFinished = m_OnRefused = m_OnHouse = nullptr;
	m_OnProgress = nullptr;
	Server()->SetFBLoginCB(nullptr);
	Server()->SetDeviceSwitchCallback(nullptr);
	Server()->SetCheckForDeviceIDAccountCallback(nullptr);
	Server()->SetHouseDataLoadedCallback(nullptr);
	// The service takes no registrations, so this one would wait in the queue for good.
	Server()->KillRequest(ServerManager::kiAddFBUser);
}

void LoginHandler::finishedLoginCallbackGS_FB(const Value& reply)
{
	if (StopsForMaintenance(reply))
		return;
	Report("Retrieving Account");
	Value record = SignInRecords::SocialSignIn();
	// False as well when this device has no house noted, since a missing entry equals no id.
	record["ComesBack"] = Storage()->GetString(ksHouseOf) == FacebookAPI::Instance()->GetUserID();
	SignIn(ServerManager::kiRequestSignInFB, std::move(record));
}

void LoginHandler::finishedLoginCallbackGS(const Value& reply)
{
	// A reply that is no object counts as a failed sign-in and gets the same treatment as a
	// refusal.
	if (!reply.is_object())
		return SignInCallback(false);
	if (StopsForMaintenance(reply))
		return;
	// An old account has to be moved before the device's id is looked up, because the service may
	// still know the house only by the old key.
	if (Storage()->HasItem(ksMobileUserKey))
		return SwitchToDeviceID(Bind(this, &LoginHandler::SwitchedToDeviceID));
	Report("Retrieving Account");
	Server()->SetCheckForDeviceIDAccountCallback(Bind(this, &LoginHandler::checkDeviceAccountCallback));
	Server()->AddRequest(ServerManager::kiRequestCheckForDeviceIDAccount, {Value(GameConfig::DEVICE_UID)});
}

void LoginHandler::checkDeviceAccountCallback(const Value& reply)
{
	// FollowHouse reads ksMovingTo, so it must run before the entry is deleted below. It also
	// switches the game to the social account, which is why it is not tried when the device's own
	// account exists.
	const bool bMoved = !FlagOf(reply, "UserExists") && FollowHouse();
	Storage()->DeleteItem(ksMovingTo);
	if (FlagOf(reply, "UserExists"))
		Finished();
	else if (bMoved)
		LogInAgain();
	else if (ServiceSettings::Instance()->IsLocal() && !Storage()->HasItem(ksHouseOf))
		SignIn(ServerManager::kiRequestSignInDUID, SignInRecords::DeviceSignUp());
	else
		HouseIsUnknown();
}

// The service has moved it to a social account, and its word of that never came.
bool LoginHandler::FollowHouse()
{
	const std::string sID = Storage()->GetString(ksMovingTo).value_or("");
	if (!IsSocialID(sID) || !FacebookAPI::Instance()->HasValidToken())
		return false;
	// The flag and the user id must both change before LogInAgain, because LogIn chooses its path
	// by the one and sends the other.
	GameConfig::USE_FACEBOOK = true;
	Storage()->SetBoolean("FacebookLogin", true);
	Storage()->SetString(GiftHandler::ksLoginGiftDue, sID);
	FacebookAPI::Instance()->SetUserID(sID);
	DebugSettings::Instance()->m_FacebookUserID = sID;
	return true;
}

// It may be there under another name, or on another service: a new one begins only when the player says so.
void LoginHandler::HouseIsUnknown()
{
	for (const char* sKey : {"HasAccount", "Login_UserID_Facebook", "FacebookLogin", ksHouseOf})
		Storage()->DeleteItem(sKey);
	FacebookAPI::Instance()->Logout(); // or the same name would get a new house there, unasked
	NetworkPages::ShowWord(
		"The game service does not know your house. If it belongs to a name, please log in with "
		"that. Otherwise you can begin a new one.");
	Refused();
}

// The name comes from another service. The player may have had a house here before, without one.
void LoginHandler::TryOwnHouse()
{
	// With the flag off, a second failure can't lead SignInCallback back here, so the two don't
	// call each other without end.
	GameConfig::USE_FACEBOOK = false;
	Storage()->SetBoolean("FacebookLogin", false);
	FacebookAPI::Instance()->Logout();
	FacebookAPI::Instance()->SetUserID(GameConfig::DEVICE_UID);
	LogInAgain();
}

void LoginHandler::SignIn(int iRequest, Value record)
{
	// This is one of the two calls on success. The other comes from SignedIn, when the verdict
	// reaches SignInCallback.
	Server()->AddRequest(iRequest, {std::move(record)}, nullptr, Bind(this, &LoginHandler::Finished));
}

void LoginHandler::SwitchToDeviceID(Callback onSwitched)
{
	Server()->SetDeviceSwitchCallback(std::move(onSwitched));
	Server()->AddRequest(ServerManager::kiRequestSwitchToDeviceID,
						 {GameConfig::DEVICE_UID, Storage()->GetString(ksMobileUserKey).value_or("")});
}

void LoginHandler::SwitchedToDeviceID()
{
	// Deleted only once the service has answered. If the game ends before that, the key is still
	// there and the move is tried again at the next sign-in.
	Storage()->DeleteItem(ksMobileUserKey);
	SignIn(ServerManager::kiRequestSignInFB, SignInRecords::SocialSignInAfterSwitch());
}

void LoginHandler::deviceSwitchCallback()
{
	// Has to go before the new round, or finishedLoginCallbackGS would find the key and ask for
	// the same move again.
	Storage()->DeleteItem(ksMobileUserKey);
	LogInAgain();
}

void LoginHandler::SignInCallback(bool bSuccess)
{
	if (bSuccess)
		return SignedIn();
	// The order of the cases matters. A social sign-in with a noted house tries the device's own
	// house first. Without one it queues a registration and still goes on to Refused, so the
	// caller hears at once. On the device path an old key is moved, and otherwise the marks of an
	// account are cleared before Refused.
	if (GameConfig::USE_FACEBOOK && Storage()->HasItem(ksHouseOf))
		return TryOwnHouse();
	if (GameConfig::USE_FACEBOOK)
		Server()->AddRequest(ServerManager::kiAddFBUser, {SignInRecords::SocialRegistration()},
							 Bind(this, &LoginHandler::LogInAgain));
	else if (Storage()->HasItem(ksMobileUserKey)) {
		Track("Switch to device id");
		return SwitchToDeviceID(Bind(this, &LoginHandler::deviceSwitchCallback));
	} else
		for (const char* sKey : {"HasAccount", "Login_UserID_Facebook", "FacebookLogin"})
			Storage()->DeleteItem(sKey);
	Refused();
}

void LoginHandler::SignedIn()
{
	Track(GameConfig::USE_FACEBOOK ? "Sign In Complete Facebook" : "Sign In Complete Mobile");
	const int32_t iUser = ToInt32(Server()->GetDatabaseUserID());
	Storage()->NoteInt("DatabaseUserID", iUser);
	AnalyticsManager::Instance()->SetUserID(std::to_string(iUser));
	TapJoyHandler::Instance()->init();
	const bool bLocal = ServiceSettings::Instance()->IsLocal();
	// A device account on a local service leaves no mark. That absence is what later lets
	// checkDeviceAccountCallback begin a new house there.
	if (!bLocal || GameConfig::USE_FACEBOOK)
		Storage()->SetString(ksHouseOf, FacebookAPI::Instance()->GetUserID());
	if (!bLocal)
		SecureStore::Instance()->KeepSpare();
	if (GameConfig::USE_FACEBOOK)
		CountLoadAttempt();
	Finished();
}

// Entering play takes the mark away. Found here, it tells of a load that never got there.
void LoginHandler::CountLoadAttempt()
{
	// The first sign-in writes 1. If the next one still finds 1, it logs the failure and writes 0,
	// so the same mark is not reported twice.
	bool bLastFailed = Storage()->GetInt("LoadAttempts") == 1;
	if (bLastFailed)
		Server()->AddLog("Load Failed " + GameConfig::GetFailedLoadDetails(),
						 ServerManager::kiLogTypeLoadFailed);
	Storage()->NoteInt("LoadAttempts", bLastFailed ? 0 : 1);
}

// Hears only of failure. On success the completion callback of the same request carries on.
void LoginHandler::Answered(int iResult)
{
	if (iResult != ServerManager::kiRequestSuccess)
		Refused();
}

void LoginHandler::Report(const std::string& sStatus) { Call(m_OnProgress, sStatus); }

void LoginHandler::Finished() { Call(m_OnFinished); }

void LoginHandler::Refused() { Call(m_OnRefused); }

void LoginHandler::GetHouseDataFromServer()
{
	// Whoever waits for this house must have registered through GetHouseDataCallback, as nothing
	// here sets m_OnHouse.
	Server()->SetHouseDataLoadedCallback(Bind(this, &LoginHandler::HouseDataLoaded));
	Server()->AddRequest(ServerManager::kiRequestGetHouse, {SocialID()});
}

void LoginHandler::GetNeighbourData(Callback callback)
{
	m_OnHouse = std::move(callback);
	Server()->SetHouseDataLoadedCallback(Bind(this, &LoginHandler::HouseDataLoaded));
	Server()->AddRequest(ServerManager::kiRequestGetNeighbourHouse,
						 {SocialID(), GameMain::Instance()->neighbourVisitID()});
}

void LoginHandler::HouseDataLoaded(const Value& document)
{
	*m_pHouseData = document;
	// The times are adjusted for the player's own house only; a neighbour's document stays as it
	// came.
	if (!QMR::m_bVisitingMode)
		TimesAhead::SetRight(*m_pHouseData);
	Server()->SetHouseDataLoadedCallback(nullptr);
	// Both listeners are cleared before the call, so the callback can ask for another house
	// without its new registration being wiped out afterwards.
	Call(std::exchange(m_OnHouse, nullptr));
}

// Only the content becomes null. The pointer stays set, because GetHouseData dereferences it
// without a check.
void LoginHandler::DestroyHouseData() { *m_pHouseData = nullptr; }
