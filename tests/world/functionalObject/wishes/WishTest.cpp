/*
 * Follows a daily wish from its first visit to its reward, then lets weekly wishes hire services.
 * Progress is kept outside the Wish object: a new one of the same type picks up where the last
 * stood, which the case uses to see what was stored.
 */
#include "world/functionalObject/wishes/Wish.h"
#include "screens/hud/HudManager.h"
#include "tests/RunningGame.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/collectors/HallCollector.h"
#include "world/functionalObject/wishes/WishDialogs.h"
#include "world/functionalObject/wishes/WishingWell.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/services/HouseCleaner.h"

namespace {
using Wishes = InstalledGame;

TEST_F(Wishes, ComeTrueHourByHourAndAreClaimedOnce)
{
	Play("run parts/at_home.play\njewels 0");
	Ref<Wish> wish = New<Wish>(Wish::DAILY_WISH);
	wish->CreateWish(true, 0);
	// Moves the clock on, counts one visit to the well and returns the first three characters,
	// such as "1/6". A visit counts an hour or more after the last one that counted: the one at
	// minute 59 doesn't, the one at minute 61 does. After a gap of 120 minutes the count falls
	// back to 0.
	auto VisitAfter = [&](int iMinutes) {
		Clock::Step(iMinutes * 60000.0);
		wish->UpdateProgress(Wish::REWARD_TRIGGER_VISIT_WELL, 1);
		return wish->GetProgressText().substr(0, 3);
	};
	EXPECT_EQ(VisitAfter(0), "1/6");
	EXPECT_EQ(VisitAfter(59), "1/6");
	EXPECT_EQ(VisitAfter(2), "2/6");
	EXPECT_EQ(VisitAfter(120), "0/6");

	Ref<Wish> weekly = New<Wish>(Wish::WEEKLY_WISH);
	HudManager::Instance()->QueueDialog(New<WishingWellDialog>(std::vector<Wish*>{wish, weekly}));
	Play("wait for \"DAILY WISH\" 2\ntouch next_1\nwait 0.5\npicture wish\nexpect \"7 Days, 0 Hours\"\ntouch "
		 "\"EXIT\"\nexpect owner free");

	for (int iHour = 0; iHour < 6; ++iHour)
		VisitAfter(61);
	// CreateWish is not called here, so the completed state must come from what was stored.
	wish = New<Wish>(Wish::DAILY_WISH);
	ASSERT_TRUE(wish->IsComplete());
	HudManager::Instance()->QueueDialog(New<CompletedWishDialog>(wish));
	Play("wait for \"You have made this wish come true.\" 2\ntouch \"CLAIM\"");
	wish->Update(60);
	Play("wait until pickups 0\nexpect jewels 80\nexpect owner free");

	wish = New<Wish>(Wish::DAILY_WISH);
	wish->Update(0.1);
	EXPECT_TRUE(wish->IsIdle());

	// The weekly ones hire a service for a week, but never in place of a better one.
	using M = FunctionalObjectManager;
	auto Collector = [](int iType) {
		return static_cast<HallCollector*>(M::Instance()->GetFunctionalObject(iType));
	};
	// The collector gets version 3 beforehand, so the weekly wish for version 2 must leave it as
	// it is.
	Collector(M::kiFunctionalObjectXPCollector)->Activate(3);
	for (int iIndex : {0, 1, 2}) {
		weekly->CreateWish(true, iIndex);
		weekly->UpdateProgress(Wish::REWARD_TRIGGER_NEIGHBOUR_VISITS, 20);
		weekly->AwardWish();
	}
	EXPECT_EQ(Collector(M::kiFunctionalObjectRentCollector)->GetVersion(), 2);
	EXPECT_EQ(Collector(M::kiFunctionalObjectXPCollector)->GetVersion(), 3);
	const Hall* pHall = TheHouse().GetEntranceHall();
	EXPECT_EQ(pHall->GetHouseCleaner()->timeRemainingInSeconds(), 7 * 24 * 3600);

	// Nobody wishes, so a well would have nothing to show.
	New<WishingWell>(500, 487, 18)->MouseClick({});
	Play("wait 1\nexpect play free");
}
} // namespace
