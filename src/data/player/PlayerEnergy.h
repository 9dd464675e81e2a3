#pragma once

class PlayerStats;

// The player's energy: chores use it, and it comes back by itself, up to a cap that grows with the family.
class PlayerEnergy
{
public:
	// Seconds for one point.
	static constexpr int ENERGY_RECHARGE_TIME = 180;

	void UseEnergy(int32_t iEnergy);
	// What would pass the cap is refused as a whole, unless forced.
	void AddEnergy(int32_t iEnergy, bool bForce = false);
	// When it doesn't reach, the ghost says so and offers the way to the shop. The tutorial never lacks any.
	bool EnoughEnergy(int32_t iEnergy);
	void RefillEnergy();
	int32_t GetRefillEnergy() const { return m_iMaxEnergy - m_iEnergy; }
	void RefreshEnergyMeter() const;

	// Of the player's own family, before time passes.
	void FollowFamilySize(int32_t iPeople);
	void UpdateEnergyTimer(double fSeconds);
	// Notes for the next save when the point that is recharging now was begun.
	void SaveEnergyTime();
	// After an absence: first the timer goes back to that moment, then the time since passes.
	bool RestoreEnergyTimer();
	void ProgressEnergy();

	int32_t m_iEnergy = 0, m_iMaxEnergy = 0;
	double m_fEnergyTimer = ENERGY_RECHARGE_TIME; // until the next point

protected:
	explicit PlayerEnergy(PlayerStats& player) : m_Player(player) {}
	void ResetEnergy();

private:
	friend class PlayerRecord;

	PlayerStats& m_Player;
	int32_t m_uiEnergyTimeStamp = 0;
	bool m_bSaveEnergyTime = false;
};
