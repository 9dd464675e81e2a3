#pragma once

// One row of a table of goods: a crop, an ingredient, a meal, a length of cloth, a supply for the household.
class ConsumableSettings
{
public:
	// Supplies cost a percentage of the house's value, and at least a coin. For seeds, trees and ingredients
	// ask with false: their cost is in coins.
	double GetCost(bool bShareOfHouseValue = true) const;
	void SetCost(double fCost) { m_fCost = fCost; }
	// A meal is worth a quarter of the house's value for each day that it feeds the family.
	int32_t GetWorthAsMeal() const;

	std::string m_NameString, m_DescString;
	std::string m_DescStringLong;  // empty for none, as are the next three
	std::string m_sCompletionText; // when a producer has made it
	std::string m_Animal;		   // that yields it
	std::string m_QuestUnlocked;   // the quest that must be done first

	int32_t m_iType = 0; // its row
	int32_t m_iInventoryIndex = 0;
	int32_t m_iLevelUnlocked = 0; // from 0, like the player's level
	int32_t m_iUpgradeLevel = 0;  // that the working object needs

	int32_t m_iCostPremium = 0, m_iSkipFee = 0, m_iSellValue = 0, m_iXPBonus = 0;
	int32_t m_iEnergyToStock = 1;
	// Seconds for an appliance; a producer's table gives minutes for hours, so there it is 60 times too much.
	double m_fTimeToStock = 0;
	double m_fGrowTime = 0; // minutes
	double m_fEnergy = 0;	// the minutes that it lasts once served; 0 is for ever
	double m_fStrength = 0;
	int32_t m_iSize = 0;
	bool m_bCanServe = false;
	int32_t m_HorseTaste = 0; // 0: no horse eats it

	std::string m_ImagePath, m_ImageString;
	int32_t m_ImageWidth = 0, m_ImageHeight = 0;

private:
	double m_fCost = 0;
};
