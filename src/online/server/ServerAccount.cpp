/*
 * Takes the signed-in player out of a reply and hands the rest of the record to the game.
 * SetupUser has TakeIDs check the record before anything changes, then fills the fields, sets up
 * PlayerStats and tells the other managers last. ForgetUser takes back the sign-in and the ids,
 * but leaves the names and the login number standing.
 */
#include "online/server/ServerAccount.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "online/ad/CrossPromotionalManager.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/server/PushNotificationManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"

// Every saved time goes by the service's clock. One that says nothing, or nonsense, would spoil them all: the
// device's own is the better guess then.
static double TimeOf(const Value& reply)
{
	// In milliseconds, as SetupUser divides by 1000: the last second that fits 32 bits,
	// 4294967295, becomes 4294967295000 here.
	constexpr double kfLatest = 1000.0 * UINT32_MAX;
	const double fTime = RealOf(reply, "timestamp");
	return fTime > 0 && fTime < kfLatest ? fTime : Clock::Now();
}

// What else the service keeps with an account.
static void TellTheGame(const Value& user)
{
	CrossPromotionalManager::Instance()->SetUserID(RealOf(user, "id"));
	GameConfig::LAST_DEVICE_ID = TextOf(user, "lastDeviceID");
	GiftHandler::Instance()->SetGiftID(IntOf(user, "LastGiftID"));
	// Once true it stays true, whereas KILL_SAVE_DATA follows each sign-in.
	GameConfig::CONVERTED_FRIENDS |= FlagOf(user, "friends_converted");
	GameConfig::KILL_SAVE_DATA = FlagOf(user, "kill_save_data");
	if (!GameConfig::IS_DESKTOP)
		PushNotificationManager::Instance()->sendDeviceID();

	DebugSettings& debug = *DebugSettings::Instance();
	if (IntOf(user, "Developer") == 1)
		debug.SetDeveloper();
	if (IntOf(user, "debug_logging") == 1)
		debug.SetDebugLogging();
}

bool ServerAccount::SetupUser(const Value& reply)
{
	const std::span<const Value> aUsers = ListOf(reply, "user");
	if (aUsers.empty() || !TakeIDs(aUsers[0]))
		return false;
	const Value& user = aUsers[0];
	m_bLoggedIn = true;
	m_DisplayName = TextOf(reply, "DisplayName");
	m_LoginID = IntOf(user, "LoginID");
	m_LastDeviceUsed = TextOf(user, "source");
	m_sPlayerID = TextOf(user, "sparkPlayerId");

	PlayerStats::Instance()->SetTimeStamp(TimeOf(reply) / 1000);
	PlayerStats::Instance()->ResetData();
	PlayerStats::Instance()->SignedInAs(TextOf(user, "id"));
	TellTheGame(user);
	return true;
}

bool ServerAccount::TakeIDs(const Value& user)
{
	if (TextOf(user, "UserID").empty())
		return false;
	m_UserID = TextOf(user, "UserID");
	// Up to 2^53, 9007199254740992, a double holds every whole number exactly. The lower end, -1,
	// is the number that stands for nobody.
	constexpr double kfMostExact = int64_t{1} << 53;
	m_DatabaseUserID = std::clamp(RealOf(user, "id"), -1.0, kfMostExact);
	return true;
}

void ServerAccount::ForgetUser()
{
	m_bLoggedIn = false;
	m_UserID.clear();
	m_DatabaseUserID = -1;
}
