/*
 * Turns the service's answers into calls to whoever waits for them, and gives back an Outcome that
 * says how the request ends. Some steps get only the script data of a good reply, others the whole
 * message, in which they look for errors themselves. A request's own listener sits in its
 * m_OnData, lasting ones in the m_On slots, and some data goes straight to the game's managers.
 * Signing in passes through SetupUser before a slot hears of it.
 */
#include "online/server/ServerReplies.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/JewelTransactionManager.h"
#include "online/server/ServerManager.h"
#include "online/server/ServerRequest.h"
#include "online/server/gamedata/GetHouseData.h"
#include "platform/base/Members.h"

using Outcome = ServerReplies::Outcome;
using enum ServerReplies::Outcome;

// The callback is a copy, since many clear or replace their own slot as they run.
template <class Function, class... Args> static Outcome Tell(Function callback, const Args&... args)
{
	if (callback)
		callback(args...);
	return Done;
}

Outcome ServerReplies::GiveID(ServerRequest& request, const Value&)
{
	return Tell(request.m_OnData, Value(request.GetID()));
}

Outcome ServerReplies::GiveReply(ServerRequest& request, const Value& reply)
{
	return Tell(request.m_OnData, reply);
}

Outcome ServerReplies::GiveReplyOrFailure(ServerRequest& request, const Value& message)
{
	const Value& reply = Member(message, "scriptData");
	// LoginInvalid can stand in script data that comes without an error, so both are looked for;
	// m_OnData hears nothing of either.
	return Has(message, "error") || FlagOf(reply, "LoginInvalid") ? Refused : Tell(request.m_OnData, reply);
}

// ---- Signing in

Outcome ServerReplies::mobAuthenticationResponse(ServerRequest& request, const Value& message)
{
	if (m_Server.logErrors(request, message))
		return Failed;
	Tell(request.m_OnData, Member(message, "scriptData"));
	return Ended;
}

// When in doubt the device has a player: better to ask once more than to start a second house.
Outcome ServerReplies::handleAuthenticationResponseCheck(ServerRequest&, const Value& message)
{
	Tell(m_OnDeviceCheck, !FlagOf(Member(message, "scriptData"), "newPlayer"));
	return Ended;
}

static bool BlamesTheToken(const Value& error)
{
	// Goes through the values, not the names they stand under: {"accessToken":"REQUIRED"} counts
	// because of "REQUIRED". One match among several is enough.
	return std::ranges::any_of(error, [](const Value& why) {
		return why == "NOTAUTHENTICATED" || why == "accessToken|code" || why == "REQUIRED" ||
			   why == "accessToken";
	});
}

// A token error at the first attempt ends this request and hands its m_OnData to
// FacebookAuthorised, which asks again and notes the new id. Say request 7 fails so and its
// renewal is 8: if 8 fails too, the ids match and the outcome is Unusable, so a bad token can't
// keep the two going round in a circle.
Outcome ServerReplies::authenticateFBCallback(ServerRequest& request, const Value& message)
{
	if (!Has(message, "error"))
		Tell(request.m_OnData, Member(message, "scriptData"));
	else if (BlamesTheToken(Member(message, "error")) && request.GetID() != m_iReauthorisedRequest)
		FacebookAPI::Instance()->Reauthorize(
			Bind(&m_Server, &ServerReplies::FacebookAuthorised, request.m_OnData));
	else // a renewed request has nobody but the player to hear of its failure
		return request.GetID() == m_iReauthorisedRequest ? Unusable : Failed;
	return Ended;
}

void ServerReplies::FacebookAuthorised(DataCallback onConnected)
{
	m_iReauthorisedRequest =
		m_Server.AddRequest(kiRequestAuthenticateFB, {}, nullptr, std::move(onConnected));
}

bool ServerReplies::SignIn(const Value& reply)
{
	if (!m_Server.SetupUser(reply))
		return false;
	Tell(m_OnSignIn, true);
	return true;
}

Outcome ServerReplies::SignedIn(ServerRequest& request, const Value& reply)
{
	// Only a UserExists that is there and not set means that nobody has an account; a reply
	// without the field goes on to SignIn.
	if (Has(reply, "UserExists") && !FlagOf(reply, "UserExists")) {
		Tell(m_OnSignIn, false);
		return Refused;
	}
	return SignIn(reply) ? Tell(request.m_OnData, Value()) : Unusable;
}

Outcome ServerReplies::DeviceAccountChecked(ServerRequest&, const Value& reply)
{
	// No account for this device is an answer, not a failure: signing in is skipped and the slot
	// still gets the reply. With an account, m_OnSignIn hears before m_OnDeviceAccount.
	if (FlagOf(reply, "UserExists") && !SignIn(reply))
		return Unusable;
	return Tell(m_OnDeviceAccount, reply);
}

Outcome ServerReplies::AccountSwitched(ServerRequest&, const Value& reply)
{
	return m_Server.TakeIDs(reply) ? Tell(m_OnAccountSwitch) : Unusable;
}

Outcome ServerReplies::DeviceAccountKilled(ServerRequest&, const Value&) { return Tell(m_OnAccountSwitch); }
Outcome ServerReplies::DeviceSwitched(ServerRequest&, const Value&) { return Tell(m_OnDeviceSwitch); }
Outcome ServerReplies::MobileUserAdded(ServerRequest&, const Value& reply)
{
	return Tell(m_OnMobileUser, reply);
}
Outcome ServerReplies::DeviceNotified(ServerRequest&, const Value&) { return Tell(m_OnDeviceNotified); }

// ---- The flags and tables

// An empty one in place of a table that is missing or of another kind.
static Value TableOf(const Value& reply, std::string_view sName, Value::value_t eKind = Value::value_t::array)
{
	const Value& table = Member(reply, sName);
	return table.type() == eKind ? table : Value(eKind);
}

// Those that share a place all stay; one whose place lies outside the list is left out.
static Value InOrderOfIndex(std::span<const Value> aRecords)
{
	// Records with an equal index keep the order of the reply. The map only points into aRecords;
	// the copies are made below, before the function returns.
	std::multimap<double, const Value*> byIndex;
	// Of three records with the indexes 2, 0 and 3, the first two come out as 0, 2. The 3 is not
	// below the size, and 1.5 would fail as no whole number.
	for (const Value& record : aRecords)
		if (const double fIndex = RealOf(record, "index"); Has(record, "index") &&
														   fIndex == IntOf(record, "index") && fIndex >= 0 &&
														   fIndex < aRecords.size())
			byIndex.emplace(fIndex, &record);
	Value list = Value::array();
	for (const auto& [fIndex, pRecord] : byIndex)
		list.push_back(*pRecord);
	return list;
}

Outcome ServerReplies::GotGameFlags(ServerRequest&, const Value& reply)
{
	// What the reply lacks is replaced by an empty table, so earlier prices and homes don't
	// outlast it.
	GameConfig::JewelPrices = TableOf(reply, "jewel_prices", Value::value_t::object);
	GameConfig::SecondHomes = TableOf(reply, "second_home");
	GameConfig::DailyRewards = InOrderOfIndex(ListOf(reply, "daily_rewards"));
	SeasonalChallengeManager::Instance()->AddChallenge(TableOf(reply, "challenges"));
	GameMain::SetGameFlags({{"game_flags", Value::array({Member(reply, "game_flags")})}});
	return Done;
}

// ---- The house

Outcome ServerReplies::GotHouse(ServerRequest& request, const Value& reply)
{
	const Value& document = Member(reply, "houseData");
	// A document without a player list would pass for a new player's, and be saved over the real house.
	const bool bWhole = Member(document, "player").is_array() &&
						GetHouseData::CanBeLoaded(document, request.GetType() == kiRequestGetNeighbourHouse);
	return bWhole ? Tell(m_OnHouse, document) : Unusable;
}

Outcome ServerReplies::PlayerCreated(ServerRequest&, const Value&)
{
	QMR::StartGameCallback();
	return Done;
}

Outcome ServerReplies::Saved(ServerRequest& request, const Value& reply)
{
	for (const Value& part : ListOf(reply, "LeftOut"))
		Trace("The service doesn't know this part of a save, and has not kept it: " + part.dump());
	// A caller with its own m_OnData gets the id and nothing more; SaveGameComplete and m_OnSaved
	// are for saves that came without one.
	if (request.m_OnData)
		return GiveID(request, reply);
	GameMain::Instance()->SaveGameComplete(request.GetID());
	return Tell(m_OnSaved);
}

Outcome ServerReplies::RelationshipEdited(ServerRequest&, const Value&)
{
	m_Server.ShowDebugMessage("Server method editRelationship reports success.");
	return Done;
}

// ---- Jewels and neighbours

Outcome ServerReplies::JewelsUpdated(ServerRequest&, const Value& reply)
{
	PlayerStats::Instance()->UpdateJewelsResult(reply);
	return Done;
}

Outcome ServerReplies::JewelTransactionDone(ServerRequest&, const Value& reply)
{
	JewelTransactionManager::Instance()->JewelTransactionResult(reply);
	return Done;
}

Outcome ServerReplies::handleAddFriendRequest(ServerRequest&, const Value&) { return Ended; }
