#pragma once

#include <set>

#include "platform/base/Value.h"

// Reminds the player of the house while the game is closed.
// The device hears of nothing while GameConfig::LOCAL_PUSH_ENABLED is off.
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
	// Plus its number, for a producer that has none of these.
	static constexpr int NOTIFICATION_PRODUCER_READY = 50;
	static constexpr int NOTIFICATION_MINING_READY = 10;
	static constexpr int NOTIFICATION_NO_RETURN = 3, NOTIFICATION_NO_RETURN_2 = 4,
						 NOTIFICATION_NO_RETURN_3 = 5;
	static constexpr int MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;

	void Init();
	// Puts off the come-back notifications, so that they fire only after an absence.
	void ScheduleChurnMessage(bool bResumed);
	// It takes the place of one with its id. What would fall into the night waits for the morning.
	void ScheduleNotification(int iID, int iDelaySeconds, const std::string& sTitle, const std::string& sBody,
							  const Value& payload = {});
	void cancelNotification(int iID);
	// Whether the game has asked for it, be the device allowed to show it or not.
	bool IsScheduled(int iID) const { return m_aAskedFor.contains(iID); }
	// In seconds since the Unix epoch.
	static double futureTimeSeconds(double fSeconds);

private:
	void Opened(const std::string& sPayload);

	std::set<int> m_aAskedFor;
};
