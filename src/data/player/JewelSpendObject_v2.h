#pragma once

#include "platform/base/ValueFwd.h"

// One change of the player's jewels, as a save tells it. By its id the service counts it once, however often
// the save is sent.
class JewelSpendObject_v2
{
public:
	// Below 0 for jewels spent.
	JewelSpendObject_v2(int32_t iAmount, int32_t iInitialBalance, std::string sDescription);
	int32_t GetAmount() const { return m_iAmount; }
	Value GetAsServerObject() const;

private:
	int32_t m_iAmount, m_iInitialBalance;
	std::string m_sDescription;
	int32_t m_iUniqueID;
};
