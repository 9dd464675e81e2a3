/*
 * Signs players in by device or by social account, and moves a house from one of these logins to
 * the other. AuthenticateDevice and ConnectSocialNetwork come first: they write to the session
 * what the client has shown, and the later events compare the ids they are given with it. A login
 * leads from a kind and an id to an account; signing in looks it up, makes an account where that
 * is wanted, and ends in Welcome. What is not allowed throws a Refusal, while a missing account is
 * often an ordinary answer.
 */
#include "service/events/Call.h"
#include "service/events/Events.h"

// Who the player is. An id counts only once this client has shown that it is its own: a device by its id,
// which nobody else knows, an account of the social network by its token.
namespace service {
namespace {
// The common end of every successful sign-in: it ties the session to the account and merges the
// account's description into the reply, beside UserExists.
Value Welcome(Call& call, int64_t iAccount, const Value& details)
{
	call.m_Accounts.SignIn(call.m_Session, iAccount);
	// RedeemOffer records an offer with lost at 0. A new sign-in means that jewels paid but not
	// yet saved are gone, so the offers still on record are marked, and RedeemOffer then hands
	// them out again.
	call.m_Records.SetInAll(iAccount, kinds::kOwedOffer, "lost", 1);
	const std::string sSource = TextOr(details, "platform", "");
	// Without a platform in the details, the source stored earlier stays.
	if (!sSource.empty())
		call.m_Store.Run("UPDATE accounts SET source = ? WHERE id = ?", sSource, iAccount);
	Value reply = {{"UserExists", true}};
	reply.update(call.m_Accounts.Describe(iAccount, call.m_iNow));
	return reply;
}

int64_t MoveInto(Call& call, const char* sKind, const std::string& sID)
{
	const int64_t iAccount = call.m_Accounts.Create(sKind, sID);
	call.m_Neighbours.Welcome(iAccount);
	return iAccount;
}

// Needs AuthenticateDevice earlier in the session. An empty id is refused by itself, because it
// would equal the device of a session that has none yet.
std::string OwnDevice(const Call& call, const Value& object, const char* sName)
{
	const std::string sDevice = TextOf(object, sName);
	if (sDevice.empty() || sDevice != call.m_Session.m_sDevice)
		throw Refusal(sName, "is not the device that this client authenticated");
	return sDevice;
}

// Shown by the token that comes with the event, or by one earlier in this run.
std::string OwnSocialID(const Call& call, const char* sName)
{
	const std::string sID = TextOf(call.m_Attributes, sName);
	const std::string sToken = TextOr(call.m_Attributes, "accessToken", "");
	// The session is asked first, so an id that is already connected needs no token. An id proved
	// by its token here is not written to the session; only ConnectSocialNetwork does that.
	if (sID.empty() || (sID != call.m_Session.m_sSocial && !call.m_Accounts.ProveSocial(sID, sToken)))
		throw Refusal("accessToken", "NOTAUTHENTICATED");
	return sID;
}

Value NameAccount(Call& call)
{
	return {{"UserID", call.m_Accounts.UserID(call.Player())}, {"id", call.Player()}};
}

Value Maintenance(const Call& call)
{
	const Value* pMaintenance = Find(call.m_Tables.Flags(), "maintenance");
	// Only a JSON true counts. A missing flag, the number 1 or the text "true" all give false.
	return {{"UnderMaintenance", pMaintenance && *pMaintenance == true}};
}
} // namespace

Value Introduce(Call& call)
{
	const std::string sRun = TextOf(call.m_Attributes, "run");
	if (sRun.size() < 16)
		throw Refusal("run", "is too short to be a secret");
	call.m_Accounts.Introduce(call.m_Session, sRun, call.m_iNow);
	// While the session has no account, UserID is empty text rather than missing.
	return {{"available", true}, {"UserID", call.Player() ? call.m_Accounts.UserID(call.Player()) : ""}};
}

// Makes no account: newPlayer only tells that the device has none yet. SignInByDevice makes it.
Value AuthenticateDevice(Call& call)
{
	const std::string sDevice = TextOf(call.m_Attributes, "deviceId", Accounts::kuLongestId);
	if (sDevice.empty())
		throw Refusal("deviceId", "is empty");
	call.m_Session.m_sDevice = sDevice;
	Value reply = Maintenance(call);
	reply["newPlayer"] = !call.m_Accounts.Of(Accounts::ksDevice, sDevice);
	return reply;
}

Value ConnectSocialNetwork(Call& call)
{
	const std::string sToken = TextOr(call.m_Attributes, "accessToken", "");
	if (sToken.empty())
		throw Refusal("accessToken", "REQUIRED");
	const std::string sID = TextOf(ObjectOf(call.m_Attributes, "scriptData"), "FacebookID");
	if (!call.m_Accounts.ProveSocial(sID, sToken))
		throw Refusal("accessToken", "NOTAUTHENTICATED");
	// Set only after the proof, so a refused attempt leaves an account connected earlier in place.
	call.m_Session.m_sSocial = sID;
	return Maintenance(call);
}

// Signs in like SignInByDevice when the device has an account, but never makes one.
Value FindDeviceAccount(Call& call)
{
	const std::string sDevice = OwnDevice(call, call.m_Attributes, "CC_DeviceUDID");
	const int64_t iAccount = call.m_Accounts.Of(Accounts::ksDevice, sDevice);
	return iAccount ? Welcome(call, iAccount, {}) : Value{{"UserExists", false}};
}

Value SignInByDevice(Call& call)
{
	const Value& details = ObjectOf(call.m_Attributes, "Params");
	const std::string sDevice = OwnDevice(call, details, "DeviceUDID");
	int64_t iAccount = call.m_Accounts.Of(Accounts::ksDevice, sDevice);
	if (!iAccount)
		iAccount = MoveInto(call, Accounts::ksDevice, sDevice);
	return Welcome(call, iAccount, details);
}

Value SignInBySocialNetwork(Call& call)
{
	const Value& details = ObjectOf(call.m_Attributes, "Params");
	const std::string sID = TextOf(details, "FacebookID");
	// A device account that has just moved signs in here as well, under the device's id.
	const bool bDevice = !sID.empty() && sID == call.m_Session.m_sDevice;
	// The id must be one that this session has shown, as device or as social account. Empty ids
	// are refused first, since they would match a session field that is not set.
	if (!bDevice && (sID.empty() || sID != call.m_Session.m_sSocial))
		throw Refusal("FacebookID", "is not the account that this client connected");
	// The kind chooses which logins are searched, and a new account is entered under the same
	// kind.
	const char* sKind = bDevice ? Accounts::ksDevice : Accounts::ksSocial;
	int64_t iAccount = call.m_Accounts.Of(sKind, sID);
	// Whoever comes back to a house that is gone hears of it first.
	if (!iAccount && details.value("ComesBack", false))
		return {{"UserExists", false}};
	if (!iAccount)
		iAccount = MoveInto(call, sKind, sID);
	return Welcome(call, iAccount, details);
}

// An account from the days when a phone had an id of its own goes on under the device's id.
Value MoveMobileAccount(Call& call)
{
	const std::string sDevice = OwnDevice(call, call.m_Attributes, "CC_DeviceUDID");
	const std::string sMobile = TextOf(call.m_Attributes, "CC_MobileID");
	const int64_t iAccount = call.m_Accounts.Of(Accounts::ksDevice, sMobile);
	if (!iAccount)
		throw Refusal("CC_MobileID", "has no account");
	// A device that already leads to this same account is let through, so the event may be
	// repeated. Any other account keeps its login.
	if (const int64_t iOther = call.m_Accounts.Of(Accounts::ksDevice, sDevice); iOther && iOther != iAccount)
		throw Refusal("CC_DeviceUDID", "has an account already");
	call.m_Accounts.SetLogin(Accounts::ksDevice, sDevice, iAccount);
	return Value::object();
}

// How far the player got under the social account, to choose between two houses.
Value FindSocialPlayer(Call& call)
{
	const int64_t iAccount =
		call.m_Accounts.Of(Accounts::ksSocial, TextOf(call.m_Attributes, "CC_FacebookID"));
	Value players = Value::array();
	// An account without a player record counts as no house, so the list stays empty just as for
	// an unknown id. MoveToSocialNetwork judges by the same test.
	if (iAccount && !call.m_Records.All(iAccount, kinds::kPlayer).empty())
		players.push_back({{"CurrentLevel", call.m_Neighbours.Level(iAccount)}});
	return {{"player", players}};
}

// Gives the player's house to the social account and takes it from the device. Unlike
// KeepDeviceHouse, it refuses when another house is there already.
Value MoveToSocialNetwork(Call& call)
{
	OwnDevice(call, call.m_Attributes, "CC_DeviceUDID");
	const std::string sID = OwnSocialID(call, "CC_FacebookID");
	const int64_t iOther = call.m_Accounts.Of(Accounts::ksSocial, sID);
	// Two cases pass: the login already leads to this player, or it leads to an account with no
	// player record, which then loses the login to this one.
	if (iOther && iOther != call.Player() && !call.m_Records.All(iOther, kinds::kPlayer).empty())
		throw Refusal("CC_FacebookID", "has a house already");
	// The new login is set before the device logins go, so that the account is never without one
	// in between.
	call.m_Accounts.SetLogin(Accounts::ksSocial, sID, call.Player());
	call.m_Accounts.RemoveLogins(Accounts::ksDevice, call.Player());
	return NameAccount(call);
}

Value KeepDeviceHouse(Call& call)
{
	OwnDevice(call, call.m_Attributes, "CC_DeviceUDID");
	const std::string sID = OwnSocialID(call, "CC_FacebookID");
	// The player chose the house of the device, so the other one is deleted even if it was played
	// in. When the social login already leads to the player, as after a repeated event, nothing
	// may be deleted, for it would be their own house.
	if (const int64_t iOther = call.m_Accounts.Of(Accounts::ksSocial, sID); iOther && iOther != call.Player())
		call.m_Accounts.Delete(iOther);
	call.m_Accounts.SetLogin(Accounts::ksSocial, sID, call.Player());
	call.m_Accounts.RemoveLogins(Accounts::ksDevice, call.Player());
	return NameAccount(call);
}

// The counterpart of KeepDeviceHouse: the device's house is given up. It does not sign in to the
// social house; that takes SignInBySocialNetwork.
Value KeepSocialHouse(Call& call)
{
	const std::string sDevice = OwnDevice(call, call.m_Attributes, "CC_DeviceUDID");
	const int64_t iAccount = call.m_Accounts.Of(Accounts::ksDevice, sDevice);
	// Nothing to give up, for instance when the event comes twice, is answered like success.
	if (!iAccount)
		return Value::object();
	call.m_Accounts.Delete(iAccount);
	// A session signed in to the deleted account must not go on acting for it. One signed in to
	// another account keeps it.
	if (iAccount == call.Player())
		call.m_Session.m_iAccount = 0;
	return Value::object();
}

Value DeleteAccount(Call& call)
{
	call.m_Accounts.Delete(call.Player());
	call.m_Session.m_iAccount = 0;
	return Value::object();
}

Value TakeDeviceDetails(Call& call)
{
	const Value& details = ObjectOf(call.m_Attributes, "CC_params");
	// This only fills a column of the account. It makes no login, so the device cannot sign in by
	// it.
	call.m_Store.Run("UPDATE accounts SET device = ? WHERE id = ?", TextOr(details, "DeviceUDID", ""),
					 call.Player());
	return Value::object();
}

Value TakeCanvasID(Call& call)
{
	call.m_Store.Run("UPDATE accounts SET canvas = ? WHERE id = ?", TextOf(call.m_Attributes, "CC_SID"),
					 call.Player());
	return Value::object();
}

Value GetGameFlags(Call& call)
{
	// A copy, so that numleft goes into the reply and not into the tables. With totalAvailable at
	// 100 and 3 homes sold, numleft is 97.
	Value homes = call.m_Tables.SecondHomes();
	for (size_t i = 0; i < homes.size(); ++i)
		homes[i]["numleft"] = HomesLeft(call, i);
	return {{"game_flags", call.m_Tables.Flags().value("game_flags", Value::object())},
			{"jewel_prices", call.m_Tables.JewelPrices()},
			{"second_home", homes},
			{"daily_rewards", call.m_Tables.DailyRewards()},
			{"challenges", call.m_Tables.Challenges()}};
}
} // namespace service
