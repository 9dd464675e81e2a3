/*
 * Covers the telescope's pattern game and the weekly board it reports to. The board is tested
 * alone first, read from made-up replies, for the rows it shows and its words about time and
 * prize. The game tests then open the mended telescope in the attic, copy the pattern the game
 * holds and listen to the ghost's messages in their order. Whether the telescope can be used
 * afterwards tells if a game has cost its turn.
 */
#include "world/functionalObject/cooldown/Telescope.h"
#include "tests/RunningGame.h"

#include "goals/minigames/telescope/TelescopeGame.h"
#include "goals/minigames/telescope/WeeklyBoard.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "world/functionalObject/FunctionalObjectManager.h"

static WeeklyBoard BoardWithPlayerAt(int iMine, int iAll)
{
	Value entries = Value::array();
	// iMine counts from 0 and ranks from 1. With -1 no entry is the player's own.
	for (int i = 0; i < iAll; ++i)
		entries.push_back({{"userId", i == iMine ? "me" : "other"}, {"rank", i + 1}});
	return WeeklyBoard::Read({{"leaderboardData", {{"data", entries}}}}, "board", "me");
}

TEST(WeeklyBoard, ShowsTheRowsAroundThePlayer)
{
	// Place, entries, first rank shown and number of rows. Place 5 is rank 6 and shows 4 to 8;
	// rank 9 of 10 can't have two below it, so the window moves up to 6 to 10. Short boards are
	// shown whole.
	const std::array<int, 4> kaCases[] = {{5, 10, 4, 5}, {8, 10, 6, 5}, {1, 3, 1, 3}, {3, 4, 1, 4}};
	for (auto [iMine, iAll, iFirstRank, iRows] : kaCases) {
		const WeeklyBoard board = BoardWithPlayerAt(iMine, iAll);
		ASSERT_EQ(std::ssize(board.Window(5)), iRows);
		EXPECT_EQ(board.Window(5).front().iRank, iFirstRank);
	}
	EXPECT_TRUE(BoardWithPlayerAt(-1, 4).Window(5).empty());

	// Without a social login the reply carries an error, and the player's local score takes the
	// lead.
	const Value alone = Value::parse(R"({"leaderboardData": {"error": {"currentUser": "NOTSOCIAL"}},
		"localLeaderboardData": {"board": {"userName": "Ada", "Score": 7}}})");
	EXPECT_EQ(WeeklyBoard::Read(alone, "board", "me").leader.value().iScore, 7);
	// A reply of the wrong shape gives a board without a leader and doesn't throw.
	EXPECT_FALSE(WeeklyBoard::Read("rubbish", "board", "me").leader);
}

TEST(WeeklyBoard, TellsTheTimeAndThePrize)
{
	// Rivals, hours left and the text. The prizes fit six jewels for every rival up to 100: 16
	// give 96, while 17 would give 102. 50 hours are told as two whole days.
	const std::tuple<int, double, const char*> kaCases[] = {
		{16, 50, "There are 2 days left before you could win 96 Quill Jewels!"},
		{17, 24, "There are just 24 hours left before you could win 100 Quill Jewels!"},
		{0, 1,
		 "There are just60 minutes left, but no-one else is competing with you, so there’s no prize to be "
		 "won yet!"},
	};
	for (auto [iOthers, fHours, pText] : kaCases) {
		// One entry more than there are rivals, as the player is on the board too.
		WeeklyBoard board = BoardWithPlayerAt(0, iOthers + 1);
		board.fMillisecondsLeft = fHours * 3600000;
		EXPECT_EQ(board.DescribeTimeLeft(iOthers), pText);
	}
}

struct Stargazing : InstalledGame
{
	void SetUp() override
	{
		Play("run parts/at_home.play\nquest done 169\nopen attic\ncoins 0");
		Ghost::Instance()->SaveMessage(Ghost::kiMessageTelescopePrize);
		Play("goto attic\nlitter attic 0\npicture telescope_mended\ntouch Telescope\nwait 1");
	}
	static std::vector<int> Pattern() { return GetMenu<TelescopeGame>()->GetPattern(); }
	void Tap(const std::vector<int>& aBodies)
	{
		// The place in this list is the number used in a pattern, so the order must stay as it is.
		const std::string kaNames[] = {"BIG_STAR_2", "BIG_STAR_3", "BIG_STAR_4", "METEOR", "MOON_2"};
		// Touches made while the pattern is still being shown would not count as the answer.
		Play("wait until telescope_turn player");
		for (int iBody : aBodies)
			Play("touch " + kaNames[iBody] + "\nwait 0.1");
	}
	void Hear(const std::string& sText) { Play("wait for \"" + sText + "\" 12\nwait 0.6\ntouch \"OK\""); }
};

TEST_F(Stargazing, ThreePatternsCopiedPayAndReachTheBoard)
{
	Play("picture telescope_open\ntouch \"EXIT\"\nwait 1");
	// Looking through the telescope without starting a game doesn't use it up.
	EXPECT_TRUE(FunctionalObjectManager::Instance()->m_pTelescope->CanUse());
	Play("touch Telescope\nwait 1\ntouch \"START\"");
	const double fStart = Player().GetEstimatedServerTime();
	// A touch during the showing must do no harm: the three patterns after it are still copied in
	// full.
	Play("touch MOON_2\npicture telescope_sweep");
	// The pattern is read before Tap waits for the turn, so the next one has to be there as soon
	// as the last is copied.
	for (int i = 0; i < 3; ++i)
		Tap(Pattern());
	// One body further on, wrapping from 4 to 0, so it is a real body but surely the wrong one.
	Tap({(Pattern()[0] + 1) % 5});
	Hear("Although You got as far as 3 points");
	Hear("Your best score this week is 3 objects!");
	Play("wait 2");
	Hear("You have a new high score!");
	Hear("Amara is in the lead with a score of 12 objects");
	Hear("before you could win");
	Play("wait 1\nexpect \"HIGH SCORES\"\nexpect \" - 3\"\nexpect no \"START\"\npicture telescope_board\n"
		 "touch \"EXIT\"\nwait 1\nexpect coins 60\nexpect play free");
	EXPECT_FALSE(FunctionalObjectManager::Instance()->m_pTelescope->CanUse());
	RestartToPlay();
	// The rest counts from the start of the game and goes on over the restart. If 50 seconds have
	// passed, 4 hours less 50 seconds are left.
	const double fRested = Player().GetEstimatedServerTime() - fStart;
	EXPECT_NEAR(FunctionalObjectManager::Instance()->m_pTelescope->GetProgressBar()->GetTimeLeft(),
				4 * 3600 - fRested, 3);
}

TEST_F(Stargazing, WhatInterruptsAGameCostsNeitherTheTurnNorItsRest)
{
	// The player's time stands still while the connection is lost, so 15 seconds of waiting don't
	// lose the turn.
	Play(R"(touch "START"
		wait until telescope_turn player
		service offline
		wait for "Connection Lost" 30
		wait 15
		expect no "too long"
		touch "CONTINUE"
		wait 1
		expect telescope_turn player
		service online)");
	// Quitting in the middle of a game leaves the telescope ready, with no rest to wait for.
	RestartToPlay();
	EXPECT_TRUE(FunctionalObjectManager::Instance()->m_pTelescope->CanUse());
}

TEST_F(Stargazing, DawdlingLosesAndASilentServiceStillLetsThePlayerOut)
{
	// The board's reply is lost and nothing is tapped. The game must end by itself, tell of the
	// failed board and still let the player leave, with no score sent.
	Play("service lose getLeaderboardSocial always\ntouch \"START\"\nwait until telescope_turn player");
	Hear("You took too long to copy the pattern.");
	Hear("Your best score this week is 0 objects!");
	Hear("reach the leaderboard");
	Play("wait 1\ntouch \"EXIT\"\nwait 1\nexpect coins 0\nexpect sent scoreTelescope 0\nexpect play free");
}
