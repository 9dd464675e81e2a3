#pragma once

#include "data/tables/FunctionalObjectStats.h"
#include "data/tables/PetStats.h"
#include "data/tables/ServiceStats.h"

class Xml;

// The tables of what the rooms' shops sell.
class ShopTables
{
public:
	std::vector<PetStats> m_PetStats, m_CoinStats, m_EnergyStats, m_SprayStats, m_FertilizerStats, m_TNTStats;
	std::vector<ServiceStats> m_CleaningServiceStats, m_HouseSitterServiceStats, m_CaveServiceStats,
		m_GarageServiceStats, m_StablesServiceStats, m_XPCollectorStats, m_RentCollectorStats;
	std::vector<ServiceStats> m_GardenStats; // the garden's helpers, not its crops
	std::vector<FunctionalObjectStats> m_FunctionalObjectStats;

	// A price in jewels is the service's, by the row's name, or the table's own.
	static void LoadPetStats(const Xml& table, std::vector<PetStats>& aRows, bool bServerPrices = true);
	static void LoadServiceStats(const Xml& table, std::vector<ServiceStats>& aRows,
								 bool bTablePrices = false);
	static void LoadFunctionalObjectStats(const Xml& table, std::vector<FunctionalObjectStats>& aRows);

protected:
	ShopTables();
};
