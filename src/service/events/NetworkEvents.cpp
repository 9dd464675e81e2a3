#include "service/events/Call.h"
#include "service/events/Events.h"

// The local neighbourhood, which stands in for a social network. Its members need no house; each shows who
// they are by their token, and everybody is everybody's friend.
namespace service {
namespace {
struct Visit
{
	Call& m_Call;
	const std::string m_sMember;
	const Value& m_Details;
	Store& m_Store = m_Call.m_Store;
};

Value ListAnswer(Value list) { return {{"data", std::move(list)}}; }

// How many posts of a kind are kept: one member's newest, and of all members together.
struct PostKind
{
	const char* m_sName;
	int64_t m_iOfOne, m_iOfAll;
};
constexpr PostKind kStory{"story", 20, 2000}, kPhoto{"photo", 5, 50}, kRequest{"request", 200, 10000};
constexpr int64_t kiRequestsToOne = 200, kiFriendsShown = 500;

void AddPost(Visit& visit, const PostKind& kind, const std::string& sTo, const Value& body)
{
	Store& store = visit.m_Store;
	store.Run("INSERT INTO posts (kind, sender, receiver, body) VALUES (?, ?, ?, ?)", kind.m_sName,
			  visit.m_sMember, sTo, body.dump());
	store.Run("DELETE FROM posts WHERE id IN (SELECT id FROM posts WHERE kind = ? AND sender = ? "
			  "ORDER BY id DESC LIMIT -1 OFFSET ?)",
			  kind.m_sName, visit.m_sMember, kind.m_iOfOne);
	if (store.Number("SELECT count(*) FROM posts WHERE kind = ?", kind.m_sName) > kind.m_iOfAll)
		store.Run("DELETE FROM posts WHERE id = (SELECT min(id) FROM posts WHERE kind = ? GROUP BY sender "
				  "ORDER BY count(*) DESC, min(id) LIMIT 1)",
				  kind.m_sName);
}

// As in the mailbox, half of what is kept is from those who have had a house for longest. Nobody has sent
// more than one.
void LimitRequestsTo(Visit& visit, const std::string& sReceiver)
{
	if (visit.m_Store.Number("SELECT count(*) FROM posts WHERE kind = 'request' AND receiver = ?",
							 sReceiver) <= kiRequestsToOne)
		return;
	visit.m_Store.Run(
		"DELETE FROM posts WHERE id = (SELECT min(id) FROM posts "
		"WHERE kind = 'request' AND receiver = ?1 AND sender NOT IN "
		"(SELECT sender FROM posts JOIN logins ON logins.kind = 'social' AND logins.id = sender "
		"WHERE posts.kind = 'request' AND receiver = ?1 ORDER BY account LIMIT ?2))",
		sReceiver, kiRequestsToOne / 2);
}

// Where a name leads, before anybody joins under it. Nothing is made yet. Whose device has lost its token
// comes back to their house by the name alone, but only in their own game.
Value FindMember(Visit& visit)
{
	Accounts& accounts = visit.m_Call.m_Accounts;
	const bool bOwn = visit.m_Call.m_bOwnService;
	std::string sMember =
		visit.m_Store.Text("SELECT members.id FROM members LEFT JOIN logins ON kind = 'social' AND "
						   "logins.id = members.id WHERE capitals(name) = capitals(?) "
						   "ORDER BY members.id <> ?, account IS NULL",
						   TextOf(visit.m_Details, "name", 200), visit.m_sMember);
	const bool bSomebodyElse = !sMember.empty() && sMember != visit.m_sMember;
	if (bSomebodyElse && bOwn)
		accounts.SetToken(sMember, TextOf(visit.m_Call.m_Attributes, "accessToken"));
	else
		sMember = visit.m_sMember;
	return {
		{"id", sMember},
		{"taken", bSomebodyElse && !bOwn},
		{"hasHouse", accounts.Of(Accounts::ksSocial, sMember) != 0},
		{"othersHave", bOwn && visit.m_Store.Number("SELECT count(*) FROM logins WHERE kind = 'social'")}};
}

// Who has joined and has no house leaves no trace.
Value Leave(Visit& visit)
{
	if (!visit.m_Call.m_Accounts.Of(Accounts::ksSocial, visit.m_sMember))
		visit.m_Store.Run("DELETE FROM members WHERE id = ?", visit.m_sMember);
	return Value::object();
}

Value Profile(Visit& visit)
{
	const std::string sName = NameOf(visit.m_Details, "name", 200);
	visit.m_Store.Run("INSERT OR REPLACE INTO members (id, name) VALUES (?, ?)", visit.m_sMember, sName);
	const size_t iBlank = sName.find(' ');
	return {{"id", visit.m_sMember},
			{"first_name", sName.substr(0, iBlank)},
			{"last_name", iBlank == sName.npos ? "" : sName.substr(iBlank + 1)}};
}

Value People(Query people)
{
	Value list = Value::array();
	while (people.Next())
		list.push_back({{"id", people.Text(0)}, {"name", people.Text(1)}});
	return ListAnswer(list);
}

// Those who have always lived here count too, under their user ids. Where there are too many, neighbours come
// first; the others are those who have had a house for longest, and the newest.
Value Friends(Visit& visit)
{
	return People(visit.m_Store.Ask(
		"SELECT 'uid_' || resident, name FROM accounts WHERE resident IS NOT NULL "
		"UNION ALL SELECT id, name FROM members WHERE id <> ?1 AND id IN ("
		"SELECT id FROM neighbours JOIN logins ON kind = 'social' AND logins.account = neighbour "
		"WHERE neighbours.account = ?2 "
		"UNION SELECT * FROM (SELECT id FROM logins WHERE kind = 'social' ORDER BY account LIMIT ?3) "
		"UNION SELECT * FROM (SELECT id FROM logins WHERE kind = 'social' ORDER BY account DESC LIMIT ?3))",
		visit.m_sMember, visit.m_Call.m_Accounts.Of(Accounts::ksSocial, visit.m_sMember),
		kiFriendsShown / 2));
}

Value InvitableFriends(Visit& visit)
{
	return People(visit.m_Store.Ask("SELECT id, name FROM members WHERE id <> ? AND "
									"id NOT IN (SELECT id FROM logins WHERE kind = 'social') LIMIT ?",
									visit.m_sMember, kiFriendsShown));
}

Value Posts(Query posts)
{
	Value list = Value::array();
	while (posts.Next()) {
		list.push_back(Value::parse(posts.Text(2)));
		list.back().update({{"id", posts.Text(0)}, {"from", {{"id", posts.Text(1)}}}});
	}
	return ListAnswer(list);
}

Value Requests(Visit& visit)
{
	return Posts(visit.m_Store.Ask(
		"SELECT * FROM (SELECT id, sender, body FROM posts WHERE kind = 'request' AND receiver = ? "
		"ORDER BY id DESC LIMIT ?) ORDER BY id",
		visit.m_sMember, kiRequestsToOne));
}

Value SendRequest(Visit& visit)
{
	const Value& receivers = ListOf(visit.m_Details, "to");
	if (receivers.size() > 50)
		throw Refusal("to", "names too many");
	const Value body = {{"message", TextOf(visit.m_Details, "message")},
						{"data", TextOf(visit.m_Details, "data")}};
	Accounts& accounts = visit.m_Call.m_Accounts;
	for (const Value& receiver : receivers) {
		const std::string sTo = TextOf({{"to", receiver}}, "to");
		visit.m_Store.Run("DELETE FROM posts WHERE kind = 'request' AND sender = ? AND receiver = ?",
						  visit.m_sMember, sTo);
		if (visit.m_Store.Number("SELECT count(*) FROM members WHERE id = ?", sTo))
			AddPost(visit, kRequest, sTo, body), LimitRequestsTo(visit, sTo);
		else if (const int64_t iSender = accounts.Of(Accounts::ksSocial, visit.m_sMember);
				 iSender && accounts.Find(sTo))
			visit.m_Call.m_Neighbours.Invite(iSender, accounts.Find(sTo));
	}
	return Value::object();
}

Value DeleteRequest(Visit& visit)
{
	visit.m_Store.Run("DELETE FROM posts WHERE kind = 'request' AND id = ? AND receiver = ?",
					  IdOf(visit.m_Details, "id"), visit.m_sMember);
	return Value::object();
}

Value PostStory(Visit& visit)
{
	Value body;
	for (const char* sMember : {"title", "subtitle", "link", "linkText", "picture"})
		body[sMember] = TextOf(visit.m_Details, sMember);
	// The game knows a neighbour by their user id.
	Accounts& accounts = visit.m_Call.m_Accounts;
	const std::string sTo = TextOr(visit.m_Details, "to", "");
	const std::string sMember = sTo.empty() ? "" : accounts.SocialID(accounts.Find(sTo));
	AddPost(visit, kStory, sMember.empty() ? sTo : sMember, body);
	return Value::object();
}

Value PostPhoto(Visit& visit)
{
	if (!visit.m_Call.Player())
		throw Refusal("photo", "comes from nobody's house");
	AddPost(visit, kPhoto, "",
			{{"caption", TextOf(visit.m_Details, "caption")},
			 {"jpeg", TextOf(visit.m_Details, "jpeg", 1'000'000)}});
	return Value::object();
}

// The newest stories of the others: for everybody, or for this member alone.
Value Wall(Visit& visit)
{
	return Posts(
		visit.m_Store.Ask("SELECT id, sender, body FROM posts WHERE kind = 'story' AND sender <> ?1 AND "
						  "receiver IN ('', ?1) ORDER BY id DESC LIMIT 30",
						  visit.m_sMember));
}

constexpr std::pair<std::string_view, Value (*)(Visit&)> kaNetworkOperations[] = {
	{"find", FindMember},
	{"leave", Leave},
	{"profile", Profile},
	{"friends", Friends},
	{"invitableFriends", InvitableFriends},
	{"requests", Requests},
	{"sendRequest", SendRequest},
	{"deleteRequest", DeleteRequest},
	{"postStory", PostStory},
	{"postPhoto", PostPhoto},
	{"wall", Wall},
};
} // namespace

Value AskSocialNetwork(Call& call)
{
	// Only digits, so that no member passes for a user id.
	const std::string sMember = TextOf(call.m_Attributes, "CC_FacebookID", 40);
	if (sMember.find_first_not_of("0123456789") != sMember.npos ||
		!call.m_Accounts.ProveSocial(sMember, TextOr(call.m_Attributes, "accessToken", "")))
		throw Refusal("accessToken", "NOTAUTHENTICATED");
	Visit visit{call, sMember, ObjectOf(call.m_Attributes, "details")};
	for (const auto& [sName, answer] : kaNetworkOperations)
		if (sName == TextOf(call.m_Attributes, "operation"))
			return answer(visit);
	throw Refusal("operation", "is unknown");
}
} // namespace service
