/*
 * Keeps the players' accounts in the store and ties runs, tokens and sign-in ids to them.
 * Introduce must come first for a session, since it sets the run's digest that Remember, SignIn
 * and SignedInLast use. SignIn puts the account into the session and marks the run as the
 * account's latest, but the runs table learns of it through Remember. Account 0 means nobody
 * throughout.
 */
#include "service/Accounts.h"

#include <array>

#include <sodium.h>

#include "service/Refusal.h"
#include "service/Session.h"
#include "service/Store.h"

namespace service {
namespace {
constexpr std::string_view ksUser = "uid_", ksPlayer = "player_";
// When the store has grown to this, whoever has a house goes on, and nobody moves in.
constexpr int64_t kiMostBytes = int64_t{8} << 30;

// Runs and tokens are kept as digests: who reads the file can't use them.
std::string Digest(std::string_view sText)
{
	// Hashed without a key, so the same text gives the same digest and can be looked up or
	// compared later.
	std::array<unsigned char, crypto_generichash_BYTES> digest;
	crypto_generichash(digest.data(), digest.size(), reinterpret_cast<const unsigned char*>(sText.data()),
					   sText.size(), nullptr, 0);
	// sodium_bin2hex also writes a closing zero, hence the extra character, which is cut off again
	// below.
	std::string sHex(digest.size() * 2 + 1, '\0');
	sodium_bin2hex(sHex.data(), sHex.size(), digest.data(), digest.size());
	sHex.pop_back();
	return sHex;
}

int64_t NumberAfter(std::string_view sStart, const std::string& sID)
{
	// At most 18 digits are let through, which fit into int64_t without overflow. "player_42"
	// gives 42; a wrong start, a stray character or no digits give 0.
	if (!sID.starts_with(sStart) || sID.size() > sStart.size() + 18)
		return 0;
	int64_t iNumber = 0;
	for (const char c : sID.substr(sStart.size())) {
		if (c < '0' || c > '9')
			return 0;
		iNumber = iNumber * 10 + (c - '0');
	}
	return iNumber;
}
} // namespace

void Accounts::Introduce(Session& session, std::string_view sRun, int64_t iNow)
{
	session = {};
	session.m_sRun = Digest(sRun);
	auto run = m_Store.Ask("SELECT device, social, account FROM runs WHERE run = ?", session.m_sRun);
	// An unknown run leaves the session with its digest alone, and is not stored until Remember.
	if (run.Next()) {
		session.m_sDevice = run.Text(0);
		session.m_sSocial = run.Text(1);
		session.m_iAccount = run.Number(2);
		m_Store.Run("UPDATE runs SET seen = ? WHERE run = ?", iNow, session.m_sRun);
	}
}

void Accounts::Remember(const Session& session, int64_t iNow)
{
	m_Store.Run("INSERT OR REPLACE INTO runs (run, device, social, account, seen) VALUES (?, ?, ?, ?, ?)",
				session.m_sRun, session.m_sDevice, session.m_sSocial, session.m_iAccount, iNow);
}

bool Accounts::ProveSocial(const std::string& sID, std::string_view sToken)
{
	if (sID.empty() || sID.size() > kuLongestId || sToken.empty())
		return false;
	const std::string sDigest = Digest(sToken);
	// The first token for an id is stored; for a later one the insert is ignored and the
	// comparison below fails. The guest number is one above the highest so far, or 1 in an empty
	// table.
	m_Store.Run("INSERT OR IGNORE INTO tokens (id, hash, guest) VALUES (?, ?, "
				"(SELECT 1 + coalesce(max(guest), 0) FROM tokens))",
				sID, sDigest);
	return m_Store.Text("SELECT hash FROM tokens WHERE id = ?", sID) == sDigest;
}

void Accounts::SetToken(const std::string& sID, std::string_view sToken)
{
	// Replaces the whole row, so the guest number falls back to the column's default.
	m_Store.Run("INSERT OR REPLACE INTO tokens (id, hash) VALUES (?, ?)", sID, Digest(sToken));
}

int64_t Accounts::Of(const char* sKind, const std::string& sID)
{
	return m_Store.Number("SELECT account FROM logins WHERE kind = ? AND id = ?", sKind, sID);
}

int64_t Accounts::Find(const std::string& sID)
{
	// Residents come first, because UserID puts the resident in place of the number. Without this,
	// a resident "12" would be taken for account 12.
	if (sID.starts_with(ksUser))
		if (const int64_t iResident = m_Store.Number("SELECT id FROM accounts WHERE resident = ?",
													 std::string_view(sID).substr(ksUser.size())))
			return iResident;
	int64_t iNumber = NumberAfter(ksUser, sID);
	if (!iNumber)
		iNumber = NumberAfter(ksPlayer, sID);
	// Asks the store so that a number without an account gives 0. Such an id is not tried as a
	// social id any more.
	if (iNumber)
		return m_Store.Number("SELECT id FROM accounts WHERE id = ?", iNumber);
	return Of(ksSocial, sID);
}

int64_t Accounts::Create(const char* sKind, const std::string& sID)
{
	// Checked before the first insert, so a refusal leaves no account behind.
	if (m_Store.Number("SELECT page_count * page_size FROM pragma_page_count, pragma_page_size") >
		kiMostBytes)
		throw Refusal("house", "finds no room here any more");
	m_Store.Run("INSERT INTO accounts DEFAULT VALUES");
	// Must be read before SetLogin, whose own insert would change the last id.
	const int64_t iAccount = m_Store.LastId();
	SetLogin(sKind, sID, iAccount);
	return iAccount;
}

void Accounts::SetLogin(const char* sKind, const std::string& sID, int64_t iAccount)
{
	// Frees the account's former id of this kind; the replace below then takes the new id from
	// whichever account had it.
	RemoveLogins(sKind, iAccount);
	m_Store.Run("INSERT OR REPLACE INTO logins (kind, id, account) VALUES (?, ?, ?)", sKind, sID, iAccount);
}

void Accounts::RemoveLogins(const char* sKind, int64_t iAccount)
{
	m_Store.Run("DELETE FROM logins WHERE kind = ? AND account = ?", sKind, iAccount);
}

void Accounts::Delete(int64_t iAccount)
{
	// Runs are kept with account 0, so their device and social id stay known. A new table that
	// refers to accounts needs a statement here.
	for (const char* sSql :
		 {"DELETE FROM accounts WHERE id = ?1", "DELETE FROM logins WHERE account = ?1",
		  "DELETE FROM records WHERE account = ?1", "DELETE FROM jewels WHERE account = ?1",
		  "DELETE FROM neighbours WHERE account = ?1 OR neighbour = ?1",
		  "DELETE FROM visits WHERE account = ?1 OR neighbour = ?1",
		  "DELETE FROM invitations WHERE sender = ?1 OR receiver = ?1", "DELETE FROM mail WHERE account = ?1",
		  "DELETE FROM giftsTaken WHERE account = ?1", "DELETE FROM gifts WHERE owner = ?1",
		  "DELETE FROM offers WHERE account = ?1", "DELETE FROM homes WHERE account = ?1",
		  "DELETE FROM scores WHERE account = ?1", "DELETE FROM log WHERE account = ?1",
		  "UPDATE runs SET account = 0 WHERE account = ?1"})
		m_Store.Run(sSql, iAccount);
}

void Accounts::SignIn(Session& session, int64_t iAccount)
{
	session.m_iAccount = iAccount;
	// The count rises when another run takes over: login 4 becomes 5, and signing in again from
	// the same run leaves it at 5.
	m_Store.Run("UPDATE accounts SET login = login + 1, run = ?1 WHERE id = ?2 AND run <> ?1", session.m_sRun,
				iAccount);
}

bool Accounts::SignedInLast(const Session& session)
{
	return m_Store.Text("SELECT run FROM accounts WHERE id = ?", session.m_iAccount) == session.m_sRun;
}

int64_t Accounts::LoginOf(int64_t iAccount)
{
	return m_Store.Number("SELECT login FROM accounts WHERE id = ?", iAccount);
}

Value Accounts::Describe(int64_t iAccount, int64_t iNow)
{
	auto account = m_Store.Ask("SELECT name, login, source, device, gift, canvas, converted FROM accounts "
							   "WHERE id = ?",
							   iAccount);
	// Steps onto the row before it is read. Columns go by their place in the SELECT, so a new one
	// belongs at its end.
	account.Next();
	const Value user = {{"UserID", UserID(iAccount)},
						{"id", iAccount},
						{"LoginID", account.Number(1)},
						{"sparkPlayerId", PlayerID(iAccount)},
						{"source", account.Text(2)},
						{"lastDeviceID", account.Text(3)},
						{"LastGiftID", account.Number(4)},
						{"facebook_sid", account.Text(5)},
						{"friends_converted", account.Number(6) != 0},
						{"kill_save_data", false},
						{"Developer", 0},
						{"debug_logging", 0}};
	return {{"DisplayName", account.Text(0)}, {"timestamp", iNow}, {"user", Value::array({user})}};
}

std::string Accounts::UserID(int64_t iAccount)
{
	const std::string sResident = m_Store.Text("SELECT resident FROM accounts WHERE id = ?", iAccount);
	return std::string(ksUser) + (sResident.empty() ? std::to_string(iAccount) : sResident);
}

std::string Accounts::PlayerID(int64_t iAccount) { return std::string(ksPlayer) + std::to_string(iAccount); }

std::string Accounts::SocialID(int64_t iAccount)
{
	return m_Store.Text("SELECT id FROM logins WHERE account = ? AND kind = 'social'", iAccount);
}

std::string Accounts::Name(int64_t iAccount)
{
	return m_Store.Text("SELECT coalesce((SELECT members.name FROM members JOIN logins USING (id) "
						"WHERE account = ?1 AND kind = 'social'), name) FROM accounts WHERE id = ?1",
						iAccount);
}

std::string Accounts::HouseName(int64_t iAccount)
{
	return m_Store.Text("SELECT house FROM accounts WHERE id = ?", iAccount);
}

int64_t Accounts::Jewels(int64_t iAccount)
{
	// The floor is for reading alone. With -30 stored this gives 0, and after AddJewels of 50 it
	// gives 20, not 50.
	return m_Store.Number("SELECT max(jewels, 0) FROM accounts WHERE id = ?", iAccount);
}

void Accounts::AddJewels(int64_t iAccount, int64_t iAmount)
{
	m_Store.Run("UPDATE accounts SET jewels = jewels + ? WHERE id = ?", iAmount, iAccount);
}

bool Accounts::IsSelf(const Session& session, const std::string& sID)
{
	// A client may call its device whatever it likes, also by the id under which another player is known.
	if (const int64_t iKnown = Find(sID))
		return iKnown == session.m_iAccount;
	// Reached when no account answers to the id. The empty id is ruled out because a session
	// without a device or social id would match it.
	return !sID.empty() && (sID == session.m_sDevice || sID == session.m_sSocial);
}
} // namespace service
