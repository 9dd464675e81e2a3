#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>

#include "service/StoreFault.h"

struct sqlite3;
struct sqlite3_stmt;
extern "C" int sqlite3_close(sqlite3*);
extern "C" int sqlite3_finalize(sqlite3_stmt*);

namespace service {
// The disk is full, the file is damaged: nothing that the client could do differently.
class StoreError : public std::runtime_error
{
public:
	explicit StoreError(const std::string& sWhy, StoreFault eFault = StoreFault::kOther)
		: std::runtime_error(sWhy), m_eFault(eFault)
	{}
	const StoreFault m_eFault;
};

// One question to the store and the rows of its answer.
class Query
{
public:
	template <class... Args>
	Query(sqlite3* pDatabase, sqlite3_stmt* pStatement, bool bOwned, const Args&... args)
		: m_pDatabase(pDatabase), m_pStatement(pStatement), m_bOwned(bOwned)
	{
		int iPlace = 0;
		(Bind(++iPlace, args), ...);
	}
	~Query();
	Query(const Query&) = delete;
	Query& operator=(const Query&) = delete;

	// On to the next row; false after the last.
	bool Next();

	int64_t Number(int iColumn) const;
	std::string Text(int iColumn) const;

private:
	void Bind(int iPlace, int64_t iValue);
	void Bind(int iPlace, std::string_view sValue);
	void Bind(int iPlace, std::nullptr_t);

	sqlite3* m_pDatabase;
	sqlite3_stmt* m_pStatement;
	bool m_bOwned;
};

// The one file in which every house lives. What a committed transaction wrote is on the disk, not on its way.
class Store
{
public:
	explicit Store(const std::string& sFile);
	// Reads the whole file and throws when it is damaged, which otherwise shows only after more was written.
	void Verify();

	// The text must be a literal: it is prepared once and kept by its address.
	template <class... Args> Query Ask(const char* sSql, const Args&... args)
	{
		bool bOwned = false;
		sqlite3_stmt* pStatement = Prepare(sSql, bOwned);
		return Query(m_pDatabase.get(), pStatement, bOwned, args...);
	}
	// The first column of the first row; 0 or an empty text without one.
	template <class... Args> int64_t Number(const char* sSql, const Args&... args)
	{
		auto query = Ask(sSql, args...);
		return query.Next() ? query.Number(0) : 0;
	}
	template <class... Args> std::string Text(const char* sSql, const Args&... args)
	{
		auto query = Ask(sSql, args...);
		return query.Next() ? query.Text(0) : std::string();
	}
	// Gives the number of rows that it changed.
	template <class... Args> int Run(const char* sSql, const Args&... args)
	{
		auto query = Ask(sSql, args...);
		while (query.Next()) {
		}
		return Changes();
	}
	int64_t LastId() const;

private:
	friend class Transaction;
	sqlite3_stmt* Prepare(const char* sSql, bool& bOwned);
	int Changes() const;
	bool InTransaction() const;
	void Execute(const char* sSql);

	struct Closer
	{
		void operator()(sqlite3* p) const { sqlite3_close(p); }
		void operator()(sqlite3_stmt* p) const { sqlite3_finalize(p); }
	};
	std::unique_ptr<sqlite3, Closer> m_pDatabase;
	std::unordered_map<const char*, std::unique_ptr<sqlite3_stmt, Closer>> m_Prepared;
};

// Everything until Commit, or nothing. What is done within another transaction reaches the disk with that
// one.
class Transaction
{
public:
	explicit Transaction(Store& store);
	~Transaction();
	void Commit();

private:
	Store& m_Store;
	const bool m_bInner;
	bool m_bOpen = true;
};
} // namespace service
