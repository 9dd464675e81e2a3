/*
 * Turns one message of a client into one reply. Handle parses the text, opens a transaction and
 * calls Answer, which finds the event, has CheckLogin judge the session and then runs the event's
 * own function. If anything is refused, both the store and the session go back to what they were
 * and the reply carries an error. Together puts several such calls into one outer transaction. A
 * session comes from Connect and serves until Disconnect.
 */
#include "service/Service.h"

#include <sodium.h>

#include "service/Message.h"
#include "service/events/Call.h"
#include "service/events/Events.h"

namespace service {
namespace {
// Thirty days in milliseconds, 2592000000, are more than 32 bits with a sign can hold; hence the
// 64-bit factor.
constexpr int64_t kiRunLasts = 30 * 24 * 3600 * int64_t{1000};
// An answer that is kept for a repeated request is short.
constexpr size_t kuLongestKeptAnswer = 2000;

bool IsSigned(const Value& introduction, const std::string& sSecret)
{
	const std::string sGiven = TextOf(introduction, "signature");
	const std::string sRight = Signature(TextOf(introduction, "run"), sSecret);
	// sodium_memcmp reads the same length from both sides, so the sizes must be compared first. It
	// takes equally long wherever the texts differ.
	return sGiven.size() == sRight.size() && sodium_memcmp(sGiven.data(), sRight.data(), sRight.size()) == 0;
}
} // namespace

Service::Service(const std::string& sStore, const std::string& sTables, const Tables::Report& report,
				 int64_t iNow)
	: m_Store(sStore), m_Tables(sTables, report)
{
	m_Store.Verify();
	// The answers go before their runs, because this query finds them through the runs. The other
	// way round they would stay for good.
	m_Store.Run("DELETE FROM answered WHERE run IN (SELECT run FROM runs WHERE seen < ?)", iNow - kiRunLasts);
	m_Store.Run("DELETE FROM runs WHERE seen < ?", iNow - kiRunLasts);
	m_Tables.SettleNeighbours(m_Store, m_Accounts, m_Records, iNow);
}

// The sessions are in a list, whose elements don't move, so the pointer holds until Disconnect
// gets it back.
Session* Service::Connect() { return &m_Sessions.emplace_back(); }

void Service::Disconnect(Session* pSession)
{
	m_Sessions.remove_if([=](const Session& session) { return &session == pSession; });
}

std::string Service::Handle(Session& session, std::string_view sMessage, int64_t iNow)
{
	Value reply = {{"requestId", ""}};
	// Events change the session directly, and the store's transaction doesn't cover that. This
	// copy puts it back after a failure.
	const Session before = session;
	try {
		const Value message = ParseMessage(sMessage);
		// Set before the event runs, so an error also names its request. If the text can't be
		// parsed it stays empty.
		reply["requestId"] = TextOf(message, "requestId");
		Transaction transaction(m_Store);
		reply["scriptData"] = Answer(session, message, iNow);
		transaction.Commit();
		return reply.dump();
	} catch (const Refusal& refusal) {
		reply["error"] = {{refusal.m_sWhat, refusal.what()}};
	} catch (const StoreError& error) {
		// Within Together a store error must end the whole batch, so it passes through to there. A
		// Refusal still gets its own reply.
		if (m_bTogether)
			throw;
		reply["error"] = {{"store", error.what()}, {"cause", kaStoreFaultNames[int(error.m_eFault)]}};
	} catch (const Value::exception&) {
		reply["error"] = {{"attributes", "hold something that doesn't belong there"}};
	}
	session = before;
	reply.erase("scriptData");
	// The strict dump would throw at text that isn't valid UTF-8, and here nothing would catch it.
	// Bad bytes are replaced instead.
	return reply.dump(-1, ' ', false, Value::error_handler_t::replace);
}

bool Service::Together(const std::function<void()>& work)
{
	m_bTogether = true;
	bool bKept = false;
	try {
		Transaction transaction(m_Store);
		work();
		transaction.Commit();
		// Comes after the commit, so false means that nothing of the work was kept and the caller
		// must handle each message again.
		bKept = true;
	} catch (const StoreError&) {
		// Each is handled alone then, and hears what is wrong.
	}
	m_bTogether = false;
	return bKept;
}

Value Service::LastHouse(const std::string& sStore)
{
	Store store(sStore);
	Accounts accounts(store);
	Records records(store);
	Mailbox mailbox(store);
	Neighbours neighbours(store, accounts, mailbox);
	// The run seen last decides, and of two seen at the same time the one with the higher account.
	const int64_t iAccount =
		store.Number("SELECT account FROM runs WHERE account <> 0 ORDER BY seen DESC, account DESC");
	return Houses(store, accounts, records, neighbours, mailbox).Document(iAccount);
}

Value Service::Answer(Session& session, const Value& message, int64_t iNow)
{
	const std::string sEvent = TextOf(message, "event");
	const Event* pEvent = FindEvent(sEvent);
	if (!pEvent)
		throw Refusal("event", "is unknown: " + sEvent);
	const Value& attributes = ObjectOf(message, "attributes");
	// A stale sign-in is an ordinary reply, not an error; any value but null ends the event before
	// its function runs.
	if (Value refused = CheckLogin(session, *pEvent, attributes); !refused.is_null())
		return refused;

	// The answer to a change may be lost on its way. The game then asks again under the same number.
	const int64_t iRequest = pEvent->m_Repeat == Event::Once ? NumberOr(attributes, "CC_RequestID", -1) : -1;
	// -1 stands for a request whose answer isn't kept. The event is compared too, so a number used
	// for another event doesn't bring back the wrong answer.
	if (iRequest >= 0) {
		auto answered = m_Store.Ask("SELECT reply FROM answered WHERE run = ? AND request = ? AND event = ?",
									session.m_sRun, iRequest, sEvent);
		if (answered.Next())
			return Value::parse(answered.Text(0));
	}

	// Copies, since the event may sign somebody in or out through the call; the comparison below
	// needs the old values.
	const std::string sDevice = session.m_sDevice, sSocial = session.m_sSocial;
	const int64_t iAccount = session.m_iAccount;
	Call call{m_Store,	m_Accounts, m_Records, m_Houses,   m_Neighbours, m_Mailbox,	   m_Telescope,
			  m_Tables, session,	*pEvent,   attributes, iNow,		 m_bOwnService};
	Value reply = pEvent->m_pAnswer(call);

	if (iRequest >= 0) {
		const std::string sReply = reply.dump();
		// This refusal undoes the event's change as well. The answer is stored in the same
		// transaction as the change, so a repeated request finds both or neither.
		if (sReply.size() > kuLongestKeptAnswer)
			throw Refusal(sEvent, "wants too long an answer");
		m_Store.Run("INSERT INTO answered (run, request, event, reply) VALUES (?, ?, ?, ?)", session.m_sRun,
					iRequest, sEvent, sReply);
	}
	if (sDevice != session.m_sDevice || sSocial != session.m_sSocial || iAccount != session.m_iAccount)
		m_Accounts.Remember(session, iNow);
	return reply;
}

Value Service::CheckLogin(const Session& session, const Event& event, const Value& attributes)
{
	// The checks go from the run to the player to the sign-in, and each counts on those before it.
	// Null means that the event may go on.
	if (session.m_sRun.empty() && event.m_pAnswer != Introduce)
		throw Refusal("event", "comes before the client has introduced itself");
	if (event.m_pAnswer == Introduce && !m_sSecret.empty() && !IsSigned(attributes, m_sSecret))
		throw Refusal("signature", "is not made with this service's secret");
	if (event.m_Who == Event::Anyone)
		return nullptr;
	if (!session.m_iAccount)
		throw Refusal("event", "needs a player who is signed in");

	// Saves name the player and the sign-in, some in an object of their own.
	const Value* pOwn = Find(attributes, "attributes");
	// With an inner object the names are UserID and LoginID, without one CC_UserID and CC_LoginID.
	// A message that names no player passes this check.
	const std::string sUser = pOwn ? TextOr(*pOwn, "UserID", "") : TextOr(attributes, "CC_UserID", "");
	if (!sUser.empty() && !m_Accounts.IsSelf(session, sUser))
		throw Refusal("CC_UserID", "is not the player who is signed in");
	const Value* pLogin = pOwn ? Find(*pOwn, "LoginID") : Find(attributes, "CC_LoginID");
	// The house was opened elsewhere since: this client's picture of it is old. Single changes name no
	// sign-in, and would do the same harm.
	if (!m_Accounts.SignedInLast(session) ||
		(pLogin && NumberOf({{"LoginID", *pLogin}}, "LoginID") != m_Accounts.LoginOf(session.m_iAccount)))
		return {{"LoginInvalid", true}};
	return nullptr;
}
} // namespace service
