/*
 * Takes a save apart into one account's records and builds the house document from them. Save
 * writes the player first, then what holds for the whole house, then the lists, and the jewels
 * last. Document and DocumentForVisitor both start with Shell for the house on show and end with
 * AddBelongings for whoever plays. Shell must come first, because AddBelongings leaves alone the
 * further kinds that the document already has.
 */
#include "service/Houses.h"

#include <algorithm>

#include "service/Accounts.h"
#include "service/Fields.h"
#include "service/Mailbox.h"
#include "service/Neighbours.h"
#include "service/Records.h"
#include "service/Refusal.h"
#include "service/Store.h"

namespace service {
namespace {
// The lists of a save, in the order in which they are taken over.
struct Part
{
	const char* m_sName;
	RecordKind m_Kind;
};
// The order matters: new and updated furniture go to the same kind, so when a save has a piece in
// both lists, the update is written last.
constexpr Part kaParts[] = {
	{"NewFurniture", kinds::kFurniture},
	{"Rooms", kinds::kRoom},
	{"FunctionalObjects", kinds::kWorkingObject},
	{"UpdatedFurniture", kinds::kFurniture},
	{"Plots", kinds::kPlot},
	{"Inventory", kinds::kInventory},
	{"Unlocks", kinds::kUnlock},
	{"QuestData", kinds::kQuestTask},
	{"QuestProgress", kinds::kQuestTask},
};
constexpr const char* kaJewelParts[] = {"PremiumRewards_v1", "PremiumPurchases", "PremiumPurchases_v2",
										"PremiumPurchases_v3"};
// Save deals with these by name, except saveLog, which it doesn't keep. Being listed here keeps
// that one out of the unknown names.
constexpr const char* kaOtherParts[] = {"PlayerStats", "ResetBanks", "SetRubbish", "AllFurnitureTimestamp",
										"saveLog"};

// For a second home, which is sold for either.
constexpr int64_t kiCoinsForAJewel = 10000;

bool IsPartOfASave(const std::string& sName)
{
	const auto isIt = [&](const char* sPart) { return sName == sPart; };
	return std::ranges::any_of(kaParts, isIt, &Part::m_sName) || std::ranges::any_of(kaJewelParts, isIt) ||
		   std::ranges::any_of(kaOtherParts, isIt);
}

Value UnknownParts(const Value& save)
{
	Value names = Value::array();
	for (const auto& [sName, part] : save.items())
		if (!IsPartOfASave(sName))
			names.push_back(sName);
	return names;
}
} // namespace

Value Houses::Save(int64_t iAccount, const Value& save, int64_t iNow)
{
	if (Find(save, "PlayerStats")) {
		// A copy, because the save is const and a member has to go.
		Value player = ObjectOf(save, "PlayerStats");
		// Jewels are counted by their transactions alone.
		player.erase("PremiumCurrency");
		m_Records.Put(iAccount, kinds::kPlayer, player);
	}
	// Done after the player is put, so the service's time replaces a LastSession that the client
	// sent. It is set even when the save has no PlayerStats.
	m_Store.Run("UPDATE records SET body = json_set(body, '$.LastSession', ?) "
				"WHERE account = ? AND kind = 'player'",
				iNow, iAccount);

	// What holds for the whole house was done before the single changes in the same save.
	if (const Value* pReset = Find(save, "ResetBanks"); pReset && *pReset == true)
		m_Records.SetInAll(iAccount, kinds::kRoom, "BankMoney", 0);
	// Zero means the same as a missing member here: nothing is changed.
	if (const int64_t iRubbish = NumberOr(save, "SetRubbish", 0))
		m_Records.SetInAll(iAccount, kinds::kRoom, "DustNumber", iRubbish);
	if (const int64_t iTime = NumberOr(save, "AllFurnitureTimestamp", 0))
		m_Records.SetInAll(iAccount, kinds::kFurniture, "timestamp", iTime);

	for (const Part& part : kaParts)
		if (Find(save, part.m_sName))
			m_Records.PutAll(iAccount, part.m_Kind, ListOf(save, part.m_sName));
	for (const char* sPart : kaJewelParts)
		if (Find(save, sPart))
			AddJewels(iAccount, ListOf(save, sPart));
	return UnknownParts(save);
}

void Houses::AddJewels(int64_t iAccount, const Value& list)
{
	// Entries number an account's records in the order of their arrival, apart from the client's
	// own unique_id. After 7, three records try 8, 9 and 10; if the second is a repeat, 9 stays
	// unused.
	int64_t iEntry = m_Store.Number("SELECT max(entry) FROM jewels WHERE account = ?", iAccount);
	for (const Value& record : list) {
		const int64_t iAmount = AmountOf(record, "amount");
		const int iNew =
			m_Store.Run("INSERT OR IGNORE INTO jewels (account, number, amount, balance, description, entry) "
						"VALUES (?, ?, ?, ?, ?, ?)",
						iAccount, NumberOf(record, "unique_id"), iAmount,
						NumberOr(record, "initial_balance", 0), TextOr(record, "description", ""), ++iEntry);
		// The row was there already, so neither the balance nor an owed offer may be touched
		// again.
		if (!iNew)
			continue;
		m_Accounts.AddJewels(iAccount, iAmount);
		SettleOffer(iAccount, TextOr(record, "description", ""));
	}
}

void Houses::SettleOffer(int64_t iAccount, const std::string& sReason)
{
	// The reason must end in "offer code: " and the offer's name, with any text before it. "Bonus,
	// offer code: abc" settles the owed offer abc; a reason without such an ending deletes
	// nothing.
	m_Store.Run("DELETE FROM records WHERE account = ? AND kind = ? AND "
				"? LIKE '%offer code: ' || json_extract(body, '$.name')",
				iAccount, kinds::kOwedOffer.m_sName, sReason);
}

bool Houses::CanPay(int64_t iAccount, int64_t iJewels)
{
	const int64_t iCoins = m_Store.Number(
		"SELECT json_extract(body, '$.Coins') FROM records WHERE account = ? AND kind = 'player'", iAccount);
	// One currency has to cover the whole price, as the two aren't added up. The division rounds
	// down, so 25000 coins are worth 2 jewels, and dividing the coins can't overflow as
	// multiplying the jewels could. Nothing is taken from the player here.
	return m_Accounts.Jewels(iAccount) >= iJewels || iCoins / kiCoinsForAJewel >= iJewels;
}

bool Houses::SetName(int64_t iAccount, const std::string& sName)
{
	// Test and change are one statement, so nobody can take the name in between. The account's own
	// row is left out of the test, so a house may be given the name it already has. A clash with a
	// constraint changes no row and gives false instead of an error.
	return m_Store.Run("UPDATE OR IGNORE accounts SET house = ?1, name = ?1 WHERE id = ?2 AND NOT EXISTS "
					   "(SELECT 1 FROM accounts WHERE capitals(house) = capitals(?1) AND id <> ?2)",
					   sName, iAccount) > 0;
}

// The statements run in a fixed order: the rooms are found through the RoomID in the person
// records, so those records must be deleted last.
void Houses::DeletePeople(int64_t iAccount, const Value& ids)
{
	Value people = Value::array();
	// Each id is wrapped in an object so that NumberOf can check it and name it in a refusal. All
	// are checked before anything is deleted. They become whole numbers, which the relationships
	// are compared with; the record keys are texts and need the CAST.
	for (const Value& id : ids)
		people.push_back(NumberOf({{"PersonID", id}}, "PersonID"));
	// Their own rooms go with them. The game has stored the furniture before.
	for (const char* sSql :
		 {"DELETE FROM records WHERE account = ?1 AND kind = 'room' AND key IN "
		  "(SELECT CAST(json_extract(body, '$.RoomID') AS TEXT) FROM records WHERE account = ?1 AND "
		  "kind = 'person' AND key IN (SELECT CAST(value AS TEXT) FROM json_each(?2)))",
		  "DELETE FROM records WHERE account = ?1 AND kind = 'relationships' AND "
		  "(json_extract(body, '$.Person1ID') IN (SELECT value FROM json_each(?2)) OR "
		  "json_extract(body, '$.Person2ID') IN (SELECT value FROM json_each(?2)))",
		  "DELETE FROM records WHERE account = ?1 AND kind = 'person' AND key IN "
		  "(SELECT CAST(value AS TEXT) FROM json_each(?2))"})
		m_Store.Run(sSql, iAccount, people.dump());
}

void Houses::AddKeepsakes(int64_t iAccount, const Value& table)
{
	// Sorts the family by how many keepsakes each has, then puts those with the lowest bit of
	// PersonFlags set first, then goes by the lowest id. The first row is who gets the next one.
	constexpr const char* kHasFewest =
		"SELECT key FROM records AS person WHERE account = ?1 AND kind = 'person' ORDER BY "
		"(SELECT count(*) FROM records WHERE account = ?1 AND kind = 'memento' AND "
		"json_extract(body, '$.owner_id') = CAST(person.key AS INTEGER)), "
		"json_extract(body, '$.PersonFlags') & 1 DESC, CAST(key AS INTEGER)";
	// With nobody to own a keepsake, the count stays as it is, so a later call can still give them
	// out.
	if (!m_Store.Ask(kHasFewest, iAccount).Next())
		return;
	// One above what Level gives: an entry for level 5 is due once Level gives 4.
	const int64_t iShownLevel = m_Neighbours.Level(iAccount) + 1;
	// The count of keepsakes given is also the index of the next table entry: after 3, table[3]
	// follows and gets the id 4. Entries must therefore keep their places, and be sorted by level,
	// since the loop stops at the first that is too high.
	const int64_t iBefore = m_Store.Number("SELECT keepsakes FROM accounts WHERE id = ?", iAccount);
	int64_t iGiven = iBefore;
	// The query runs anew for each keepsake, so the one just stored counts. Two people without any
	// get one each from the next two.
	for (; iGiven < static_cast<int64_t>(table.size()) && NumberOf(table[iGiven], "level") <= iShownLevel;
		 ++iGiven)
		m_Records.Put(iAccount, kinds::kMemento,
					  {{"id", iGiven + 1},
					   {"owner_id", m_Store.Number(kHasFewest, iAccount)},
					   {"description", ""},
					   {"reward_desc", TextOr(table[iGiven], "reward_desc", "")},
					   {"item_id", NumberOf(table[iGiven], "item_id")},
					   {"item_category", NumberOf(table[iGiven], "item_category")}});
	if (iGiven != iBefore)
		m_Store.Run("UPDATE accounts SET keepsakes = ? WHERE id = ?", iGiven, iAccount);
}

Value Houses::Player(int64_t iAccount)
{
	Value player = m_Records.All(iAccount, kinds::kPlayer);
	// Save strips this member from the player record, so the balance is filled in from the account
	// each time.
	for (Value& record : player)
		record["PremiumCurrency"] = m_Accounts.Jewels(iAccount);
	return player;
}

Value Houses::Document(int64_t iAccount)
{
	Value document = Shell(iAccount);
	document["player"] = Player(iAccount);
	AddBelongings(document, iAccount);
	return document;
}

Value Houses::DocumentForVisitor(int64_t iVisitor, int64_t iOwner)
{
	Value document = Shell(iOwner);
	document["user_person"] = m_Records.All(iVisitor, kinds::kPerson);
	document["inventory_neighbour"] = m_Records.All(iOwner, kinds::kInventory);
	// Taken straight from the records and not through Player, so the owner's jewel balance isn't
	// filled in for the visitor.
	document["neighbour_player"] = m_Records.All(iOwner, kinds::kPlayer);
	document["interactions"] = Value::array({m_Neighbours.Actions(iVisitor, iOwner)});
	document["player"] = Player(iVisitor);
	AddBelongings(document, iVisitor);
	return document;
}

Value Houses::Shell(int64_t iAccount)
{
	Value document = {{"unique_house_name", m_Accounts.HouseName(iAccount)}};
	for (const RecordKind* pKind : kinds::kaHouse)
		document[pKind->m_sName] = m_Records.All(iAccount, *pKind);
	return document;
}

void Houses::AddBelongings(Value& document, int64_t iAccount)
{
	for (const RecordKind* pKind : kinds::kaBelongings)
		document[pKind->m_sName] = m_Records.All(iAccount, *pKind);
	// Adds the remaining kinds that the account has stored, even those that no list names. In a
	// visit, a kind that Shell has filled from the owner is not replaced by the visitor's.
	for (const std::string& sKind : m_Records.Kinds(iAccount))
		if (!document.contains(sKind))
			document[sKind] = m_Records.All(iAccount, {sKind.c_str()});
	document["notifications_new"] = m_Mailbox.Notifications(iAccount);
	document["challenges"] = {{"messageList", m_Mailbox.Messages(iAccount)}};

	// The game numbers its next transaction after the highest.
	Value& jewels = document["jewel_transactions"] = Value::array();
	// Sorted downwards, so the limit cuts off the oldest numbers and the highest is always among
	// the rows.
	auto rows = m_Store.Ask("SELECT number, amount, balance, description FROM jewels WHERE account = ? "
							"ORDER BY number DESC LIMIT 50",
							iAccount);
	while (rows.Next())
		jewels.push_back({{"transactionID", rows.Number(0)},
						  {"amount", rows.Number(1)},
						  {"initial_balance", rows.Number(2)},
						  {"description", rows.Text(3)}});
}
} // namespace service
