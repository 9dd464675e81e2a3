/*
 * Holds what a shop shows and charges for one item. Everything is set by the constructor and only
 * read afterwards.
 */
#pragma once

#include <string>

// Something that a shop sells for coins, for jewels or for either.
class PurchasableSettings
{
public:
	// The strings are taken by value and moved on, so a temporary is not copied.
	PurchasableSettings(std::string sCategory, std::string sName, std::string sThumbPath, int iCost,
						int iPremiumCost, int iLevelUnlocked = 1)
		: m_sCategory(std::move(sCategory)),
		  m_sName(std::move(sName)),
		  m_sThumbPath(std::move(sThumbPath)),
		  m_iCost(iCost),
		  m_iPremiumCost(iPremiumCost),
		  m_iLevelUnlocked(iLevelUnlocked)
	{}

	const std::string& category() const { return m_sCategory; }
	const std::string& name() const { return m_sName; }
	const std::string& thumbPath() const { return m_sThumbPath; }
	int cost() const { return m_iCost; }			   // in coins
	int premiumCost() const { return m_iPremiumCost; } // in jewels
	int levelUnlocked() const { return m_iLevelUnlocked; }
	// Only prices above zero count: 100 coins and 0 jewels is not dual priced.
	bool dualPriced() const { return m_iCost > 0 && m_iPremiumCost > 0; }

private:
	std::string m_sCategory, m_sName, m_sThumbPath;
	int m_iCost, m_iPremiumCost, m_iLevelUnlocked;
};
