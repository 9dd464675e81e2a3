#pragma once

class Xml;

// The figures that stand alone, from the one row of "Defaults". Without that table they are these.
class GameDefaults
{
public:
	void LoadDefaults(const Xml& table);

	int32_t m_iStartCoins = 1500;
	int32_t m_iStartPremium = 5; // times the jewel multiplier
	int32_t m_iMaxEnergy = 30;
	// The coins that a piggy bank of each size holds.
	int32_t m_iBankSmallCap = 500, m_iBankMedCap = 2500, m_iBankLargeCap = 10000;
	// A family room's rent, and the percent that its first and its second upgrade add.
	int32_t m_iRoomRental1 = 1000, m_iRoomRental2 = 25, m_iRoomRental3 = 50;
	double m_fDustSpawnTime = 150; // seconds
};
