#pragma once

#include <cstdint>

#include "service/Value.h"

namespace service {
class Accounts;
class Mailbox;
class Neighbours;
class Store;

// The weekly telescope competition among neighbours: who spots the most from the attic by Sunday night wins
// jewels.
class Telescope
{
public:
	Telescope(Store& store, Accounts& accounts, Mailbox& mailbox)
		: m_Store(store), m_Accounts(accounts), m_Mailbox(mailbox)
	{}

	// Keeps the player's best of the week and tells the neighbours whom it beats.
	void Post(int64_t iAccount, int64_t iScore, int64_t iNow);
	// {"timePassed", "competitionLength", "leaderboardData": {"data": […]}}, the leader first.
	Value Board(int64_t iAccount, int64_t iNow);
	// Pays the prizes of weeks that are over.
	void PayPrizes(int64_t iAccount, int64_t iNow);

private:
	Value Ranking(int64_t iAccount, int64_t iWeek);

	Store& m_Store;
	Accounts& m_Accounts;
	Mailbox& m_Mailbox;
};
} // namespace service
