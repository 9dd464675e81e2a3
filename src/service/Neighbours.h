#pragma once

#include <cstdint>
#include <string>

#include "service/Value.h"

namespace service {
class Accounts;
class Mailbox;
class Store;

// Who lives next to whom, and what neighbours may do for each other.
class Neighbours
{
public:
	Neighbours(Store& store, Accounts& accounts, Mailbox& mailbox)
		: m_Store(store), m_Accounts(accounts), m_Mailbox(mailbox)
	{}

	bool Are(int64_t iAccount, int64_t iNeighbour);
	// Neighbours see each other's houses; everyone sees the showcase house.
	bool MayVisit(int64_t iVisitor, int64_t iOwner);
	void Link(int64_t iAccount, int64_t iNeighbour);
	void Unlink(int64_t iAccount, int64_t iNeighbour);
	// A new player doesn't start in an empty street.
	void Welcome(int64_t iAccount);

	Value List(int64_t iAccount);
	// The neighbour as the player's friends bar shows it.
	Value Describe(int64_t iAccount, int64_t iNeighbour);

	int64_t Level(int64_t iAccount);

	// How often the visitor may still help in that house.
	Value Actions(int64_t iVisitor, int64_t iOwner);
	void SetActions(int64_t iVisitor, int64_t iOwner, int64_t iActions, int64_t iTime);

	void Invite(int64_t iSender, int64_t iReceiver);
	// Gives the new neighbour, or 0 when there is no such invitation to this player.
	int64_t Accept(int64_t iReceiver, int64_t iInvitation);
	void Decline(int64_t iReceiver, int64_t iInvitation);

	// Brings a notification to a neighbour.
	void Notify(int64_t iSender, const std::string& sReceiver, const Value& notification);

private:
	// The receiver said yes.
	void MoveIn(int64_t iSender, int64_t iReceiver);
	void AnswerAsResident(int64_t iResident, int64_t iPlayer, int64_t iType, int64_t iFlags);
	// Word of a good turn gets round: one more of the residents asks to be the helper's neighbour.
	void SpreadTheWord(int64_t iHelper);
	// A stranger may write once for each gift that was really on offer; more would push other letters out.
	bool UseUpThanks(int64_t iTaker, const std::string& sGiver);
	// Lives in the tables, not in some player's game.
	bool IsResident(int64_t iAccount);
	int64_t Gender(int64_t iAccount);

	Store& m_Store;
	Accounts& m_Accounts;
	Mailbox& m_Mailbox;
};
} // namespace service
