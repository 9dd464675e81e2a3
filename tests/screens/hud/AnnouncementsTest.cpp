#include "tests/RunningGame.h"

class Announcements : public InstalledGame
{
protected:
	// An update of the game has brought these, and is started for the first time.
	void Announce(std::initializer_list<int> aLevels)
	{
		std::string sRows;
		for (int iLevel : aLevels) {
			const std::string sLevel = std::to_string(iLevel);
			sRows += "<Row><Type>splash</Type><Level>" + sLevel + "</Level></Row>";
			TestHost::ReplaceStored("Data/bitmaps/announcements/announcement" + sLevel + ".jpg",
									Files::Read(Files::Storage("Data/bitmaps/tutorial/HALL_START.jpg")));
		}
		TestHost::ReplaceStored("Data/XMLData/Announcements.xml", "<Table>" + sRows + "</Table>");
		RestartToPlay();
		Play("wait 4");
	}
};

TEST_F(Announcements, WhatIsNewSinceThePlayerMovedInIsPagedThroughOnce)
{
	Play("announcements on\nrun parts/at_home.play");
	RestartToPlay();
	Play("wait 4\nexpect no \"DONE\"");

	Announce({2, 13, 19, 15});
	Play(R"(expect "since you last played"
		expect thing announcement13
		expect no thing prev_1
		picture announcements
		touch next_1
		touch next_1
		expect thing announcement15
		expect no thing next_1
		touch "DONE"
		expect play free
		wait 8)");

	Announce({19});
	Play("expect no \"DONE\"");
	Announce({19, 20});
	Play("expect thing announcement20\nexpect no thing next_1");
}

// As after a log-out: the news that the last player has heard is not told to the next, who is new here.
TEST_F(Announcements, ANewHouseInTheSameRunHasNoneToHearEither)
{
	Play(R"(
		host android
		announcements on
		run parts/at_home.play
		item 1000000000 0
		wait 8
		run parts/next_start.play
		wait for "since you last played"
		touch "DONE"
		social_login 1234
		enter_state first_login
		wait 0.1
		touch FACEBOOK_LOGIN
		wait until state playing
		run parts/moved_in.play
		wait 8
		run parts/next_start.play
		wait 4
		expect people 1
		expect no "since you last played")");
}
