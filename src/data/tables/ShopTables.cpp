/*
 * Fills the shops' lists from XML tables, one loader for each kind of row. The loaders are static
 * and append to the list that the caller passes, so one loader can serve several tables of the
 * same shape. They differ mainly in where the price in jewels comes from: GameConfig by the row's
 * name, or the table.
 */
#include "data/tables/ShopTables.h"

#include "data/config/GameConfig.h"
#include "data/tables/GameStats.h"
#include "platform/files/Xml.h"

// Explosives are not read from a table here: their packs are put in by the constructor, with a
// price in jewels and a coin cost of 0.
ShopTables::ShopTables()
{
	constexpr std::pair<const char*, int32_t> kaPacks[] = {{"1 Stick of TNT", 10},
														   {"10 Sticks of TNT", 100},
														   {"50 Sticks of TNT", 400},
														   {"250 Sticks of TNT", 1600}};
	for (const auto& [sName, iJewels] : kaPacks) {
		PetStats& pack = m_TNTStats.emplace_back();
		pack.nameString = sName;
		pack.costPremium = iJewels;
	}
}

void ShopTables::LoadPetStats(const Xml& table, std::vector<PetStats>& aRows, bool bServerPrices)
{
	for (const pugi::xml_node row : table.rows()) {
		const std::string sName = Xml::Text(row, "Name_String");
		const int32_t iOwnPrice = GameConfig::GetJewelPrice(sName);
		// A price of 0 under the row's own name counts as none, and the common price for "Pets"
		// takes its place.
		const int32_t iServerPrice = iOwnPrice != 0 ? iOwnPrice : GameConfig::GetJewelPrice("Pets");
		aRows.push_back({
			.nameString = sName,
			.descriptionString = Xml::Text(row, "Desc_String"),
			.folder = Xml::Text(row, "Filename"),
			.cost = Xml::Int(row, "Cost"),
			.costPremium =
				bServerPrices ? iServerPrice : GameStats::ToJewels(Xml::Number(row, "CostPremium")),
			.unlockLevel = Xml::Int(row, "Unlocked"),
		});
	}
}

void ShopTables::LoadServiceStats(const Xml& table, std::vector<ServiceStats>& aRows, bool bTablePrices)
{
	for (const pugi::xml_node row : table.rows()) {
		const std::string sName = Xml::Text(row, "Name_String");
		// The table's price is taken as it stands, without the ToJewels conversion that the other
		// two loaders apply. A price by name has no common price to fall back on.
		const int32_t iJewels =
			bTablePrices ? Xml::Int(row, "CostPremium") : GameConfig::GetJewelPrice(sName);
		aRows.emplace_back(sName, Xml::Text(row, "Desc_String"), Xml::Int(row, "Duration"),
						   Xml::Text(row, "Filename"), Xml::Int(row, "Unlocked"), Xml::Int(row, "Cost"),
						   iJewels, Xml::Int(row, "XP"));
	}
}

void ShopTables::LoadFunctionalObjectStats(const Xml& table, std::vector<FunctionalObjectStats>& aRows)
{
	for (const pugi::xml_node row : table.rows())
		aRows.push_back({
			.nameString = Xml::Text(row, "Name_String"),
			.descriptionString = Xml::Text(row, "Desc_String"),
			.folder = Xml::Text(row, "Folder"),
			.filename = Xml::Text(row, "Filename"),
			.cost = Xml::Int(row, "Cost"),
			.costPremium = GameStats::ToJewels(Xml::Int(row, "CostPremium")),
			.unlockLevel = Xml::Int(row, "Unlocked"),
			.upgradeTimeInMinutes = Xml::Int(row, "Upgrade_Time"),
			.room = Xml::Text(row, "Room"),
		});
}
