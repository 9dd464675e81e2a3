#include "data/tables/GameDefaults.h"

#include "platform/files/Xml.h"

// The service keeps no purse that begins in debt, and no other amount makes sense below 0 either.
static int32_t Amount(const pugi::xml_node& row, const char* sColumn)
{
	return std::max(Xml::Int(row, sColumn), 0);
}

void GameDefaults::LoadDefaults(const Xml& table)
{
	const pugi::xml_node row = table.root().child("Row");
	if (!row)
		return;
	m_iStartCoins = Amount(row, "Start_Coin");
	m_iStartPremium = Amount(row, "Start_Premium");
	m_iMaxEnergy = Amount(row, "Max_Energy");
	m_iBankSmallCap = Amount(row, "Small_Bank_Deposit");
	m_iBankMedCap = Amount(row, "Med_Bank_Deposit");
	m_iBankLargeCap = Amount(row, "Large_Bank_Deposit");
	m_iRoomRental1 = Amount(row, "Rental_Value_Level_1");
	m_iRoomRental2 = Amount(row, "Rental_Value_Level_2");
	m_iRoomRental3 = Amount(row, "Rental_Value_Level_3");
	// Without a pause the dirt would bury the house.
	if (const double fPause = Xml::Number(row, "Dust_Spawn_Time"); fPause > 0)
		m_fDustSpawnTime = fPause;
}
