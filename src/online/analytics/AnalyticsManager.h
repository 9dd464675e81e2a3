#pragma once

// Tells those who look after the game how it is played.
// Not built yet: nothing is reported.
class AnalyticsManager : public Single<AnalyticsManager>
{
public:
	void Initialise() {}
	void SetupGDPR() {}
	void SetUserID(const std::string& sName) {}
	void TrackScreen(const std::string& sName) {}
	void TrackEvent(const std::string& sName) {}
	void TrackSocial(const std::string& sName) {}
	void BeginTrackingTime(const std::string& sName) {}
	void EndTrackingTime(const std::string& sName) {}
	std::string GetRefferalID() const { return ""; }
};
