/*
 * Checks Date and PlayerClock in a fixed time zone with a device clock that the tests move by
 * hand. SignIn sets the device clock and hands over the service's time, and from then on the
 * clock's estimate and its day of play are compared with known values.
 */
#include <gtest/gtest.h>

#include "data/player/PlayerClock.h"
#include "platform/base/Clock.h"

namespace {
// On the continent the clocks go forward on 29 March 2026 and back on 25 October.
class GameTime : public testing::Test
{
protected:
	GameTime()
	{
		// In this notation CET-1 lies one hour east of Greenwich, and M3.5.0 is the last Sunday of
		// March. The C library takes the change up with tzset.
		setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
		tzset();
	}
	~GameTime() override
	{
		unsetenv("TZ");
		tzset();
		Clock::Thaw();
	}
	void SignIn(Date server, double fDeviceAhead = 0)
	{
		// Clock and Date count milliseconds, the service's stamp seconds.
		Clock::Freeze(server.time() + fDeviceAhead);
		m_Clock.SetTimeStamp(server.time() / 1000);
	}
	static Date On(int iDay, int iMonth, int iHour, int iMinute = 0)
	{
		// Date counts months from zero, so On(1, 3, 8) is 1 March at eight.
		return {2026, iMonth - 1, iDay, iHour, iMinute};
	}

	PlayerClock m_Clock;
};

TEST_F(GameTime, ADateReadsAsThePlayersCalendarShowsIt)
{
	const Date summer(1782859530000.0); // 30 June 2026, 22:45:30 in Greenwich
	// Two hours ahead of Greenwich in summer makes it 00:45:30 on 1 July: month 6 from zero, and
	// weekday 3, a Wednesday, counted from Sunday as 0.
	EXPECT_EQ(std::tuple(summer.year(), summer.month(), summer.date(), summer.day()),
			  std::tuple(2026, 6, 1, 3));
	EXPECT_EQ(std::tuple(summer.hours(), summer.minutes(), summer.seconds()), std::tuple(0, 45, 30));
	EXPECT_EQ(Date(2026, 6, 1, 0, 45, 30), summer);
	EXPECT_EQ(Date(1234, 0, 1).year(), 1234);
	EXPECT_EQ(Date(1e300).year(), 1970);
}

TEST_F(GameTime, TheEstimateFollowsTheServiceNotTheDevice)
{
	const Date server = On(1, 3, 8);
	const int32_t iSignIn = int32_t(server.time() / 1000);
	SignIn(server, 90 * Date::kfSecond);
	Clock::Step(42500);
	// The 42.5 seconds are cut to 42, and the device's lead of 90 does not show.
	EXPECT_EQ(m_Clock.GetEstimatedServerTime(), iSignIn + 42);
	EXPECT_EQ(m_Clock.GetTimeStampAsSeconds(), iSignIn);
	m_Clock.UpdateTimeStamp();
	EXPECT_EQ(m_Clock.GetTimeStampAsSeconds(), iSignIn + 42);
	EXPECT_EQ(m_Clock.GetEstimatedServerTime(), iSignIn + 42);

	// Both years lie beyond 2038, where seconds since 1970 outgrow a signed 32-bit number; the
	// estimate must not wrap round to before the sign-in.
	for (const int iYear : {2050, 2200}) {
		Clock::SetNow(Date(iYear, 0, 1).time());
		EXPECT_GT(m_Clock.GetEstimatedServerTime(), iSignIn) << iYear;
		m_Clock.UpdateTimeStamp();
		EXPECT_GT(m_Clock.GetEstimatedServerTime(), iSignIn) << iYear;
	}
}

TEST_F(GameTime, ADayOfPlayBeginsAtSix)
{
	const struct
	{
		const char* sCase;
		Date first, signIn;
		double fHoursPlayed;
		int iDay;
	} aCases[] = {
		{"a night owl's first hours belong to the day before", On(1, 3, 2), On(2, 3, 7), 0, 2},
		{"a minute before six", On(1, 3, 10), On(2, 3, 5, 59), 0, 0},
		{"at six", On(1, 3, 10), On(2, 3, 6), 0, 1},
		{"thirteen hours after the load", On(1, 3, 8), On(5, 3, 8), 13, 4},
		{"playing through the night", On(1, 3, 8), On(5, 3, 8), 22, 5},
		{"the clocks have just gone forward", On(1, 3, 8), On(29, 3, 7), 0, 28},
		{"the day after", On(1, 3, 8), On(30, 3, 7), 0, 29},
		{"they go forward during play", On(1, 3, 8), On(28, 3, 23), 6, 28},
		{"they have gone back, and it is not six yet", On(1, 10, 8), On(25, 10, 5, 30), 0, 23},
		{"they have gone back", On(1, 10, 8), On(25, 10, 6), 0, 24},
	};
	// Days change at six by the local clock, not after 24 hours. In the case where the clocks go
	// forward during play, 23:00 plus six hours reads 06:00, because an hour is skipped, and so
	// day 28 has begun.
	for (const auto& [sCase, first, signIn, fHoursPlayed, iDay] : aCases) {
		m_Clock.m_firstLoginTime = first;
		SignIn(signIn);
		Clock::Step(fHoursPlayed * Date::kfHour);
		EXPECT_EQ(m_Clock.GetDayOfPlay(), iDay) << sCase;
	}
}

TEST_F(GameTime, ADeviceWithTheWrongDateGainsNoDays)
{
	m_Clock.m_firstLoginTime = On(1, 3, 8);
	for (const double fDays : {3, -3}) {
		SignIn(On(5, 3, 12), fDays * Date::kfDay);
		EXPECT_EQ(m_Clock.GetDayOfPlay(), 4);
	}
}
} // namespace
