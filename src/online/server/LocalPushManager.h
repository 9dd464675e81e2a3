#pragma once

// Reminds the player of the house while the game is closed.
// Not built yet: it keeps the list of what is due, but the device shows nothing.
class LocalPushManager : public Single<LocalPushManager>
{
public:
	static constexpr int NOTIFICATION_NEW_ROOM_READY = 100, NOTIFICATION_STOCK_EMPTY_3_DAYS = 20;
	static constexpr int NOTIFICATION_OVEN_READY = 6, NOTIFICATION_HUT_READY = 7,
						 NOTIFICATION_PRESS_READY = 8, NOTIFICATION_TREE_READY = 9,
						 NOTIFICATION_SEWING_READY = 12, NOTIFICATION_YARN_READY = 13,
						 NOTIFICATION_ANIMAL_1_READY = 14, NOTIFICATION_ANIMAL_2_READY = 15,
						 NOTIFICATION_ANIMAL_3_READY = 16, NOTIFICATION_ANIMAL_4_READY = 17,
						 NOTIFICATION_HIVE_READY = 18;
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
