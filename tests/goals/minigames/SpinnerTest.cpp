/*
 * Tries the prize spinner, from the row of pictures it draws to the tokens it takes and the
 * achievements it feeds. The fixture queues a RewardSpinner with chosen options, and scripts then
 * play or close it. Forced jewel wins give a known prize where a test needs one.
 */
#include "tests/RunningGame.h"

#include "goals/achievements/AchievementDefBase.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/minigames/spinner/PrizeWindow.h"
#include "goals/minigames/spinner/RewardSpinner.h"
#include "screens/hud/HudManager.h"

TEST(Spinner, NoPictureFollowsItself)
{
	for (int i = 0; i < 50; ++i) {
		// The row is drawn at random, so it is drawn again and again. No two neighbours may be
		// alike, since the change between them wouldn't be seen.
		const std::vector<int> aKinds = PrizeWindow::DrawSpin(false);
		EXPECT_EQ(aKinds.size(), 19u);
		EXPECT_EQ(std::ranges::adjacent_find(aKinds), aKinds.end());
	}
}

struct SpinnerGame : InstalledGame
{
	void Open(const SpinnerOptions& options)
	{
		HudManager::Instance()->QueueDialog(New<RewardSpinner>(options));
	}
};

TEST_F(SpinnerGame, TakesTokensOnlyForASpin)
{
	Play("run parts/at_home.play\nachievements on\njewels 0\nitem 1100000002 7");
	int iClosed = 0;
	// The counter is taken by reference and shows that closing reports back exactly once, though
	// nothing was spun or paid.
	Open({.iGameMode = RewardSpinner::GAME_MODE_JEWELS, .onClosed = [&] { ++iClosed; }});
	Play("wait 1\npicture spinner_jewels\ntouch CloseButton\nwait 2\nexpect jewels 0\nexpect item 1100000002 "
		 "7\nexpect play free");
	EXPECT_EQ(iClosed, 1);

	// 7 tokens less 5 for the spin leave 2. They are still all there while it turns and go by the
	// time the prize is shown. The double tap on OK must not pay the 10 jewels twice.
	Open({.sText = "You have 7 tokens left.\n 1 Spin = 5 tokens", .bForceJewelWin = true});
	Play(R"(wait 1
		expect no thing CloseButton
		picture spinner_ready
		touch "PLAY"
		wait 4
		expect item 1100000002 7
		wait for "You have won 10 extra jewels!" 4
		wait 0.5
		picture spinner_won
		expect item 1100000002 2
		wait until pickups 0
		expect jewels 10
		double_tap "OK"
		wait 0.5
		expect jewels 10
		expect achieved ShiningBright 0)"); // only a new level's spin counts
}

TEST_F(SpinnerGame, EachKindOfPrizeCountsForItsAchievement)
{
	// The seed fixes the draws, so twelve spins suffice on every run.
	Play("run parts/at_home.play\nlevel 9\nachievements on\nseed 2");
	std::set<std::string> aToWin = {"AchievementDefHighRoller", "AchievementDefSuperCharged",
									"AchievementDefWellExperienced", "AchievementDefShiningBright"};
	const AchievementManager& all = *AchievementManager::Instance();
	for (int iSpin = 0; iSpin < 12 && !aToWin.empty(); ++iSpin) {
		Play("xp 0");
		// Once the jewel prize is the last one missing it is forced, so the loop needn't wait for
		// a lucky draw.
		Open({.bUsesTokens = false,
			  .bForceJewelWin = aToWin.size() == 1 && aToWin.contains("AchievementDefShiningBright")});
		Play("wait 1\ntouch \"PLAY\"\nwait for \"You have won\" 9\nwait 0.5\ntouch \"OK\"\nwait 0.5");
		// Any progress strikes the achievement off. What remains at the end names the kinds of
		// prize that weren't counted.
		for (int i = 0; i < all.GetAchievementCount(); ++i)
			if (all.GetAchievementDef(i)->progress > 0)
				aToWin.erase(all.GetAchievementDef(i)->GetType());
	}
	EXPECT_EQ(aToWin, std::set<std::string>());
}
