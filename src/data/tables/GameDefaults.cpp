#include "data/tables/GameDefaults.h"

#include "platform/files/Xml.h"

void GameDefaults::LoadDefaults(const Xml& table)
{
	const pugi::xml_node row = table.root().child("Row");
	if (!row)
		return;
	m_iStartCoins = Xml::Int(row, "Start_Coin");
	m_iStartPremium = Xml::Int(row, "Start_Premium");
	m_iMaxEnergy = Xml::Int(row, "Max_Energy");
	m_iBankSmallCap = Xml::Int(row, "Small_Bank_Deposit");
	m_iBankMedCap = Xml::Int(row, "Med_Bank_Deposit");
	m_iBankLargeCap = Xml::Int(row, "Large_Bank_Deposit");
	m_iRoomRental1 = Xml::Int(row, "Rental_Value_Level_1");
	m_iRoomRental2 = Xml::Int(row, "Rental_Value_Level_2");
	m_iRoomRental3 = Xml::Int(row, "Rental_Value_Level_3");
	// Without a pause the dirt would bury the house.
	if (const double fPause = Xml::Number(row, "Dust_Spawn_Time"); fPause > 0)
		m_fDustSpawnTime = fPause;
}
