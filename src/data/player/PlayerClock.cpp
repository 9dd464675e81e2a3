/*
 * Keeps an estimate of the service's time, starting from the stamp that SetTimeStamp takes at
 * sign-in. The offset to the device's clock carries the estimate on, while the offset to the
 * running clock gives TrustedNow, against which the device's clock and gift times are checked. The
 * stamp stands still until UpdateTimeStamp moves it, and GetSecondsAway counts only up to the
 * stamp, not up to now.
 */
#include "data/player/PlayerClock.h"

#include "data/player/PlayerSignals.h"
#include "platform/base/Clock.h"
#include "platform/base/Number.h"

// A clock that is set beyond what a saved time can hold must not turn it into the past.
static int32_t WholeSeconds(double fSeconds) { return ClampToInt32(std::llround(std::trunc(fSeconds))); }

void PlayerClock::SetTimeStamp(double fSeconds)
{
	m_uiServerTimeStamp = fSeconds * Date::kfSecond;
	m_uiServerTimeOffset = Clock::Now() - m_uiServerTimeStamp;
	m_fRunningTimeOffset = Clock::Running() - m_uiServerTimeStamp;
}

void PlayerClock::UpdateTimeStamp() { m_uiServerTimeStamp = Clock::Now() - m_uiServerTimeOffset; }

int32_t PlayerClock::GetTimeStampAsSeconds() const
{
	return WholeSeconds(m_uiServerTimeStamp / Date::kfSecond);
}

int32_t PlayerClock::GetServerTimeDifference() const
{
	// With a stamp of 1000 s taken while the device showed 1600 s, the offset is 600 s; when the
	// device shows 1650 s this gives 1650 - 1000 - 600 = 50.
	return WholeSeconds(std::trunc(Clock::Now() / Date::kfSecond) - GetTimeStampAsSeconds() -
						m_uiServerTimeOffset / Date::kfSecond);
}

int32_t PlayerClock::GetEstimatedServerTime() const
{
	return ClampToInt32(int64_t(GetTimeStampAsSeconds()) + GetServerTimeDifference());
}

double PlayerClock::GetSecondsAway(double fSavedTime) const
{
	return std::max(GetTimeStampAsSeconds() - fSavedTime, 0.0);
}

double PlayerClock::TrustedNow() const { return Clock::Running() - m_fRunningTimeOffset; }

bool PlayerClock::DetectTimeCheat() const
{
	if (std::abs(Clock::Now() - TrustedNow()) <= Date::kfDay)
		return false;
	PlayerSignals::ClockFoundWrong();
	return true;
}

bool PlayerClock::TimestampValid(double fTime) const
{
	if (std::abs(fTime - TrustedNow()) <= 7 * Date::kfDay)
		return true;
	PlayerSignals::GiftTimeRefused(fTime);
	return false;
}

// The day is the service's, the hour the one that the player's own clock shows.
int32_t PlayerClock::GetDayOfPlay() const
{
	const Date server(GetEstimatedServerTime() * Date::kfSecond);
	int iHoursAhead = server.hours() - Date().hours();
	// Takes the shorter way round midnight: 23 at the service and 1 on the device differ by 22,
	// which becomes -2, so two hours are added below.
	if (std::abs(iHoursAhead) > 12)
		iHoursAhead += iHoursAhead > 0 ? -24 : 24;
	const Date corrected(server.time() - iHoursAhead * Date::kfHour);
	return corrected.lastAt(DAILY_RESET_HOUR).daysSince(m_firstLoginTime.lastAt(DAILY_RESET_HOUR));
}
