#pragma once

// Something that the player hires or keeps: a cleaner, a collector, a mining robot, a car, a horse.
class ServiceStats
{
public:
	ServiceStats(std::string sName, std::string sDescription, int32_t iDuration, std::string sThumbPath,
				 int32_t iUnlockLevel, int32_t iCost, int32_t iCostPremium, int32_t iBonusXP = 0)
		: m_sName(std::move(sName)),
		  m_sDescription(std::move(sDescription)),
		  m_iDurationMins(iDuration),
		  m_sThumbPath(std::move(sThumbPath)),
		  m_iUnlockLevel(iUnlockLevel),
		  m_iCost(iCost),
		  m_iCostPremium(iCostPremium),
		  m_iBonusXP(iBonusXP)
	{}

	const std::string& name() const { return m_sName; }
	const std::string& description() const { return m_sDescription; }
	// Minutes; for a car the seconds to refuel. For ever is 2 with cleaners and collectors, 0 with the
	// others.
	int32_t duration() const { return m_iDurationMins; }
	const std::string& thumbPath() const { return m_sThumbPath; }
	int32_t unlockLevel() const { return m_iUnlockLevel; }
	int32_t cost() const { return m_iCost; }
	int32_t costPremium() const { return m_iCostPremium; }
	int32_t xpBonus() const { return m_iBonusXP; }

private:
	std::string m_sName, m_sDescription;
	int32_t m_iDurationMins;
	std::string m_sThumbPath;
	int32_t m_iUnlockLevel, m_iCost, m_iCostPremium, m_iBonusXP;
};
