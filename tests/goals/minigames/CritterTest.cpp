/*
 * Lets critters loose in the house and checks how they are caught, paid for and lost, and when
 * they turn up by themselves. Scripts set a critter of a given kind, while the random visits are
 * measured by entering a room many times through the CritterHunt. The hunt holds one loose critter
 * or none, and the number of mice left is shared through the PlayerStats.
 */
#include "goals/minigames/critters/Critter.h"
#include "tests/RunningGame.h"

#include <set>

#include "data/player/PlayerStats.h"
#include "goals/minigames/critters/CritterHunt.h"
#include "screens/hud/HudManager.h"
#include "world/house/House.h"

struct Critters : InstalledGame
{
	void SetUp() override { Play("run parts/at_home.play\ngoto Ada\nwait 1\ncoins 0"); }
	static Critter* Loose() { return CritterHunt::Instance()->GetCritter(); }
};

TEST_F(Critters, EachKindIsCaughtByATapAndPaysOnce)
{
	PlayerStats::Instance()->m_iMiceRemaining = 5;
	// The second tap falls on a critter that is already caught and must not pay again.
	for (std::string sKind : {"mouse", "rat", "roach"})
		Play("critter " + sKind + "\nwait 0.5\npicture critter_" + sKind +
			 "\ntouch Critter\ntouch Critter\npicture critter_caught_" + sKind +
			 "\nwait 2.2\nexpect no thing Critter");
	Play("critter moth\nwait 1.5\npicture critter_moth\ntouch Critter 0.03\nwait 0.1\nwait until pickups "
		 "0\nexpect coins 40\n"
		 "expect item 200000 1\nexpect item 200001 1\nexpect item 200002 1");
	// Four critters were caught but one was a mouse, so the count goes from 5 to 4.
	EXPECT_EQ(PlayerStats::Instance()->m_iMiceRemaining, 4);

	// One that is left alone finds its hole, and one that is left behind is gone.
	Play("critter mouse");
	// Looks once a second for up to two minutes. A critter in its hole still exists but has no
	// room.
	for (int i = 0; i < 120 && Loose()->GetRoom(); ++i)
		Play("wait 1");
	EXPECT_FALSE(Loose()->GetRoom());
	EXPECT_LT(Loose()->x(), 200);
	// The unchanged coins show that leaving a critter behind pays nothing.
	Play("critter rat\ngoto hall\nexpect coins 40");
	EXPECT_FALSE(Loose());
}

TEST_F(Critters, MiceComeOnlyLateInFamilyRoomsAndWhileSomeAreLeft)
{
	// Each entry may bring a critter or none, so the result is a count out of 100.
	auto countIn = [](Room* pRoom) {
		int iCome = 0;
		for (int i = 0; i < 100; ++i) {
			CritterHunt::Instance()->OnEnterRoom(pRoom);
			iCome += Loose() != nullptr;
		}
		return iCome;
	};
	Room* pHome = HudManager::CurrentRoom();
	PlayerStats::Instance()->m_iMiceRemaining = 1;
	EXPECT_EQ(countIn(pHome), 0);
	Play("goto exterior\nwait 300");
	// Around one visit in five brings a mouse; anything from 8 to 32 passes, as the draw is
	// random. The same room gave none before the wait.
	EXPECT_NEAR(countIn(pHome), 20, 12);
	EXPECT_EQ(countIn(HudManager::CurrentRoom()), 0);
	PlayerStats::Instance()->m_iMiceRemaining = 0;
	EXPECT_EQ(countIn(pHome), 0);
}

TEST_F(Critters, TheFirstPageOfTheQuestBringsRatsAmongTheMice)
{
	Room* pHome = HudManager::CurrentRoom();
	Play("quest start 168");
	std::set<int> kinds;
	// Enough entries for both kinds to turn up, though many bring nothing. A set is compared, so
	// how often each one came is left open.
	for (int i = 0; i < 300; ++i) {
		CritterHunt::Instance()->OnEnterRoom(pHome);
		if (Loose())
			kinds.insert(Loose()->GetType());
	}
	EXPECT_EQ(kinds, (std::set{Critter::kiType_Mouse, Critter::kiType_Rat}));
}
