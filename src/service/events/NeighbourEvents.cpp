/*
 * Answers the events between players: lists of neighbours, invitations, visits, notifications,
 * messages and telescope scores. The functions turn the ids that a client sends into accounts with
 * Accounts::Find, where 0 means nobody, and pass them to Neighbours, Mailbox or Telescope. Where a
 * request says on whose behalf it speaks, IsSelf must agree before anything is read or written.
 */
#include <algorithm>

#include "service/events/Call.h"
#include "service/events/Events.h"

// What goes on between players.
namespace service {
namespace {
// Reads an id as a number, whether or not it makes sense: "12" gives 12, while an empty text or
// one without leading digits gives 0.
int64_t Number(const Value& record, const char* sName)
{
	return std::strtoll(IdOf(record, sName).c_str(), nullptr, 10);
}

// Sends the request's id back under the name it came with. The member friend is there only if the
// two are neighbours now; 0 leaves it out.
Value NewNeighbour(Call& call, const char* sRequest, const Value& request, int64_t iNeighbour)
{
	Value reply = {{sRequest, request}};
	if (iNeighbour)
		reply["friend"] = call.m_Neighbours.Describe(call.Player(), iNeighbour);
	return reply;
}

// A game that ended before it heard the answer sends its list again as another run.
bool HasComeBefore(Call& call, const Value& list)
{
	constexpr RecordKind kSendings{"sendings"};
	constexpr size_t kuRemembered = 20;
	// The first entry speaks for the whole list. A list that is empty or has no such mark counts
	// as new each time.
	const std::string sSending = list.empty() ? "" : TextOr(list[0], "sending", "");
	if (sSending.empty())
		return false;
	const Value saved = call.m_Records.All(call.Player(), kSendings);
	Value last = saved.empty() ? Value::array() : saved[0]["last"];
	if (std::ranges::count(last, Value(sSending)))
		return true;
	last.push_back(sSending);
	// The newest mark is at the end, so the 21st pushes out the oldest. A list that comes again
	// after 20 others would be taken for a new one.
	if (last.size() > kuRemembered)
		last.erase(0);
	// Asking also remembers, so this may be called only once per request: a second call would
	// answer true for a list that is new.
	call.m_Records.Put(call.Player(), kSendings, {{"last", last}});
	return false;
}
} // namespace

Value GetNeighbours(Call& call) { return {{"neighbours", call.m_Neighbours.List(call.Player())}}; }

Value GetNeighbourStats(Call& call)
{
	Value stats = Value::array();
	for (const Value& id : ListOf(call.m_Attributes, "CC_ListOfNeighbours")) {
		// An entry is either the bare id or an object with UserID. The reply repeats the id as it
		// was sent, so that the client can match it.
		const std::string sID = id.is_string() ? id.get<std::string>() : TextOf(id, "UserID");
		const int64_t iNeighbour = call.m_Accounts.Find(sID);
		// Strangers and unknown ids are passed over without a refusal, so the reply may be shorter
		// than the list.
		if (iNeighbour && call.m_Neighbours.Are(call.Player(), iNeighbour))
			stats.push_back({{"UserID", sID}, {"CurrentLevel", call.m_Neighbours.Level(iNeighbour)}});
	}
	return {{"neighbours", stats}};
}

Value ConvertNeighbours(Call& call)
{
	call.m_Store.Run("UPDATE accounts SET converted = 1 WHERE id = ?", call.Player());
	return Value::object();
}

Value GetSocialData(Call& call)
{
	if (!call.m_Accounts.IsSelf(call.m_Session, TextOf(call.m_Attributes, "CC_FacebookID")))
		throw Refusal("CC_FacebookID", "is somebody else");
	Value pairs = Value::array();
	for (const Value& neighbour : call.m_Neighbours.List(call.Player()))
		pairs.push_back({{"UserID1", call.m_Attributes["CC_FacebookID"]}, {"UserID2", neighbour["UserID"]}});
	return {{"neighboursID1", pairs},
			{"neighboursID2", Value::array()},
			{"notifications_new", call.m_Mailbox.Notifications(call.Player())},
			{"challenges", {{"messageList", call.m_Mailbox.Messages(call.Player())}}}};
}

Value FindPlayer(Call& call)
{
	// Both names go through capitals(), so spellings that it turns into the same text find the
	// same house.
	const int64_t iOwner = call.m_Store.Number("SELECT id FROM accounts WHERE capitals(house) = capitals(?)",
											   TextOf(call.m_Attributes, "CC_HouseName"));
	if (!iOwner)
		return {{"UserFound", false}};
	// Never the id of a device: it is a key to the house.
	const std::string sSocial = call.m_Accounts.SocialID(iOwner);
	return {{"UserFound", true},
			{"FacebookID", sSocial.empty() ? call.m_Accounts.UserID(iOwner) : sSocial},
			{"sparkPlayerId", call.m_Accounts.PlayerID(iOwner)}};
}

Value Invite(Call& call)
{
	if (TextOf(call.m_Attributes, "challengeShortCode") != "friendRequest")
		throw Refusal("challengeShortCode", "is unknown");
	for (const Value& id : ListOf(call.m_Attributes, "usersToChallenge")) {
		// An entry that isn't a text becomes 0 and is refused like an unknown player.
		const int64_t iReceiver = id.is_string() ? call.m_Accounts.Find(id.get<std::string>()) : 0;
		if (!iReceiver)
			throw Refusal("usersToChallenge", "names a player who doesn't exist");
		call.m_Neighbours.Invite(call.Player(), iReceiver);
	}
	return Value::object();
}

// A request that came through the social network, which the service can't see. The sender's game has noted
// whom it asked; without that note the answer is a request of its own.
Value AcceptSocialNeighbour(Call& call)
{
	const Value& record = ObjectOf(call.m_Attributes, "CC_NeighbourRecord");
	const int64_t iSender = call.m_Accounts.Find(TextOf(record, "UserID2"));
	const std::string sSelf = call.m_Session.m_sSocial;
	bool bAsked = false;
	// Without a social id there is nothing to compare; an empty one would match a note whose
	// UserID2 is empty.
	if (iSender && !sSelf.empty())
		for (const Value& request : call.m_Records.All(iSender, kinds::kSocialRequest))
			bAsked |= request["UserID2"] == sSelf && request["request_type"] == 0;
	if (bAsked)
		call.m_Neighbours.Link(call.Player(), iSender);
	else if (iSender)
		call.m_Neighbours.Invite(call.Player(), iSender);
	// Without the note only an invitation went out, so the two aren't neighbours yet and the reply
	// has no friend.
	return NewNeighbour(call, "notificationID", record.value("notificationID", Value()),
						bAsked ? iSender : 0);
}

Value AcceptInvitation(Call& call)
{
	const int64_t iSender =
		call.m_Neighbours.Accept(call.Player(), Number(call.m_Attributes, "friendRequestId"));
	// The message goes together with the request it spoke of. The sender was taken from Accept
	// before, since the reply describes that neighbour.
	call.m_Mailbox.DeleteMessage(call.Player(), Number(call.m_Attributes, "messageId"));
	return NewNeighbour(call, "friendRequestId", call.m_Attributes["friendRequestId"], iSender);
}

// The game also declines what it has just accepted, to be rid of the message.
Value DeclineInvitation(Call& call)
{
	call.m_Neighbours.Decline(call.Player(), Number(call.m_Attributes, "friendRequestId"));
	call.m_Mailbox.DeleteMessage(call.Player(), Number(call.m_Attributes, "messageId"));
	return Value::object();
}

Value DeleteNeighbour(Call& call)
{
	call.m_Neighbours.Unlink(call.Player(), call.m_Accounts.Find(TextOf(call.m_Attributes, "friendId")));
	return Value::object();
}

Value SaveVisit(Call& call)
{
	const Value& record = ObjectOf(call.m_Attributes, "CC_InteractionRecord");
	if (!call.m_Accounts.IsSelf(call.m_Session, TextOf(record, "UserID1")))
		throw Refusal("UserID1", "is somebody else");
	const int64_t iOwner = call.m_Accounts.Find(TextOf(record, "UserID2"));
	// A visit to an unknown or closed house is dropped quietly and answered like any other.
	if (iOwner && call.m_Neighbours.MayVisit(call.Player(), iOwner))
		call.m_Neighbours.SetActions(call.Player(), iOwner, NumberOf(record, "num_interactions"),
									 NumberOf(record, "interaction_time"));
	return Value::object();
}

Value SendNotifications(Call& call)
{
	const Value& list = ListOf(call.m_Attributes, "CC_ListOfNotifications");
	// This must come before the loop. The row of the event already catches a repeat of the same
	// request; this catches the same list in a new request, which would otherwise notify everybody
	// twice.
	if (HasComeBefore(call, list))
		return Value::object();
	for (const Value& notification : list)
		call.m_Neighbours.Notify(call.Player(), TextOf(notification, "to_UserID"), notification);
	return Value::object();
}

Value DeleteNotifications(Call& call)
{
	for (const Value& record : ListOf(call.m_Attributes, "CC_NotificationID"))
		call.m_Mailbox.DeleteNotification(call.Player(), Number(record, "NotificationID"));
	return Value::object();
}

Value DeleteMessages(Call& call)
{
	for (const Value& record : ListOf(call.m_Attributes, "messageList"))
		call.m_Mailbox.DeleteMessage(call.Player(), Number(record, "messageId"));
	return Value::object();
}

Value PostScore(Call& call)
{
	// The week follows from the time of the call and not from anything in the attributes, so a
	// client can't post into another week.
	call.m_Telescope.Post(call.Player(), NumberOf(call.m_Attributes, "Score"), call.m_iNow);
	return Value::object();
}

Value GetLeaderboard(Call& call) { return call.m_Telescope.Board(call.Player(), call.m_iNow); }
} // namespace service
