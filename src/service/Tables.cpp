/*
 * Loads the JSON tables that tune the game and writes the neighbours described in files into the
 * store. The constructor reads the tables, and the getters hand out what it kept. Read turns a
 * failure into a report and an empty table of the expected type. SettleNeighbours takes one house
 * from each file in the folder Neighbours and lets Spell turn members written in words into
 * numbers, for which m_Words must be loaded. A house that fails is reported, and the next one is
 * still tried.
 */
#include "service/Tables.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

#include "service/Accounts.h"
#include "service/Fields.h"
#include "service/Records.h"
#include "service/Refusal.h"
#include "service/Store.h"

namespace service {
namespace {
// Beyond all times and prices.
constexpr double kfMost = 1e12;

// Walks arrays and objects to any depth. The limit itself still passes and the sign doesn't
// matter: -2e12 is absurd, 1e12 is not. This keeps later sums in int64_t within range: 1e12
// minutes times 60 in Spell is 6e13.
bool IsAbsurd(const Value& value)
{
	return value.is_structured() ? std::ranges::any_of(value, IsAbsurd)
								 : value.is_number() && std::abs(value.get<double>()) > kfMost;
}
} // namespace

Tables::Tables(std::string sFolder, Report report)
	: m_sFolder(std::move(sFolder)), m_Report(std::move(report))
{
	using Type = Value::value_t;
	m_Flags = Read("Flags.json", Type::object);
	m_JewelPrices = Read("JewelPrices.json", Type::object);
	m_SecondHomes = ReadRows("SecondHomes.json", {"cost", "totalAvailable"});
	m_DailyRewards = Read("DailyRewards.json", Type::array);
	m_Challenges = Read("Challenges.json", Type::array);
	m_Offers = Read("Offers.json", Type::array);
	m_Keepsakes = ReadRows("Keepsakes.json", {"level", "item_id", "item_category"});
	m_Words = Read("Words.json", Type::object);
}

Value Tables::Read(const std::string& sName, Value::value_t type)
{
	try {
		std::ifstream file(m_sFolder + "/" + sName);
		if (!file)
			throw std::runtime_error("can't be opened");
		Value table = Value::parse(file, nullptr, /*allow_exceptions=*/true, /*ignore_comments=*/true);
		if (table.type() != type)
			throw std::runtime_error("holds something else than it should");
		if (IsAbsurd(table))
			throw std::runtime_error("holds a number that nobody can mean");
		return table;
	} catch (const std::exception& error) {
		m_Report("Table " + m_sFolder + "/" + sName + ": " + error.what());
		return Value(type);
	}
}

// One bad row empties the whole table, so whoever uses it can take these numbers from each row
// without another check.
Value Tables::ReadRows(const std::string& sName, std::initializer_list<const char*> aNumbers)
{
	const Value table = Read(sName, Value::value_t::array);
	for (const Value& row : table)
		for (const char* sNumber : aNumbers)
			if (const Value* pNumber = Find(row, sNumber); !pNumber || !pNumber->is_number()) {
				m_Report("Table " + m_sFolder + "/" + sName + ": has a row without a number as " + sNumber);
				return Value::array();
			}
	return table;
}

Value Tables::Spell(const std::string& sMember, const Value& value, int64_t iNow) const
{
	if (!value.is_object())
		return value;
	// iNow is in milliseconds, the result in seconds: 1,700,000,000,000 and 30 minutes ago give
	// 1,700,000,000 - 1,800 = 1,699,998,200.
	if (const Value* pAgo = Find(value, "minutes_ago"))
		return iNow / 1000 - pAgo->get<int64_t>() * 60;

	// Each part of a word is [first bit, bits] and maybe its names or its usual value.
	uint32_t uWord = 0;
	for (const auto& [sPart, place] : ObjectOf(m_Words, sMember.c_str()).items()) {
		const auto iFirst = place.at(0).get<int64_t>(), iBits = place.at(1).get<int64_t>();
		if (iFirst < 0 || iBits < 1 || iFirst + iBits > 32)
			throw Refusal(sMember, "is too short for its " + sPart);
		const Value* pValue = Find(value, sPart.c_str());
		int64_t iValue = 0;
		if (pValue && pValue->is_string())
			iValue = std::find(place.at(2).begin(), place.at(2).end(), *pValue) - place.at(2).begin();
		else if (pValue)
			iValue = pValue->get<int64_t>();
		else if (place.size() > 2 && place[2].is_number())
			iValue = place[2].get<int64_t>();
		// Whatever is left after the shift has no room: 3 bits hold 0 to 7, and 8 >> 3 is 1. With
		// level at [0, 4] and built at [4, 1], level 2 and built 1 become 2 | 1 << 4 = 18.
		if (iValue < 0 || iValue >> iBits)
			throw Refusal(sMember, "has no room for this " + sPart);
		uWord |= static_cast<uint32_t>(iValue) << iFirst;
	}
	// The loop above walks the parts that the table knows, so a misspelt part of the value would
	// go unnoticed without this one.
	for (const auto& [sPart, part] : value.items())
		if (!Find(m_Words[sMember], sPart.c_str()))
			throw Refusal(sMember, "knows no " + sPart);
	return uWord;
}

void Tables::SettleNeighbours(Store& store, Accounts& accounts, Records& records, int64_t iNow)
{
	// With an error code, a folder that isn't there gives an empty loop instead of an exception.
	std::error_code error;
	for (const auto& file : std::filesystem::directory_iterator(m_sFolder + "/Neighbours", error)) {
		const Value house = Read("Neighbours/" + file.path().filename().string(), Value::value_t::object);
		if (house.empty())
			continue;
		try {
			Transaction transaction(store);
			const std::string sResident = file.path().stem().string();
			store.Run("INSERT OR IGNORE INTO accounts (resident) VALUES (?)", sResident);
			const int64_t iAccount = store.Number("SELECT id FROM accounts WHERE resident = ?", sResident);
			store.Run("UPDATE accounts SET name = ?, greets = ?, telescope = ? WHERE id = ?",
					  TextOf(house, "name"), int64_t(house.value("greets", false)),
					  NumberOr(house, "telescope", 0), iAccount);
			// This is a statement of its own because a house name that breaks a constraint is
			// skipped, while the values written above are kept.
			store.Run("UPDATE OR IGNORE accounts SET house = ? WHERE id = ?", TextOf(house, "house"),
					  iAccount);
			// Homes and records are cleared and written anew, so what was taken out of the file
			// leaves the store too.
			store.Run("DELETE FROM homes WHERE account = ?", iAccount);
			for (const Value& home : house.value("homes", Value::array()))
				store.Run("INSERT INTO homes (home, account, sold) VALUES (?, ?, 0)", home.get<int64_t>(),
						  iAccount);

			records.RemoveAll(iAccount);
			for (const auto& [sKind, list] : ObjectOf(house, "records").items())
				for (Value record : list) {
					for (auto& [sMember, value] : record.items())
						value = Spell(sMember, value, iNow);
					records.Put(iAccount, kinds::Of(sKind), record);
				}
			transaction.Commit();
		} catch (const std::exception& problem) {
			const auto* pRefusal = dynamic_cast<const Refusal*>(&problem);
			m_Report("Neighbour " + file.path().string() + ": " + (pRefusal ? pRefusal->m_sWhat + " " : "") +
					 problem.what());
		}
	}
}
} // namespace service
