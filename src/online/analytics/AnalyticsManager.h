#pragma once

#include "online/analytics/AnalyticsProvider.h"
#include "platform/partners/Tracker.h"

// Tells those who look after the game how it is played. It never changes the game.
class AnalyticsManager : public Single<AnalyticsManager>
{
public:
	// Chooses the provider, once; what is reported before is dropped. The tracker is the host's, if it has
	// one.
	void Initialise(Ref<Tracker> tracker = nullptr);
	void SetupGDPR() { m_pProvider->SetupGDPR(); }
	void SetUserID(const std::string& sID);
	void TrackScreen(const std::string& sName) { m_pProvider->TrackScreen(sName); }
	void TrackEvent(const std::string& sName) { m_pProvider->TrackEvent(sName); }
	void TrackSocial(const std::string& sAction) { m_pProvider->TrackSocial(sAction); }
	void BeginTrackingTime(const std::string& sName);
	// Ends the oldest timer of that name.
	void EndTrackingTime(const std::string& sName);
	std::string GetRefferalID() const { return ""; }

private:
	struct AnalyticsTimerEvent
	{
		std::string sName;
		double fStarted;
	};

	Ref<AnalyticsProvider> m_pProvider = New<AnalyticsProvider>();
	std::vector<AnalyticsTimerEvent> m_aTimers;
	std::string m_sUserID;
	bool m_bInitialised = false;
};
