#include "world/functionalObject/wishes/Wish.h"
#include "screens/hud/HudManager.h"
#include "tests/RunningGame.h"
#include "world/functionalObject/wishes/WishDialogs.h"

namespace {
using Wishes = InstalledGame;

TEST_F(Wishes, ComeTrueHourByHourAndAreClaimedOnce)
{
	Play("run parts/at_home.play\njewels 0");
	Ref<Wish> wish = New<Wish>(Wish::DAILY_WISH);
	wish->CreateWish(true, 0);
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
	wish = New<Wish>(Wish::DAILY_WISH);
	ASSERT_TRUE(wish->IsComplete());
	HudManager::Instance()->QueueDialog(New<CompletedWishDialog>(wish));
	Play("wait for \"You have made this wish come true.\" 2\ntouch \"CLAIM\"");
	wish->Update(60);
	Play("wait until pickups 0\nexpect jewels 80\nexpect owner free");

	wish = New<Wish>(Wish::DAILY_WISH);
	wish->Update(0.1);
	EXPECT_TRUE(wish->IsIdle());
}
} // namespace
