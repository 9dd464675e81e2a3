/*
 * Checks when a birthday party is due, by calling the rule with fixed dates, and how the balloon
 * that announces it behaves in a running game: from which level it comes, what it pays and that it
 * then stays away.
 */
#include "debug/world/HouseVerbs.h"
#include "platform/base/Date.h"
#include "tests/RunningGame.h"
#include "world/birthday/BirthdayManager.h"
#include "world/family/FamilyDate.h"

namespace {
TEST(Birthday, IsDueForThreeDaysFromTwoInTheMorning)
{
	// Months count from 0, so 2 is March and 11 is December.
	const FamilyDate march10(1990, 2, 10), newYearsEve(1990, 11, 31), leapDay(1992, 1, 29);
	const struct
	{
		const FamilyDate& born;
		Date now;
		int iDaysSinceParty;
		bool bDue;
	} kaCases[] = {
		{march10, {2026, 2, 10, 1, 59}, 0, false}, {march10, {2026, 2, 10, 2, 1}, 0, true},
		{march10, {2026, 2, 13, 1, 59}, 0, true},  {march10, {2026, 2, 13, 2, 1}, 0, false},
		{march10, {2026, 2, 11}, 299, false},	   {march10, {2026, 2, 11}, 300, true},
		{newYearsEve, {2027, 0, 1, 12}, 0, false}, {leapDay, {2026, 1, 28, 12}, 0, false},
		{leapDay, {2026, 2, 1, 12}, 0, true},
	};
	for (const auto& [born, now, iDays, bDue] : kaCases) {
		// Zero stands for no party so far. Otherwise it is the moment so many days before now, in
		// seconds; 299 days are too few for another party and 300 are enough.
		const double fLastParty = iDays ? (now.time() - iDays * Date::kfDay) / Date::kfSecond : 0;
		EXPECT_EQ(BirthdayManager::IsPartyDue(born, fLastParty, now), bDue)
			<< born.text() << ", day " << now.date() << ", " << iDays;
	}
}

using BirthdayTeaser = InstalledGame;

TEST_F(BirthdayTeaser, PaysOnceAndThenRestsForAWeek)
{
	auto Teases = [] {
		// A start may bring no balloon even when one is allowed, so only 40 empty ones in a row
		// count as none. The first success ends the loop and leaves its balloon in place for the
		// script to touch.
		for (int iStart = 0; iStart < 40; ++iStart)
			if (!BirthdayManager::Reload()->GetBalloonsForRoom(RoomOfPlay("hall")).empty())
				return true;
		return false;
	};
	Play("run parts/at_home.play\nlevel 4\ncoins 0\ngoto hall");
	EXPECT_FALSE(Teases());
	Play("level 5");
	ASSERT_TRUE(Teases());
	Play("touch BIG_BALLOON\nwait for \"Did you know\" 3\nwait until pickups 0\nexpect coins 50");
	EXPECT_TRUE(BirthdayManager::Instance()->GetBalloonsForRoom(RoomOfPlay("kitchen")).empty());
	EXPECT_FALSE(Teases());
}
} // namespace
