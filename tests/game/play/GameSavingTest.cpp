/*
 * Changes player and room state, lets scripted time pass and then looks at which saves were sent
 * and what they hold. Changes gather until a save leaves, by the autosave or by a direct call, and
 * a save still in flight holds back the next. TakeSaves gives the messages as values to inspect,
 * while the scripts count them as saveGameData_3. The last tests check that saved values outlive
 * lost messages and restarts.
 */
#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "tests/game/play/AtHome.h"

using GameSavingTest = AtHome;

// Joins the keys in the order the object yields them, with a space after each, so two keys a and b
// give "a b ". The expected strings therefore end in a space.
static std::string KeysOf(const Value& object)
{
	std::string sKeys;
	for (const auto& member : object.items())
		sKeys += member.key() + " ";
	return sKeys;
}

TEST_F(GameSavingTest, ASaveHoldsWhatHasChangedInItsOrderAndOnlyOnce)
{
	Play("wait 15");
	EXPECT_TRUE(TakeSaves().empty());

	Play("open kitchen\nunlock Corn\nitem Carrot +1\ncoins 77");
	// With bSaveNow false both jewel changes wait for the save below, which is why a single
	// message holds the purchase and the reward.
	Player().UsePremiumCurrency(3, "Test", {.bSaveNow = false});
	Player().AddPremiumCurrency(2, "Test", {.bSaveNow = false});
	Game().SaveAllFurnitureTS();
	Game().SaveAllRubbishFlags(0);
	Game().SaveAllRoomMoney();
	// Read before any more scripted time passes, as the saved furniture timestamp must equal it
	// exactly.
	int32_t iNow = Player().GetEstimatedServerTime();
	Game().SaveGame();
	// Nothing has changed since the first call, so this one must add no message, and neither may
	// the autosaves during the wait.
	Game().SaveGame();
	Play("wait 15");

	std::vector<Value> aSaves = TakeSaves();
	ASSERT_EQ(aSaves.size(), 1u);
	EXPECT_EQ(KeysOf(aSaves[0]),
			  "PlayerStats Rooms Inventory Unlocks ResetBanks SetRubbish AllFurnitureTimestamp "
			  "PremiumPurchases_v3 PremiumRewards_v1 ");
	EXPECT_EQ(aSaves[0]["PlayerStats"], Value({{"Coins", 77}}));
	EXPECT_EQ(aSaves[0]["SetRubbish"], 1);
	EXPECT_EQ(aSaves[0]["AllFurnitureTimestamp"], iNow);
}

TEST_F(GameSavingTest, TheAutosaveComesEverySevenRealSecondsUnlessTheTutorialForbidsIt)
{
	auto Change = [] { ++Player().m_iMiceRemaining; };
	Game().SaveGame();
	Play("wait 0.1");
	Change();
	// At four times the speed, an autosave counted in game time would come after 7 / 4 = 1.75
	// seconds. Counted in real time it is absent at 0.1 + 6.7 = 6.8 and present at 7.2.
	DebugSettings::Instance()->m_fTimeMultiplier = 4;
	Play("wait 6.7\nexpect sent saveGameData_3 0\nwait 0.4\nexpect sent saveGameData_3 1");

	Game().m_bDisableSaving = true;
	Change();
	// Without the force flag the ban on saving holds. Only ForceSave(true) gets past it.
	Game().ForceSave(false);
	Play("wait 15\nexpect sent saveGameData_3 1");
	Game().ForceSave(true);
	Play("wait 0.1\nexpect sent saveGameData_3 2");
}

TEST_F(GameSavingTest, ChangesWaitBehindASaveInFlightWhoseTimeOutNeedsALimitAndTimeInPlay)
{
	// With a limit of 0 the slow save never times out, so the second spend waits for it. Only the
	// second message brings the jewels to 47, after both -1 and -2.
	GameConfig::SAVE_TIMEOUT = 0;
	Play("service delay saveGameData_3 1 2000\njewels -1\nwait 1\njewels -2");
	Game().SaveGameComplete(-5);
	Game().PerformSave();
	Play("wait 0.1\nexpect sent saveGameData_3 1\nexpect play free\n"
		 "wait 8\nexpect sent saveGameData_3 2\nexpect saved player/0/PremiumCurrency 47");

	// The save that leaves as the app is suspended is answered only after the player is back.
	GameConfig::SAVE_TIMEOUT = 5;
	Play("service delay saveGameData_3 1 1000\ncoins 12\nbackground 20\nexpect sent saveGameData_3 3");
	// Twenty seconds in the background exceed the limit of 5, but they are not time in play, so
	// the save must not count as timed out.
	Game().PerformSave();
	Play("expect play free\nwait 2\nexpect saved player/0/Coins 12");
	EXPECT_FALSE(Game().IsSaveInFlight());
}

TEST_F(GameSavingTest, AVisitSavesOnlyThePurseAndTheInventory)
{
	Play("visit uid_Amara\nwait until state reloading\nwait until state playing\nwait 1\nservice forget\n"
		 "coins +5\nxp +1\nitem Carrot +1\njewels +1");
	// Room data is asked for in someone else's house and must leave no key in the message.
	Game().SaveAllRoomMoney();
	Game().SaveAllRubbishFlags(6);
	Play("wait 8\nexpect sent saveGameData_3 1\ngo_home\nwait until state connecting");

	std::vector<Value> aSaves = TakeSaves();
	ASSERT_EQ(aSaves.size(), 1u);
	EXPECT_EQ(KeysOf(aSaves[0]), "PlayerStats Inventory PremiumRewards_v1 ");
	EXPECT_EQ(KeysOf(aSaves[0]["PlayerStats"]), "Coins ");
}

// The energy of 1 must survive the resending of the older, lost save during the 40 seconds, and
// the start after that.
TEST_F(GameSavingTest, TheFirstSaveOfARunIsNotOvertakenByTheJournal)
{
	// Entering play saves the energy that has come back; that message is lost, and sent again half a minute
	// on.
	Play(R"(energy 3
		wait 8
		date 2026-03-01 08:32
		service mend
		service flag enable_local_saving_android null
		service lose saveGameData_3
		run parts/next_start.play
		energy 1
		wait 40
		run parts/next_start.play
		expect energy 1)");
}

TEST_F(GameSavingTest, ALastSaveOutlastsTheEndOfTheGame)
{
	for (const char* sJournalOff : {"1", "null"}) {
		Play(std::string("host desktop\nservice flag disable_offline_mode_android ") + sJournalOff +
			 "\nrun parts/next_start.play\nwait 1");
		// Changed right before the upload, with no scripted wait before the restart, so the value
		// has no time to be saved in the ordinary way.
		const int iMice = ++Player().m_iMiceRemaining;
		Game().SaveAndUploadData();
		RestartToPlay();
		EXPECT_EQ(Player().m_iMiceRemaining, iMice) << sJournalOff;
	}
}
