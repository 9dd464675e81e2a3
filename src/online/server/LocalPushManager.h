#pragma once

// Reminds the player of the house while the game is closed.
// Not built yet: it keeps the list of what is due, but the device shows nothing.
class LocalPushManager : public Single<LocalPushManager>
{
public:
	static constexpr int NOTIFICATION_NEW_ROOM_READY = 100, NOTIFICATION_STOCK_EMPTY_3_DAYS = 20;
	static constexpr int NOTIFICATION_MINING_READY = 10;

	void Init() {}
	void ScheduleChurnMessage(bool bForce) {}
	void ScheduleNotification(int iID, int iDelaySeconds, const std::string& sTitle, const std::string& sBody)
	{
		m_aDelays[iID] = iDelaySeconds;
	}
	void cancelNotification(int iID) { m_aDelays.erase(iID); }
	bool IsScheduled(int iID) const { return m_aDelays.contains(iID); }

private:
	std::map<int, int> m_aDelays;
};
