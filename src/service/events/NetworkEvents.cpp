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

// A member keeps only their newest posts of a kind.
void AddPost(Visit& visit, const char* sKind, int64_t iKept, const std::string& sTo, const Value& body)
{
	visit.m_Store.Run("INSERT INTO posts (kind, sender, receiver, body) VALUES (?, ?, ?, ?)", sKind,
					  visit.m_sMember, sTo, body.dump());
	visit.m_Store.Run("DELETE FROM posts WHERE id IN (SELECT id FROM posts WHERE kind = ? AND sender = ? "
					  "ORDER BY id DESC LIMIT -1 OFFSET ?)",
					  sKind, visit.m_sMember, iKept);
}

Value Profile(Visit& visit)
{
	const std::string sName = TextOf(visit.m_Details, "name", 200);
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

// Those who have always lived here count too, under their user ids.
Value Friends(Visit& visit)
{
	return People(
		visit.m_Store.Ask("SELECT 'uid_' || resident, name FROM accounts WHERE resident IS NOT NULL "
						  "UNION ALL SELECT id, name FROM members WHERE id <> ? AND "
						  "id IN (SELECT id FROM logins WHERE kind = 'social') LIMIT 500",
						  visit.m_sMember));
}

Value InvitableFriends(Visit& visit)
{
	return People(visit.m_Store.Ask("SELECT id, name FROM members WHERE id <> ? AND "
									"id NOT IN (SELECT id FROM logins WHERE kind = 'social') LIMIT 500",
									visit.m_sMember));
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
		"SELECT id, sender, body FROM posts WHERE kind = 'request' AND receiver = ? ORDER BY id LIMIT 200",
		visit.m_sMember));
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
			AddPost(visit, "request", 200, sTo, body);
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
	AddPost(visit, "story", 20, sMember.empty() ? sTo : sMember, body);
	return Value::object();
}

Value PostPhoto(Visit& visit)
{
	AddPost(visit, "photo", 5, "",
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
	{"profile", Profile},	  {"friends", Friends},			{"invitableFriends", InvitableFriends},
	{"requests", Requests},	  {"sendRequest", SendRequest}, {"deleteRequest", DeleteRequest},
	{"postStory", PostStory}, {"postPhoto", PostPhoto},		{"wall", Wall},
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
