/*
 * Stores the records of each house as JSON text, one row for each account, kind and key. Put and
 * PutAll write first through Write and then let MakeRoom judge the size of the whole house. A
 * Refusal may therefore come after rows were written, and it is the caller's transaction that
 * takes them back. The reading methods parse the stored text again.
 */
#include "service/Records.h"

#include "service/Fields.h"
#include "service/Refusal.h"
#include "service/Store.h"

namespace service {
namespace {
// The longest that the game writes, a person with notes, is under 1100.
constexpr size_t kuLongestRecord = 8000;
// The document of a grown house is under 400 kB. This much still fits into one message, together with what
// belongs to a visitor.
constexpr int64_t kiLargestHouse = 3 << 20;
// What a record takes besides its text, so that a house isn't all crumbs.
constexpr int64_t kiBesideBody = 80;

// An inventory record with ItemIndex 12 and OwnerID 3 gets "12/3". A kind without key members,
// like kPlayer, gets an empty key and so one record for each account.
std::string KeyOf(const RecordKind& kind, const Value& record)
{
	std::string sKey;
	for (const char* sMember : kind.m_aKey)
		if (sMember)
			sKey += (sKey.empty() ? "" : "/") + IdOf(record, sMember);
	return sKey;
}
} // namespace

// kOwedOffer is in neither list, so its name is refused here although Kinds may give it.
const RecordKind& kinds::Of(std::string_view sName)
{
	for (const RecordKind* pKind : kaHouse)
		if (sName == pKind->m_sName)
			return *pKind;
	for (const RecordKind* pKind : kaBelongings)
		if (sName == pKind->m_sName)
			return *pKind;
	if (sName == kPlayer.m_sName)
		return kPlayer;
	throw Refusal(std::string(sName), "is no kind of record");
}

void Records::Put(int64_t iAccount, const RecordKind& kind, const Value& record)
{
	MakeRoom(iAccount, Write(iAccount, kind, record));
}

// Measures once for the whole list, not after each record.
void Records::PutAll(int64_t iAccount, const RecordKind& kind, const Value& list)
{
	int64_t iBytes = 0;
	for (const Value& record : list)
		iBytes += Write(iAccount, kind, record);
	MakeRoom(iAccount, iBytes);
}

int64_t Records::Write(int64_t iAccount, const RecordKind& kind, const Value& record)
{
	if (!record.is_object())
		throw Refusal(kind.m_sName, "has a record that is not an object");
	const std::string sBody = record.dump();
	if (sBody.size() > kuLongestRecord)
		throw Refusal(kind.m_sName, "has a record that is too long");
	// What it would be joined to may be too long already.
	const int iChanged =
		m_Store.Run("INSERT INTO records (account, kind, key, body) VALUES (?, ?, ?, ?) "
					"ON CONFLICT DO UPDATE SET body = iif(?, excluded.body, json_patch(body, excluded.body)) "
					"WHERE length(body) <= ?",
					iAccount, kind.m_sName, KeyOf(kind, record), sBody, int64_t{kind.m_bWhole},
					2 * int64_t{kuLongestRecord});
	// The row was there but its text was over 16000 characters, so the update passed it by. A
	// merged record can thus outgrow 8000, but not without end.
	if (iChanged == 0)
		throw Refusal(kind.m_sName, "has a record that grows too long");
	// A merge adds no more than the new text, so this is an upper bound: 300 bytes count as 380
	// even where they replace as much.
	return std::ssize(sBody) + kiBesideBody;
}

void Records::MakeRoom(int64_t iAccount, int64_t iBytes)
{
	// The sum is a guess that grows with each write, also when a record is only replaced. Only
	// when it passes the limit, or the account is new here, are the rows really measured, and that
	// result becomes the new starting point. Removing records doesn't lower the guess, which costs
	// at most an earlier measurement.
	const auto [house, bNew] = m_MostBytes.try_emplace(iAccount, 0);
	house->second += iBytes;
	if (!bNew && house->second <= kiLargestHouse)
		return;
	house->second =
		m_Store.Number("SELECT sum(length(body) + ?) FROM records WHERE account = ?", kiBesideBody, iAccount);
	if (house->second > kiLargestHouse)
		throw Refusal("house", "is too large");
}

// The member's name becomes part of a JSON path, so it must be a plain name. Records that lack the
// member get it.
void Records::SetInAll(int64_t iAccount, const RecordKind& kind, const char* sMember, int64_t iValue)
{
	m_Store.Run("UPDATE records SET body = json_set(body, '$.' || ?, ?) WHERE account = ? AND kind = ?",
				sMember, iValue, iAccount, kind.m_sName);
}

void Records::Remove(int64_t iAccount, const RecordKind& kind, const std::string& sKey)
{
	m_Store.Run("DELETE FROM records WHERE account = ? AND kind = ? AND key = ?", iAccount, kind.m_sName,
				sKey);
}

void Records::RemoveAll(int64_t iAccount) { m_Store.Run("DELETE FROM records WHERE account = ?", iAccount); }

std::vector<std::string> Records::Kinds(int64_t iAccount)
{
	std::vector<std::string> aKinds;
	auto kinds = m_Store.Ask("SELECT DISTINCT kind FROM records WHERE account = ?", iAccount);
	while (kinds.Next())
		aKinds.push_back(kinds.Text(0));
	return aKinds;
}

Value Records::All(int64_t iAccount, const RecordKind& kind)
{
	Value list = Value::array();
	auto records = m_Store.Ask("SELECT body FROM records WHERE account = ? AND kind = ? ORDER BY id",
							   iAccount, kind.m_sName);
	while (records.Next())
		list.push_back(Value::parse(records.Text(0)));
	return list;
}
} // namespace service
