#include "tests/RunningGame.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "platform/files/Xml.h"

class Announcements : public InstalledGame
{
protected:
	void Announce(std::initializer_list<int> aLevels)
	{
		std::string sRows;
		for (int iLevel : aLevels) {
			const std::string sLevel = std::to_string(iLevel);
			sRows += "<Row><Type>splash</Type><Level>" + sLevel + "</Level></Row>";
			TestHost::ReplaceStored("Data/bitmaps/announcements/announcement" + sLevel + ".jpg",
									Files::Read(Files::Storage("Data/bitmaps/tutorial/HALL_START.jpg")));
		}
		GameStats::Instance()->LoadAnnouncements(Xml::Parse("<Table>" + sRows + "</Table>"));
		Play("wait 1.5");
	}
};

TEST_F(Announcements, WhatIsNewIsPagedThroughOnce)
{
	Play("run parts/at_home.play\nannouncements on");
	Announce({3, 9, 5});
	Play(R"(expect "since you last played"
		expect thing announcement3
		expect no thing prev_1
		picture announcements
		touch next_1
		touch next_1
		expect thing announcement5
		expect no thing next_1
		touch "DONE"
		expect play free)");
	EXPECT_EQ(Inventory::Instance()->GetAnnouncementLevel(), 9);

	Announce({9});
	Play("expect no \"DONE\"");
	Announce({9, 10});
	Play("expect thing announcement10\nexpect no thing next_1");
}
