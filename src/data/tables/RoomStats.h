#pragma once

// What it takes to build one family room and to upgrade it twice: seconds, coins, and the jewels that skip
// the wait.
struct RoomStats
{
	double m_fConstructionTime = 0;
	int32_t m_iConstructionPrice = 0, m_iSkipFee = 0;
	double m_fUpgrade1Time = 0;
	int32_t m_iUpgrade1Price = 0, m_iUpgrade1SkipFee = 0;
	double m_fUpgrade2Time = 0;
	int32_t m_iUpgrade2Price = 0, m_iUpgrade2SkipFee = 0;
};
