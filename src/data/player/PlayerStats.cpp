/*
 * Joins the parts of the player into one object, resets them together and passes the running time
 * on to them. ResetData clears the parts, lets SetupStats put in the start values and then drops
 * the snapshot that PlayerRecord compares with. Signing in clears what belongs to an account only
 * when the account differs from the last one.
 */
#include "data/player/PlayerStats.h"

#include "data/player/PlayerSignals.h"
#include "data/player/UnlockManager.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"

// PlayerEnergy and PlayerRecord only store the reference at this point; ResetData runs in the
// body, when the bases and members have been built.
PlayerStats::PlayerStats() : PlayerEnergy(*this), PlayerBank(*this), PlayerRecord(*this) { ResetData(); }

void PlayerStats::ResetData()
{
	m_iLevel = m_iXP = 0;
	m_iTutorialState = 0;
	m_iHouseLevel = 0;
	m_lastDailyRewardDay = m_lastDirtGenerationDay = m_consecutiveDaysPlayed = 0;
	// Before SetTimeStamp has run the offsets are zero, and this is the device's own time.
	m_firstLoginTime = Date(GetEstimatedServerTime() * Date::kfSecond);
	m_lastRadioTime = m_GiftCountdownDate = NullDate();
	m_bOvenUnlocked = m_bDogUnlocked = false;
	m_iMiceRemaining = 0;
	m_uiCleanerTimeStamp = 0;
	m_iCleanerState = -1;
	m_bSaveCleaner = false;
	m_asHorseNames = {};
	// Assigned in place, so the timer pointers in PlayerCoolDowns stay valid; only the key is
	// carried over.
	for (CoolDown& coolDown : m_aCoolDowns)
		coolDown = {coolDown.m_sKey};
	ResetJewels();
	ResetEnergy();
	ResetBank();
	ResetVisits();
	SetupStats();
	// A save must never take these start values for what the player has now.
	ForgetRecord();
}

void PlayerStats::SignedInAs(const std::string& sAccount)
{
	// What these were paid for, or given for, was not saved either, and is gone with the house on the screen.
	ForgetJewelRecords();
	PlayerSignals::SignedIn();
	const std::string sLast = std::exchange(m_sAccount, sAccount);
	// From no account to A, or from A to A, inventory and unlocks stay; from A to B they are
	// cleared.
	if (sLast.empty() || sLast == sAccount)
		return;
	Inventory::Instance()->Clear();
	UnlockManager::Instance()->Clear();
	PlayerSignals::AccountChanged();
}

void PlayerStats::SetupStats(bool bFull)
{
	NewGame();
	if (bFull) {
		// The full setup leaves level and experience alone and refreshes no meter; the other one
		// leaves the jewels alone.
		m_iPremiumCurrency = 0;
		return;
	}
	m_iLevel = m_iXP = 0;
	RefreshEnergyMeter();
	RefreshLevelMeter();
	RefreshCoinCounter();
}

void PlayerStats::NewGame()
{
	const GameDefaults& defaults = *GameStats::Instance();
	m_iCoins = defaults.m_iStartCoins;
	// This is the start value from the tables, not the cap that PlayerEnergy keeps under the same
	// name.
	m_iEnergy = defaults.m_iMaxEnergy;
}

void PlayerStats::Setup() { PlayerSignals::HouseLoaded(); }

void PlayerStats::Update(double fSeconds)
{
	UpdateBankTimer(fSeconds);
	UpdateCountdowns(fSeconds);
}

void PlayerStats::UpdateCountdowns(double fSeconds)
{
	for (CoolDown& coolDown : m_aCoolDowns)
		coolDown.Update(fSeconds);
	UpdateEnergyTimer(fSeconds);
}

void PlayerStats::HireCleaner(int32_t iKind)
{
	m_uiCleanerTimeStamp = GetEstimatedServerTime();
	m_iCleanerState = iKind;
	// Without this flag TakeTimes would leave both values out of the next save.
	m_bSaveCleaner = true;
}

std::string PlayerStats::GetHorseName(int iSlot) const
{
	return iSlot >= 0 && iSlot < kiNumHorses ? m_asHorseNames[iSlot] : "";
}

void PlayerStats::SetHorseName(const std::string& sName, int iSlot)
{
	if (iSlot < 0 || iSlot >= kiNumHorses)
		return;
	m_asHorseNames[iSlot] = sName;
	PlayerSignals::SaveWanted();
}
