/*
 * Counts a timer down to the next point of energy, both while the game runs and for an absence,
 * and signals the meter. SaveEnergyTime turns the timer into the moment at which the current point
 * began. After an absence RestoreEnergyTimer has to set a full timer before ProgressEnergy runs,
 * as the time away is counted from that same moment.
 */
#include "data/player/PlayerEnergy.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerSignals.h"
#include "data/player/PlayerStats.h"
#include "platform/base/Number.h"

namespace {
// The cap of a household of two, and what each further person adds.
constexpr int32_t kiBaseCap = 30, kiBasePeople = 2, kiCapPerPerson = 5;
// A longer span counts as one day, worth 480 points, which also bounds the loop in
// UpdateEnergyTimer.
constexpr double kfRechargeSpanMax = 24 * 3600;
} // namespace

void PlayerEnergy::ResetEnergy()
{
	m_iMaxEnergy = kiBaseCap;
	m_fEnergyTimer = ENERGY_RECHARGE_TIME;
	m_uiEnergyTimeStamp = 0;
	m_bSaveEnergyTime = false;
}

void PlayerEnergy::UseEnergy(int32_t iEnergy)
{
	m_iEnergy = ClampToInt32(int64_t(m_iEnergy) - iEnergy);
	RefreshEnergyMeter();
}

void PlayerEnergy::AddEnergy(int32_t iEnergy, bool bForce)
{
	const int32_t iSum = ClampToInt32(int64_t(m_iEnergy) + iEnergy);
	if (iSum > m_iMaxEnergy && !bForce)
		return;
	m_iEnergy = iSum;
	RefreshEnergyMeter();
}

bool PlayerEnergy::EnoughEnergy(int32_t iEnergy)
{
	if ((m_iEnergy >= iEnergy && !DebugSettings::Instance()->m_bTestNoEnergy) ||
		PlayerQuestions::IsTutorialRunning())
		return true;
	PlayerSignals::EnergyMissing();
	return false;
}

void PlayerEnergy::RefillEnergy()
{
	m_iEnergy = m_iMaxEnergy;
	RefreshEnergyMeter();
	SaveEnergyTime();
	PlayerSignals::SaveWanted();
}

void PlayerEnergy::RefreshEnergyMeter() const { PlayerSignals::EnergyChanged(m_iEnergy, m_iMaxEnergy); }

void PlayerEnergy::UpdateEnergyTimer(double fSeconds)
{
	m_fEnergyTimer -= std::min(fSeconds, kfRechargeSpanMax);
	if (m_fEnergyTimer >= 0)
		return;
	// With 180 s on the timer a span of 400 s leaves -220: two rounds give two points and leave
	// 140 s. At the cap the rounds still run, to bring the timer back into its range, but add
	// nothing.
	for (; m_fEnergyTimer < 0; m_fEnergyTimer += ENERGY_RECHARGE_TIME)
		if (m_iEnergy < m_iMaxEnergy)
			++m_iEnergy;
	SaveEnergyTime();
	RefreshEnergyMeter();
	PlayerSignals::SaveWanted();
}

void PlayerEnergy::FollowFamilySize(int32_t iPeople)
{
	// Four people give 30 + 5 * 2 = 40; one or none still gives 30.
	const int32_t iCap = kiBaseCap + kiCapPerPerson * std::max(iPeople - kiBasePeople, 0);
	if (std::exchange(m_iMaxEnergy, iCap) != iCap)
		RefreshEnergyMeter();
}

void PlayerEnergy::SaveEnergyTime()
{
	// With 140 s left, 40 s of the point have passed, so the stamp lies 40 s before now.
	m_uiEnergyTimeStamp =
		ToInt32(m_Player.GetEstimatedServerTime() - (ENERGY_RECHARGE_TIME - m_fEnergyTimer));
	m_bSaveEnergyTime = true;
}

bool PlayerEnergy::RestoreEnergyTimer()
{
	if (m_uiEnergyTimeStamp == 0)
		return false;
	m_fEnergyTimer = ENERGY_RECHARGE_TIME;
	return true;
}

void PlayerEnergy::ProgressEnergy()
{
	// A time that lies ahead would let no absence count until it has come.
	if (m_uiEnergyTimeStamp > m_Player.GetTimeStampAsSeconds())
		SaveEnergyTime();
	if (m_uiEnergyTimeStamp == 0)
		RefillEnergy();
	else
		UpdateEnergyTimer(m_Player.GetSecondsAway(m_uiEnergyTimeStamp));
}
