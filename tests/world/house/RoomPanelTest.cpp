/*
 * Plays the upgrades of a family room and of its bank from the room's own panel. The fixture sets
 * level, coins and jewels; Answer then presses a button, waits for the question about the cost and
 * replies. The tests check what was paid, and what the panel shows after a refusal, a short purse
 * or a skip.
 */
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "tests/world/house/HouseGame.h"

// Ada stands in her own room, which is decorated, and has come far enough to upgrade it.
class RoomPanelGame : public HouseGame
{
protected:
	void SetUp() override
	{
		HouseGame::SetUp();
		Play("decorate Ada 4 12\ngoto Ada\nlevel 7\ncoins 50000\njewels 500\nwait 2");
		HudManager::Instance()->SetupBankUpgrade();
	}
	void Answer(const std::string& sButton, const std::string& sAnswer)
	{
		Play("touch " + sButton + "\nwait for \"It will cost\" 1\ntouch \"" + sAnswer + "\"\nwait 0.2");
	}
};

TEST_F(RoomPanelGame, NoAndAnEmptyPurseChangeNothingAndLeaveTheButtonsWorking)
{
	Answer("\"UPGRADE\"", "NO");
	Answer("bank_upgrade", "NO");
	EXPECT_EQ(Coins(), 50000);
	EXPECT_EQ(Jewels(), 500);

	// One jewel short of the 20 that the bank's first upgrade costs, and no coins for the room.
	SetPurse(0, 19);
	Answer("\"UPGRADE\"", "YES");
	Play("wait for \"coins short\" 2\nwait 1\ntouch \"CANCEL\"\nwait 1");
	Answer("bank_upgrade", "YES");
	Play("wait for \"enough jewels\" 2\nwait 1\ntouch \"OK\"\nwait 1\nexpect play free");
	Play("expect \"0 of 500\"\nexpect no \"UPGRADING\"\nexpect jewels 19");

	SetPurse(50000, 500);
	int iCost = TheHouse().GetHouseValue() * 30 / 100;
	Answer("\"UPGRADE\"", "YES");
	EXPECT_EQ(Coins(), 50000 - iCost);
	Answer("\"SKIP\"", "NO");
	Answer("\"SKIP\"", "YES");
	Answer("\"UPGRADE\"", "YES");
	Answer("\"SKIP\"", "YES");
	// Two confirmed skips took 120 of the 500 jewels; the one refused took none.
	Play("expect jewels 380\nexpect \"LUXURY\"\nexpect no \"UPGRADE\"\nexpect thing control_shop");
}

TEST_F(RoomPanelGame, TheBankGrowsTwiceAndIsSaved)
{
	for (const char* sAfter :
		 {"expect \"0 of 2500\"\nexpect jewels 480", "expect \"0 of 10000\"\nexpect jewels 440"})
	{
		Answer("bank_upgrade", "YES");
		Play("wait 1\ntouch \"OK\"\nwait 1");
		Play(sAfter);
	}
	Play("expect no thing bank_upgrade\nwait 8\nexpect saved room/RoomID=8/BankSize 3");
}

TEST_F(RoomPanelGame, AnUpgradeThatEndsBehindTheQuestionIsNotPaidForAgain)
{
	Answer("\"UPGRADE\"", "YES");
	Play("goto hall\nwait 1\nexpect no \"UPGRADING\"\ngoto Ada\nrun parts/word_on_banks.play");
	Play("expect \"UPGRADING ROOM\"");
	// The upgrade ends after one second, while the question about skipping stays open for two, so
	// YES comes too late to cost anything.
	R("Ada")->m_pProgressBar->RestoreTimer(1);
	Play("touch \"SKIP\"\nwait 2\ntouch \"YES\"\nwait 2\npicture upgrade_complete_at_home\ntouch "
		 "\"OK\"\nwait 1");
	Play("expect jewels 500\nexpect upgrade Ada 1\nexpect \"COMFORT\"\nexpect \"UPGRADE\"\nexpect no "
		 "\"UPGRADING\"");
	Play("expect play free");
}
