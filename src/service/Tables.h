#pragma once

#include <functional>
#include <initializer_list>
#include <string>

#include "service/Value.h"

namespace service {
class Accounts;
class Records;
class Store;

// The tables by which the game is tuned without a new build, and the houses of the neighbours who have always
// been here. They lie as JSON files in one folder; content/tables/Service/README.md tells how to write them.
class Tables
{
public:
	using Report = std::function<void(const std::string& sLine)>;

	// A table that is missing or can't be read is empty, and the report says why.
	Tables(std::string sFolder, Report report);

	const Value& Flags() const { return m_Flags; }
	const Value& JewelPrices() const { return m_JewelPrices; }
	const Value& SecondHomes() const { return m_SecondHomes; }
	const Value& DailyRewards() const { return m_DailyRewards; }
	const Value& Challenges() const { return m_Challenges; }
	const Value& Offers() const { return m_Offers; }
	const Value& Keepsakes() const { return m_Keepsakes; }

	// Writes the neighbours of the tables into the store as they are today.
	void SettleNeighbours(Store& store, Accounts& accounts, Records& records, int64_t iNow);

private:
	Value Read(const std::string& sName, Value::value_t type);
	// A list of records, each of which has these numbers.
	Value ReadRows(const std::string& sName, std::initializer_list<const char*> aNumbers);
	// A flag word or a time may be written in words: {"level": 2, "built": 1} or {"minutes_ago": 30}.
	Value Spell(const std::string& sMember, const Value& value, int64_t iNow) const;

	const std::string m_sFolder;
	const Report m_Report;
	Value m_Flags, m_JewelPrices, m_SecondHomes, m_DailyRewards, m_Challenges, m_Offers, m_Keepsakes, m_Words;
};
} // namespace service
