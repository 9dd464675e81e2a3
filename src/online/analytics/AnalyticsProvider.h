#pragma once

// Where the game's reports go. This one drops them, as the desktop does.
class AnalyticsProvider : public Object
{
public:
	virtual void TrackScreen(const std::string& sName) {}
	virtual void TrackEvent(const std::string& sName) {}
	virtual void TrackSocial(const std::string& sAction) {}
	virtual void SetUserID(const std::string& sID) {}
	virtual void BeginTrackingTime(const std::string& sName) {}
	virtual void EndTrackingTime(const std::string& sName, double fMilliseconds) {}
	virtual void SetupGDPR() {}
};
