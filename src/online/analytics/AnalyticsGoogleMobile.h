#pragma once

#include "online/analytics/AnalyticsProvider.h"
#include "platform/partners/Tracker.h"

// The reports of phones and tablets. They are dropped unless there is both a tracker and a tracking id.
class AnalyticsGoogleMobile : public AnalyticsProvider
{
public:
	explicit AnalyticsGoogleMobile(Ref<Tracker> tracker);

	void TrackScreen(const std::string& sName) override;
	void TrackEvent(const std::string& sName) override { Send("Events", sName); }
	void TrackSocial(const std::string& sAction) override { Send("Facebook", sAction); }

private:
	void Send(const std::string& sCategory, const std::string& sLabel);

	Ref<Tracker> m_pTracker;
};
