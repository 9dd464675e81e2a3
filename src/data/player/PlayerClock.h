#pragma once

#include "platform/base/Date.h"

// The game's time: the service's clock, taken at sign-in and carried on by the device's. Every time that is
// saved is such an estimated server time, in whole seconds.
class PlayerClock
{
public:
	// A day of play begins at this hour of the player's own time.
	static constexpr int DAILY_RESET_HOUR = 6;

	// The service's time at sign-in.
	void SetTimeStamp(double fSeconds);
	// Takes the stamp anew, as a house is loaded.
	void UpdateTimeStamp();
	// In milliseconds.
	double GetTimeStamp() const { return m_uiServerTimeStamp; }
	int32_t GetTimeStampAsSeconds() const;
	// The seconds since the stamp was taken.
	int32_t GetServerTimeDifference() const;
	int32_t GetEstimatedServerTime() const;
	// From a saved time to the stamp; none when the saved time lies ahead.
	double GetSecondsAway(double fSavedTime) const;

	// True, and logged, when the device's clock is more than a day away from the service's.
	bool DetectTimeCheat() const;
	// False, and logged, for a time in milliseconds that is more than a week from now.
	bool TimestampValid(double fTime) const;

	// 0 on the day of the first sign-in.
	int32_t GetDayOfPlay() const;
	Date m_firstLoginTime;

private:
	double TrustedNow() const;

	double m_uiServerTimeStamp = 0;
	double m_uiServerTimeOffset = 0; // the device's clock less the service's
	double m_fRunningTimeOffset = 0; // the same for the clock that nobody can set
};
