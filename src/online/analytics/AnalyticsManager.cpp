/*
 * Hands reports to one provider and times named activities. A plain AnalyticsProvider is there
 * from the start and stays on a desktop, so calls need no null check.
 */
#include "online/analytics/AnalyticsManager.h"

#include "data/config/GameConfig.h"
#include "online/analytics/AnalyticsGoogleMobile.h"
#include "platform/base/Clock.h"

void AnalyticsManager::Initialise(Ref<Tracker> tracker)
{
	// Marked as done even on a desktop, so a later call changes nothing.
	if (!std::exchange(m_bInitialised, true) && !GameConfig::IS_DESKTOP)
		m_pProvider = New<AnalyticsGoogleMobile>(std::move(tracker));
}

void AnalyticsManager::SetUserID(const std::string& sID)
{
	if (std::exchange(m_sUserID, sID) != sID)
		m_pProvider->SetUserID(sID);
}

void AnalyticsManager::BeginTrackingTime(const std::string& sName)
{
	m_aTimers.push_back({sName, Clock::Running()});
	m_pProvider->BeginTrackingTime(sName);
}

void AnalyticsManager::EndTrackingTime(const std::string& sName)
{
	auto timer = std::ranges::find(m_aTimers, sName, &AnalyticsTimerEvent::sName);
	if (timer == m_aTimers.end())
		return;
	// Reported before the erase, which makes the iterator invalid.
	m_pProvider->EndTrackingTime(sName, Clock::Running() - timer->fStarted);
	m_aTimers.erase(timer);
}
