#pragma once

#include <functional>
#include <list>
#include <string>
#include <string_view>

#include "service/Accounts.h"
#include "service/Houses.h"
#include "service/Mailbox.h"
#include "service/Neighbours.h"
#include "service/Records.h"
#include "service/Session.h"
#include "service/Store.h"
#include "service/Tables.h"
#include "service/Telescope.h"

namespace service {
struct Event;

// Answers the game's events from one store. It knows nothing of threads and sockets: whoever runs it hands in
// one message after the other, with the time at which it came.
class Service
{
public:
	// Throws a StoreError that says why when the store can't be used.
	Service(const std::string& sStore, const std::string& sTables, const Tables::Report& report,
			int64_t iNow);

	// From now on only clients that know the secret may introduce themselves.
	void SetSecret(std::string sSecret) { m_sSecret = std::move(sSecret); }
	// All houses belong to whoever has the file, so a name is enough to open one.
	void BelongToThePlayer() { m_bOwnService = true; }

	// A line to a client opens or breaks. The session belongs to the service.
	Session* Connect();
	void Disconnect(Session* pSession);

	// One message, one reply. When the reply is there, what it confirms is on the disk.
	std::string Handle(Session& session, std::string_view sMessage, int64_t iNow);
	// Messages that are handled within the work reach the disk by a single flush, so no reply may go out
	// before. False when the disk lets them down: then nothing has changed but their sessions.
	bool Together(const std::function<void()>& work);

	// A look into a store, which may be in use: the house of the player who was seen last.
	static Value LastHouse(const std::string& sStore);

private:
	Value Answer(Session& session, const Value& message, int64_t iNow);
	// Why the client may not ask this now, as an answer; null when it may.
	Value CheckLogin(const Session& session, const Event& event, const Value& attributes);

	Store m_Store;
	Accounts m_Accounts{m_Store};
	Records m_Records{m_Store};
	Mailbox m_Mailbox{m_Store};
	Neighbours m_Neighbours{m_Store, m_Accounts, m_Mailbox};
	Houses m_Houses{m_Store, m_Accounts, m_Records, m_Neighbours, m_Mailbox};
	Telescope m_Telescope{m_Store, m_Accounts, m_Mailbox};
	Tables m_Tables;
	std::list<Session> m_Sessions;
	std::string m_sSecret;
	bool m_bOwnService = false;
	bool m_bTogether = false;
};
} // namespace service
