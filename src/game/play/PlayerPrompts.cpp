/*
 * Decides when the terms, the request for a rating and the naming of the house are due, from
 * stored counters, the player's level and the switches. Init() has to come first, since it loads
 * the counters that ShowRateApp() compares. ShowRateApp() then raises a flag that
 * ShouldShowRateApp() reads and can clear.
 */
#include "game/play/PlayerPrompts.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameSwitches.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "goals/tutorial/Tutorial.h"
#include "online/analytics/AnalyticsManager.h"
#include "platform/base/Date.h"
#include "screens/ghost/Ghost.h"

// Nobody is asked for a rating before they know the game. The level is counted from 0.
static constexpr int32_t kiRateLevel = 5, kiRateLaunches = 3, kiRateDays = 3;

static LocalStorage* Storage() { return LocalStorage::Instance(); }

bool PlayerPrompts::ShouldShowTerms()
{
	// The number of these items is the version accepted. With 2 accepted and 3 on the server, 2 <
	// 3 shows the terms.
	int32_t iAccepted = Inventory::Instance()->GetNumItem(InventoryItem::kiTermsAccepted);
	GameSwitches::ACCEPTED_TERMS_VERSION = iAccepted > 0 ? iAccepted : -1;
	// A service without terms has version 0, whose acceptance could not be stored.
	return std::max(iAccepted, 0) < GameSwitches::SERVER_TERMS_VERSION;
}

void PlayerPrompts::Init()
{
	m_bRateDisabled = Storage()->GetBoolean("RateAppDisabled");
	if (m_bRateDisabled)
		return;
	Storage()->SetBoolean("RateAppDisabled", false);
	m_iTimesPlayed = Storage()->GetInt("TimesLaunched") + 1;
	Storage()->NoteInt("TimesLaunched", m_iTimesPlayed);
	// Only the first launch gets here, and it sets the first request for day 3.
	if (!Storage()->HasItem("FirstDayPlayed")) {
		Storage()->SetInt("NextShowRateDay", kiRateDays);
		Storage()->SetNumber("FirstDayPlayed", Date().time());
	}
	// Both times go back to midnight first, so calendar days count: from 23:00 to 01:00 the next
	// morning is 1 day.
	m_iDaysPlayed = Date().lastAt(0).daysSince(Date(Storage()->GetNumber("FirstDayPlayed")).lastAt(0));
	m_iNextRateDay = Storage()->GetInt("NextShowRateDay");
}

bool PlayerPrompts::ShowRateApp()
{
	if (Tutorial::Instance()->Running() || m_bRateDisabled ||
		PlayerStats::Instance()->GetLevel() < kiRateLevel || m_iTimesPlayed < kiRateLaunches ||
		m_iDaysPlayed < m_iNextRateDay)
		return false;
	// Once for each entry into play.
	m_bShowRateApp = m_bRateDisabled = true;
	// Only the member is set, not the stored switch, so the next Init() can make a request
	// possible again.
	return true;
}

bool PlayerPrompts::ShouldShowRateApp(bool bClear)
{
	if (GameSwitches::TEST_RATE_APP)
		return true;
	if (bClear)
		m_bShowRateApp = false;
	return m_bShowRateApp;
}

void PlayerPrompts::PostPoneRateApp()
{
	AnalyticsManager::Instance()->TrackEvent("Postpone Rate");
	// Counts from today, not from the day that was due: postponed on day 5, it comes back on day
	// 8.
	m_iNextRateDay = m_iDaysPlayed + kiRateDays;
	Storage()->SetInt("NextShowRateDay", m_iNextRateDay);
}

void PlayerPrompts::DisabledRateApp(bool bTrack)
{
	m_bRateDisabled = true;
	if (bTrack)
		AnalyticsManager::Instance()->TrackEvent("Disable Rate");
	Storage()->SetBoolean("RateAppDisabled", true);
	Storage()->SetInt("RateAppDisabled_Version", QMR::kBuildVersionNumber);
}

bool PlayerPrompts::ShouldShowRenameHouse(bool bClear)
{
	if (!m_bShowRenameHouse || DebugSettings::IGNORE_FORCE_RENAME)
		return false;
	// Whichever of these holds, the flag is dropped and stays so until ShowRenameHouse() raises it
	// again. The debug setting above only hides it.
	if (bClear || PlayerStats::Instance()->GetLevel() < 1 || Tutorial::Instance()->Running() ||
		Ghost::Instance()->MessageShown(Ghost::kiMessageRenameHouse) || GameSwitches::HOUSE_NAME_VALIDATED)
		m_bShowRenameHouse = false;
	return m_bShowRenameHouse;
}
