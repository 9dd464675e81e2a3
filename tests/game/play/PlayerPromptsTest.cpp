/*
 * Checks when a player is asked for a rating, by moving the clock and the level, and when the
 * terms are shown, by comparing version numbers.
 */
#include "game/play/PlayerPrompts.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "platform/base/Date.h"
#include "tests/RunningGame.h"

using PlayerPromptsTest = RunningGame;

TEST_F(PlayerPromptsTest, ARatingIsAskedForOnlyOfAPlayerWhoKnowsTheGame)
{
	PlayerPrompts& prompts = *PlayerPrompts::Instance();
	// Moves the clock to a day counted from the first one and runs Init again, so that each call
	// stands for a new visit.
	auto asksAfter = [&](int iDays) {
		Clock::SetNow(Script::kfFirstDay + iDays * Date::kfDay);
		prompts.Init();
		return prompts.ShowRateApp();
	};
	EXPECT_FALSE(asksAfter(0));
	EXPECT_FALSE(asksAfter(3)) << "at the first level";
	Play("level 6");
	EXPECT_FALSE(asksAfter(2));
	EXPECT_TRUE(asksAfter(3));
	EXPECT_TRUE(prompts.ShouldShowRateApp());
	EXPECT_FALSE(prompts.ShowRateApp()) << "twice in one visit";
	EXPECT_FALSE(prompts.ShouldShowRateApp(true));

	EXPECT_TRUE(asksAfter(7));
	// Postponed on day 7, the question is still held back on day 9 and returns on day 10, three
	// days later.
	prompts.PostPoneRateApp();
	EXPECT_FALSE(asksAfter(9));
	EXPECT_TRUE(asksAfter(10));
	prompts.DisabledRateApp(true);
	EXPECT_FALSE(asksAfter(100));
}

TEST_F(PlayerPromptsTest, OnlyNewerTermsAreShown)
{
	// The terms appear only if the server's version is higher than the accepted one. Equal
	// versions, 0 and 0 included, show nothing.
	for (auto [iAccepted, iOfServer, bShown] :
		 {std::tuple{0, 1, true}, {2, 2, false}, {2, 3, true}, {0, 0, false}})
	{
		Inventory::Instance()->SetItem(InventoryItem::kiTermsAccepted, iAccepted);
		GameConfig::SERVER_TERMS_VERSION = iOfServer;
		EXPECT_EQ(PlayerPrompts::ShouldShowTerms(), bShown) << iAccepted << " of " << iOfServer;
	}
}
