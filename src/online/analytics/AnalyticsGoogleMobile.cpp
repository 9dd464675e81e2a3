/*
 * Passes screen views and events on to the tracker; without one that has started, reports are
 * dropped.
 */
#include "online/analytics/AnalyticsGoogleMobile.h"

#include "game/QMR.h"
#include "online/ad/PartnerSettings.h"

AnalyticsGoogleMobile::AnalyticsGoogleMobile(Ref<Tracker> tracker)
{
	if (!tracker)
		return;
	const std::string& sID = PartnerSettings::Instance()->m_sTrackingID;
	// The tracker is kept only if it agrees to start, so a null check is enough before sending.
	if (!sID.empty() &&
		tracker->Start({.sTrackingID = sID, .sAppVersion = std::string(QMR::kAppVersionNumber) + "_and"}))
		m_pTracker = std::move(tracker);
}

void AnalyticsGoogleMobile::TrackScreen(const std::string& sName)
{
	if (m_pTracker)
		m_pTracker->SendScreenView(sName);
}

void AnalyticsGoogleMobile::Send(const std::string& sCategory, const std::string& sLabel)
{
	if (m_pTracker)
		m_pTracker->SendEvent(sCategory, sLabel);
}
