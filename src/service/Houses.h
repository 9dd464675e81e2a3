#pragma once

#include <cstdint>
#include <string>

#include "service/Value.h"

namespace service {
class Accounts;
class Mailbox;
class Neighbours;
class Records;
class Store;

// Whole houses: takes a save apart into records and puts the house document together again.
class Houses
{
public:
	Houses(Store& store, Accounts& accounts, Records& records, Neighbours& neighbours, Mailbox& mailbox)
		: m_Store(store),
		  m_Accounts(accounts),
		  m_Records(records),
		  m_Neighbours(neighbours),
		  m_Mailbox(mailbox)
	{}

	// What changed since the last save, under the names that the game's save object has. Gives the names of
	// those parts that it can't keep, since no row of kaParts says how.
	Value Save(int64_t iAccount, const Value& save, int64_t iNow);
	// In jewels or in coins, by what is saved.
	bool CanPay(int64_t iAccount, int64_t iJewels);
	// Gives the house its name, unless another house has it.
	bool SetName(int64_t iAccount, const std::string& sName);
	void DeletePeople(int64_t iAccount, const Value& ids);

	Value Document(int64_t iAccount);
	// The neighbour's house, with the visitor's own person and belongings.
	Value DocumentForVisitor(int64_t iVisitor, int64_t iOwner);

	// A jewel record that comes again counts once.
	void AddJewels(int64_t iAccount, const Value& list);
	// Jewels have come for this reason. If it is an offer, that is owed no more.
	void SettleOffer(int64_t iAccount, const std::string& sReason);

	// The family keepsakes of the levels that the player has reached; each goes to whoever
	// of the family has the fewest, the owner first.
	void AddKeepsakes(int64_t iAccount, const Value& table);

private:
	// The house itself: its rooms, its people, what stands and grows in it.
	Value Shell(int64_t iAccount);
	Value Player(int64_t iAccount);
	// What belongs to the player and not to the house that is shown.
	void AddBelongings(Value& document, int64_t iAccount);

	Store& m_Store;
	Accounts& m_Accounts;
	Records& m_Records;
	Neighbours& m_Neighbours;
	Mailbox& m_Mailbox;
};
} // namespace service
