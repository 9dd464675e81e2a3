#pragma once

#include <cstdint>

#include "service/Accounts.h"
#include "service/Fields.h"
#include "service/Houses.h"
#include "service/Mailbox.h"
#include "service/Neighbours.h"
#include "service/Records.h"
#include "service/Refusal.h"
#include "service/Session.h"
#include "service/Store.h"
#include "service/Tables.h"
#include "service/Telescope.h"

namespace service {
struct Event;

// One event as it came in, and all that is needed to answer it.
struct Call
{
	Store& m_Store;
	Accounts& m_Accounts;
	Records& m_Records;
	Houses& m_Houses;
	Neighbours& m_Neighbours;
	Mailbox& m_Mailbox;
	Telescope& m_Telescope;
	const Tables& m_Tables;

	Session& m_Session;
	const Event& m_Event;
	const Value& m_Attributes;
	// Milliseconds since the epoch.
	const int64_t m_iNow;
	// It runs inside the game, and whoever asks is its one player.
	const bool m_bOwnService;

	// Whoever is signed in. An event that any client may send has perhaps nobody there.
	int64_t Player() const { return m_Session.m_iAccount; }
	void Log(const std::string& sName, const std::string& sDescription);
};
} // namespace service
