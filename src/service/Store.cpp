/*
 * Opens one SQLite file, brings its tables up to the current layout and runs statements on it.
 * Prepare keeps statements by the address of their text; a Query binds its values, steps through
 * the rows and resets the statement when it goes, so that it can serve again. Transaction opens a
 * real transaction or, within another, a savepoint, and undoes it unless Commit succeeded. When
 * opening, preparing, stepping or executing fails, Fail throws a StoreError with the fault that
 * FaultOf finds.
 */
#include "service/Store.h"

#include <cerrno>
#include <filesystem>

#include <glib.h>
#include <glib/gstdio.h>
#include <sqlite3.h>
#include <unistd.h>

namespace service {
namespace {
// Kept in the file as user_version. A change to the tables needs a higher number and a step of its
// own in the constructor. ksTables must stay as it is: a new file runs through it and all later
// steps, so a column added in both places would make ALTER TABLE fail.
constexpr int kiLayout = 5;

// Records are JSON texts: what a piece of furniture or a person is, only the game knows. The service knows
// whose it is and which earlier record it replaces.
constexpr const char* ksTables = R"(
CREATE TABLE accounts (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL DEFAULT '', house TEXT UNIQUE COLLATE NOCASE,
	jewels INTEGER NOT NULL DEFAULT 0, login INTEGER NOT NULL DEFAULT 0, run TEXT NOT NULL DEFAULT '',
	source TEXT NOT NULL DEFAULT '', device TEXT NOT NULL DEFAULT '', gift INTEGER NOT NULL DEFAULT 0,
	canvas TEXT NOT NULL DEFAULT '', converted INTEGER NOT NULL DEFAULT 0, resident TEXT UNIQUE, greets INTEGER NOT NULL DEFAULT 0, keepsakes INTEGER NOT NULL DEFAULT 0,
	telescope INTEGER NOT NULL DEFAULT 0);
CREATE TABLE logins (kind TEXT, id TEXT, account INTEGER NOT NULL, PRIMARY KEY (kind, id)) WITHOUT ROWID;
CREATE INDEX loginsOfAccount ON logins (account);
CREATE TABLE tokens (id TEXT PRIMARY KEY, hash TEXT NOT NULL) WITHOUT ROWID;
CREATE TABLE runs (run TEXT PRIMARY KEY, device TEXT NOT NULL DEFAULT '', social TEXT NOT NULL DEFAULT '',
	account INTEGER NOT NULL DEFAULT 0, seen INTEGER NOT NULL) WITHOUT ROWID;
CREATE TABLE answered (run TEXT, request INTEGER, event TEXT, reply TEXT NOT NULL,
	PRIMARY KEY (run, request, event)) WITHOUT ROWID;
CREATE TABLE records (id INTEGER PRIMARY KEY, account INTEGER NOT NULL, kind TEXT NOT NULL, key TEXT NOT NULL,
	body TEXT NOT NULL, UNIQUE (account, kind, key));
CREATE TABLE jewels (account INTEGER, number INTEGER, amount INTEGER, balance INTEGER, description TEXT,
	PRIMARY KEY (account, number, amount, balance, description)) WITHOUT ROWID;
CREATE TABLE neighbours (account INTEGER, neighbour INTEGER, PRIMARY KEY (account, neighbour)) WITHOUT ROWID;
CREATE TABLE visits (account INTEGER, neighbour INTEGER, actions INTEGER NOT NULL, time INTEGER NOT NULL,
	PRIMARY KEY (account, neighbour)) WITHOUT ROWID;
CREATE TABLE invitations (id INTEGER PRIMARY KEY, sender INTEGER NOT NULL, receiver INTEGER NOT NULL,
	UNIQUE (sender, receiver));
CREATE TABLE mail (id INTEGER PRIMARY KEY AUTOINCREMENT, account INTEGER NOT NULL, box TEXT NOT NULL,
	body TEXT NOT NULL);
CREATE INDEX mailOfAccount ON mail (account, box);
CREATE TABLE gifts (sender TEXT, gift TEXT, remaining INTEGER NOT NULL, PRIMARY KEY (sender, gift)) WITHOUT ROWID;
CREATE TABLE giftsTaken (sender TEXT, gift TEXT, account INTEGER, accepted INTEGER NOT NULL DEFAULT 0,
	PRIMARY KEY (sender, gift, account)) WITHOUT ROWID;
CREATE TABLE offers (code TEXT, account INTEGER, PRIMARY KEY (code, account)) WITHOUT ROWID;
CREATE TABLE homes (home INTEGER, account INTEGER, PRIMARY KEY (home, account)) WITHOUT ROWID;
CREATE TABLE scores (week INTEGER, account INTEGER, score INTEGER NOT NULL, paid INTEGER NOT NULL DEFAULT 0,
	PRIMARY KEY (week, account)) WITHOUT ROWID;
CREATE TABLE log (id INTEGER PRIMARY KEY, time INTEGER NOT NULL, account INTEGER NOT NULL, name TEXT NOT NULL,
	description TEXT NOT NULL);
)";

// The local neighbourhood goes by social ids, which need no account.
constexpr const char* ksNetworkTables = R"(
CREATE TABLE IF NOT EXISTS members (id TEXT PRIMARY KEY, name TEXT NOT NULL) WITHOUT ROWID;
CREATE TABLE IF NOT EXISTS posts (id INTEGER PRIMARY KEY AUTOINCREMENT, kind TEXT NOT NULL, sender TEXT NOT NULL,
	receiver TEXT NOT NULL, body TEXT NOT NULL);
)";

// What is only kept for a while is numbered as it comes; the tables go by their keys. A guest has joined the
// neighbourhood and has no house yet.
constexpr const char* ksNumbers = R"(
ALTER TABLE jewels ADD COLUMN entry INTEGER NOT NULL DEFAULT 0;
ALTER TABLE gifts ADD COLUMN owner INTEGER NOT NULL DEFAULT 0;
ALTER TABLE gifts ADD COLUMN entry INTEGER NOT NULL DEFAULT 0;
ALTER TABLE giftsTaken ADD COLUMN entry INTEGER NOT NULL DEFAULT 0;
ALTER TABLE tokens ADD COLUMN guest INTEGER NOT NULL DEFAULT 0;
)";

// No message searches through what other players have.
constexpr const char* ksIndexes = R"(
CREATE INDEX IF NOT EXISTS housesAsKnown ON accounts (capitals(house));
CREATE INDEX IF NOT EXISTS greeters ON accounts (id) WHERE greets;
CREATE INDEX IF NOT EXISTS loginsInOrder ON logins (kind, account);
CREATE INDEX IF NOT EXISTS runsOfAccount ON runs (account);
CREATE INDEX IF NOT EXISTS neighboursOfNeighbour ON neighbours (neighbour);
CREATE INDEX IF NOT EXISTS visitsToNeighbour ON visits (neighbour);
CREATE INDEX IF NOT EXISTS invitationsTo ON invitations (receiver);
CREATE INDEX IF NOT EXISTS giftsOfTaker ON giftsTaken (account);
CREATE INDEX IF NOT EXISTS offersOfAccount ON offers (account);
CREATE INDEX IF NOT EXISTS homesOfAccount ON homes (account);
CREATE INDEX IF NOT EXISTS scoresOfAccount ON scores (account);
CREATE INDEX IF NOT EXISTS postsOfSender ON posts (kind, sender);
CREATE INDEX IF NOT EXISTS postsToReceiver ON posts (kind, receiver);
CREATE INDEX IF NOT EXISTS jewelsInOrder ON jewels (account, entry);
CREATE INDEX IF NOT EXISTS giftsInOrder ON gifts (owner, entry);
CREATE INDEX IF NOT EXISTS giftsTakenInOrder ON giftsTaken (account, entry);
CREATE INDEX IF NOT EXISTS guests ON tokens (guest);
)";

// Beside the house, whose size is limited as a whole, no client can have anything kept without end: the
// oldest goes. That is far more than it takes to count a repeated message once, or to have a gift fetched.
// The residents are no clients: they may have invited every player. Other limits stand where the letters,
// posts and lines of the log are written.
constexpr const char* ksLimits = R"(
CREATE TEMP TRIGGER fewJewels AFTER INSERT ON jewels BEGIN
	DELETE FROM jewels WHERE account = NEW.account AND entry <= NEW.entry - 1000;
END;
CREATE TEMP TRIGGER fewGifts AFTER INSERT ON gifts BEGIN
	DELETE FROM gifts WHERE owner = NEW.owner AND entry <= NEW.entry - 1000;
END;
CREATE TEMP TRIGGER fewGiftsTaken AFTER INSERT ON giftsTaken BEGIN
	DELETE FROM giftsTaken WHERE account = NEW.account AND entry <= NEW.entry - 1000;
END;
CREATE TEMP TRIGGER fewInvitations AFTER INSERT ON invitations
	WHEN (SELECT resident FROM accounts WHERE id = NEW.sender) IS NULL BEGIN
	DELETE FROM invitations WHERE sender = NEW.sender AND id <=
		(SELECT id FROM invitations WHERE sender = NEW.sender ORDER BY id DESC LIMIT 1 OFFSET 1000);
END;
CREATE TEMP TRIGGER fewGuests AFTER INSERT ON tokens BEGIN
	UPDATE tokens SET guest = 0 WHERE guest BETWEEN 1 AND NEW.guest - 10000 AND
		EXISTS (SELECT 1 FROM logins WHERE kind = 'social' AND logins.id = tokens.id);
	DELETE FROM members WHERE id IN (SELECT id FROM tokens WHERE guest BETWEEN 1 AND NEW.guest - 10000);
	DELETE FROM tokens WHERE guest BETWEEN 1 AND NEW.guest - 10000;
END;
CREATE TEMP TRIGGER fewRuns AFTER INSERT ON runs BEGIN
	DELETE FROM runs WHERE account = NEW.account AND seen <
		(SELECT seen FROM runs WHERE account = NEW.account ORDER BY seen DESC LIMIT 1 OFFSET 1000);
END;
CREATE TEMP TRIGGER fewAnswers AFTER INSERT ON answered BEGIN
	DELETE FROM answered WHERE run = NEW.run AND request <
		(SELECT max(request) FROM answered WHERE run = NEW.run) - 1000;
END;
CREATE TEMP TRIGGER answersGoWithTheirRun AFTER DELETE ON runs BEGIN
	DELETE FROM answered WHERE run = OLD.run;
END;
CREATE TEMP TRIGGER answersGoWithANewerRun AFTER UPDATE OF run ON accounts WHEN OLD.run <> NEW.run BEGIN
	DELETE FROM answered WHERE run = (SELECT run FROM runs WHERE run = OLD.run AND account = OLD.id);
END;
CREATE TEMP TRIGGER answersGoWithTheHouse AFTER DELETE ON accounts BEGIN
	DELETE FROM answered WHERE run = (SELECT run FROM runs WHERE run = OLD.run AND account = OLD.id);
END;
)";

// SQLite itself only knows the plain letters. "capitals(house)" is how a house is known: "Zoë's" is "ZOË'S".
void Capitals(sqlite3_context* pContext, int, sqlite3_value** pArguments)
{
	// Null for an account without a house; the result then stays NULL.
	const auto* pText = reinterpret_cast<const char*>(sqlite3_value_text(pArguments[0]));
	if (!pText)
		return;
	// g_utf8_strup needs valid UTF-8, so broken bytes are replaced first. SQLite takes over the
	// capitals and frees them with g_free, while pValid is freed here.
	char* pValid = g_utf8_make_valid(pText, -1);
	sqlite3_result_text(pContext, g_utf8_strup(pValid, -1), -1, g_free);
	g_free(pValid);
}

StoreFault FaultOf(sqlite3* pDatabase)
{
	// Speaks of the latest call on this connection, so it must be asked before any other call is
	// made.
	switch (sqlite3_errcode(pDatabase)) {
	case SQLITE_CORRUPT:
	case SQLITE_NOTADB:
		return StoreFault::kDamaged;
	case SQLITE_FULL:
		return StoreFault::kFull;
	case SQLITE_READONLY:
		return StoreFault::kReadOnly;
	case SQLITE_IOERR:
	case SQLITE_CANTOPEN:
		// A failed commit has forgotten the system's reason, and a write that fails nearly always lacks room.
		const int iStep = sqlite3_extended_errcode(pDatabase), iReason = sqlite3_system_errno(pDatabase);
		// A failed write counts as full whatever the system's reason. For other steps the reason
		// decides: ENOSPC gives kFull, EACCES on opening gives kReadOnly, and EIO on reading stays
		// kOther.
		if (iStep == SQLITE_IOERR_WRITE || iStep == SQLITE_IOERR_SHMSIZE || iReason == ENOSPC ||
			iReason == EDQUOT || iReason == EFBIG)
			return StoreFault::kFull;
		if (iReason == EACCES || iReason == EROFS)
			return StoreFault::kReadOnly;
	}
	return StoreFault::kOther;
}

// The setting must be made before the throw, because unwinding out of the constructor closes the
// database. The changes then stay in the write-ahead log.
[[noreturn]] void Fail(sqlite3* pDatabase, const StoreError& error)
{
	// Closing would write the newest changes into the damaged file.
	if (error.m_eFault == StoreFault::kDamaged)
		sqlite3_db_config(pDatabase, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
	throw error;
}

[[noreturn]] void Fail(sqlite3* pDatabase)
{
	// Message and fault are copied into the error here, before a rollback during unwinding can
	// replace them.
	Fail(pDatabase, StoreError(sqlite3_errmsg(pDatabase), FaultOf(pDatabase)));
}
} // namespace

Store::Store(const std::string& sFile)
{
	sqlite3* pDatabase = nullptr;
	const int iOpened = sqlite3_open(sFile.c_str(), &pDatabase);
	// SQLite usually gives a handle even when opening failed. Owned from here on, it is closed
	// when the constructor throws.
	m_pDatabase.reset(pDatabase);
	try {
		if (iOpened != SQLITE_OK)
			Fail(pDatabase);
		sqlite3_busy_timeout(pDatabase, 5000);
		// These settings come before the transaction: SQLite refuses to change the first two
		// inside one, and a change of temp_store would drop the triggers of ksLimits.
		Execute("PRAGMA journal_mode = WAL");
		Execute("PRAGMA synchronous = FULL");
		// What a part of a transaction could have to undo.
		Execute("PRAGMA temp_store = MEMORY");
		// Known only to this connection, so it is registered at each opening, before ksIndexes
		// uses it. SQLite takes only deterministic functions into an index.
		sqlite3_create_function(pDatabase, "capitals", 1, SQLITE_UTF8 | SQLITE_DETERMINISTIC, nullptr,
								Capitals, nullptr, nullptr);
		// Tables and layout number change together or not at all. As the write lock is taken at
		// once, a second process that opens the same old file waits and then reads the new number.
		Transaction transaction(*this);
		// A new file has 0 and takes every step. One with layout 3 skips ksTables and the column
		// in mail, but gets homes.sold, the network tables, the number 5 and ksNumbers. One with
		// layout 5 goes straight to ksIndexes.
		const int64_t iLayout = Number("PRAGMA user_version");
		if (iLayout > kiLayout)
			throw StoreError("written by a newer version of the game");
		if (iLayout == 0)
			Execute(ksTables);
		if (iLayout < 2)
			Execute("ALTER TABLE mail ADD COLUMN sender INTEGER NOT NULL DEFAULT 0");
		if (iLayout < 4)
			Execute("ALTER TABLE homes ADD COLUMN sold INTEGER NOT NULL DEFAULT 1");
		if (iLayout < kiLayout) {
			Execute(ksNetworkTables);
			Execute(("PRAGMA user_version = " + std::to_string(kiLayout)).c_str());
		}
		// Must come before ksIndexes, which names these columns. Rows that are already there get
		// 0: jewels with entry 0 are the first to go, while tokens with guest 0 are never removed
		// by fewGuests.
		if (iLayout < 5)
			Execute(ksNumbers);
		Execute(ksIndexes);
		// Temporary triggers end with the connection, so they are made at each opening. When an
		// account's jewels get entry 1500, those up to 500 are deleted and 501 to 1500 stay.
		Execute(ksLimits);
		transaction.Commit();
	} catch (const StoreError& error) {
		// Where SQLite may not put its own files beside the store, it doesn't say why.
		const std::string sFolder = std::filesystem::absolute(sFile).parent_path();
		const bool bReadOnly = error.m_eFault == StoreFault::kOther && g_access(sFolder.c_str(), W_OK) != 0;
		throw StoreError(sFile + ": " + error.what(), bReadOnly ? StoreFault::kReadOnly : error.m_eFault);
	}
}

void Store::Verify()
{
	// Stops at the first finding, which becomes the error's message; a sound file gives the single
	// row "ok".
	if (const std::string sFinding = Text("PRAGMA quick_check(1)"); sFinding != "ok")
		Fail(m_pDatabase.get(), StoreError(sFinding, StoreFault::kDamaged));
}

sqlite3_stmt* Store::Prepare(const char* sSql, bool& bOwned)
{
	// A new text gets an empty place here. If preparing it fails the place stays empty, and the
	// next call tries again.
	auto& pKept = m_Prepared[sSql];
	if (pKept && !sqlite3_stmt_busy(pKept.get()))
		return pKept.get();
	sqlite3_stmt* pStatement = nullptr;
	if (sqlite3_prepare_v2(m_pDatabase.get(), sSql, -1, &pStatement, nullptr) != SQLITE_OK)
		Fail(m_pDatabase.get());
	// Asked again while its rows are still being read: this one lives as long as its answer.
	bOwned = pKept != nullptr;
	// Filled only after bOwned was read from it. Otherwise the first statement would count as
	// owned too and be finalized twice, by its Query and by the map.
	if (!pKept)
		pKept.reset(pStatement);
	return pStatement;
}

void Store::Execute(const char* sSql)
{
	if (sqlite3_exec(m_pDatabase.get(), sSql, nullptr, nullptr, nullptr) != SQLITE_OK)
		Fail(m_pDatabase.get());
}

// Counts what the last INSERT, UPDATE or DELETE changed itself, without the rows that the triggers
// of ksLimits removed. A SELECT leaves the earlier number standing.
int Store::Changes() const { return sqlite3_changes(m_pDatabase.get()); }

bool Store::InTransaction() const { return !sqlite3_get_autocommit(m_pDatabase.get()); }

// Tables made WITHOUT ROWID don't change this, so it is only of use right after an insert into one
// of the others.
int64_t Store::LastId() const { return sqlite3_last_insert_rowid(m_pDatabase.get()); }

Query::~Query()
{
	// Until the reset a kept statement is busy and Prepare would have to make another. Clearing
	// the values keeps them from showing up in the next question.
	sqlite3_reset(m_pStatement);
	sqlite3_clear_bindings(m_pStatement);
	if (m_bOwned)
		sqlite3_finalize(m_pStatement);
}

bool Query::Next()
{
	const int iResult = sqlite3_step(m_pStatement);
	if (iResult != SQLITE_ROW && iResult != SQLITE_DONE)
		Fail(m_pDatabase);
	return iResult == SQLITE_ROW;
}

int64_t Query::Number(int iColumn) const { return sqlite3_column_int64(m_pStatement, iColumn); }

std::string Query::Text(int iColumn) const
{
	const auto* pText = reinterpret_cast<const char*>(sqlite3_column_text(m_pStatement, iColumn));
	// NULL becomes an empty text. The length is asked after the text, so it counts the bytes of
	// the UTF-8 form, zeros within it included.
	return pText ? std::string(pText, sqlite3_column_bytes(m_pStatement, iColumn)) : std::string();
}

void Query::Bind(int iPlace, int64_t iValue) { sqlite3_bind_int64(m_pStatement, iPlace, iValue); }

void Query::Bind(int iPlace, std::string_view sValue)
{
	// SQLite copies the text, because a Query may outlive the temporary string it was given. A
	// view whose pointer is null binds NULL, not an empty text.
	sqlite3_bind_text(m_pStatement, iPlace, sValue.data(), static_cast<int>(sValue.size()), SQLITE_TRANSIENT);
}

void Query::Bind(int iPlace, std::nullptr_t) { sqlite3_bind_null(m_pStatement, iPlace); }

Transaction::Transaction(Store& store) : m_Store(store), m_bInner(store.InTransaction())
{
	// IMMEDIATE takes the write lock now, where the busy timeout applies, and not at the first
	// write after some reading. Savepoints may share a name: SQLite means the innermost, and
	// transactions end in reverse order.
	m_Store.Execute(m_bInner ? "SAVEPOINT part" : "BEGIN IMMEDIATE");
}

Transaction::~Transaction()
{
	// Calls SQLite directly, since Execute could throw out of a destructor; after some errors
	// SQLite has already rolled back by itself. ROLLBACK TO leaves the savepoint open, so RELEASE
	// has to follow.
	if (m_bOpen)
		sqlite3_exec(m_Store.m_pDatabase.get(), m_bInner ? "ROLLBACK TO part; RELEASE part" : "ROLLBACK",
					 nullptr, nullptr, nullptr);
}

void Transaction::Commit()
{
	// If this throws, m_bOpen is still true and the destructor rolls back. Releasing a part only
	// joins it to the outer transaction, whose rollback would still undo it.
	m_Store.Execute(m_bInner ? "RELEASE part" : "COMMIT");
	m_bOpen = false;
}
} // namespace service
