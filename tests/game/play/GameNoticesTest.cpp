/*
 * Opens and closes blocking notices by direct calls on Game() while scripts given to Play advance
 * time, tap and check what the player sees. The tests follow what a notice does to its
 * surroundings: whether play and its clock are held, which dialog comes back afterwards, and
 * whether menus and text fields behind it stay untouched. The later ones go through restarts and a
 * sign-in, where a notice decides what becomes of local data.
 */
#include "data/config/GameConfig.h"
#include "online/server/ServerManager.h"
#include "platform/classic/Root.h"
#include "platform/motion/Timer.h"
#include "tests/game/play/AtHome.h"

using GameNoticesTest = AtHome;

TEST_F(GameNoticesTest, AConnectionLostWhileLoadingHoldsPlayUntilItIsBack)
{
	Play("restart\nwait until state loading");
	ServerManager::Instance()->SetSessionValidity(false);
	Timers::Instance()->Frame(1.1);
	Play("expect \"Connection Error\"\nwait until state playing\nwait 1\nexpect \"Connection Error\"");
	// A whole second has passed in the playing state, yet the up time is still 0: the notice holds
	// the game's clock as well as the player's input.
	EXPECT_EQ(Game().GetGameUpTime(), 0);
	EXPECT_TRUE(Game().HudBusy());

	ServerManager::Instance()->SetSessionValidity(true);
	Play("wait 1\nexpect play free\nexpect no \"Connection Error\"");
	EXPECT_NEAR(Game().GetGameUpTime(), 1, 0.1);
}

TEST_F(GameNoticesTest, NoticesGiveThePlayerBackToWhatTheyInterruptedInWhateverOrderTheyGo)
{
	int iContinued = 0;
	Game().ShowPopup("Tea is served.");
	Play("wait for \"Tea is served.\"");
	Game().BeginSaveInvalidDialog([&] { ++iContinued; });
	Game().BeginNoConnectionDialog();
	// Begun twice but removed only once below, so a repeated call must not stack a second notice.
	Game().BeginNoConnectionDialog();

	Game().RemoveSaveInvalidDialog();
	// The second removal finds no such dialog and must not run the callback again, so iContinued
	// stays at 1.
	Game().RemoveSaveInvalidDialog();
	EXPECT_EQ(iContinued, 1);
	EXPECT_EQ(Game().GetCurrentDialog(), GameMain::kiDialogNoConnection);
	Game().RemoveNoConnectionDialog();
	EXPECT_EQ(Game().GetCurrentDialog(), GameMain::kiDialogGhost);
	Play("expect no \"Connection Lost\"\nexpect no \"Save Conflict\"\nwait 2\ntouch \"OK\"\nwait 1\nexpect "
		 "play free");
}

TEST_F(GameNoticesTest, WhatIsOpenBehindANoticeTakesNeitherTapsNorKeys)
{
	for (const std::string sMenu : {"control_shop", "control_house"}) {
		Play("touch " + sMenu + "\nwait 1\nexpect thing CloseButton");
		Game().BeginNoConnectionDialog();
		// The tap lands on a button that is still there but behind the notice, so the menu has to
		// stay open. The same tap closes it once the notice is gone.
		Play("touch CloseButton\nwait 1\nexpect thing CloseButton");
		Game().RemoveNoConnectionDialog();
		Play("touch CloseButton\nwait 1\nexpect no thing CloseButton");
	}
	Play("touch control_house\nwait 1\ntouch \"CHANGE HOUSE\"\nwait for \"the name of your house\" 3\n"
		 "wait 1\ntouch \"OK\"\nwait 1\ntouch NameField");
	EXPECT_TRUE(classic::Root::Instance()->focus());
	Game().BeginNoConnectionDialog();
	Play("key tab\ntouch NameField");
	// The notice takes the focus from the name field, and neither the tab key nor a tap may give
	// it back.
	EXPECT_FALSE(classic::Root::Instance()->focus());
	Game().RemoveNoConnectionDialog();
	Play("touch NameField\ntype \"Rose Cottage\"");
}

TEST_F(GameNoticesTest, OnlyTheSessionErrorsRestartDeletesTheLocalFiles)
{
	const std::string sFile = m_sStorage + "/game_data.bin";
	const std::string sRestart = "touch \"RESTART\"\nwait until state loading\nwait until state playing";
	Files::WriteNow(sFile, "kept");

	// This restart comes first because the file must survive it for the later deletion to prove
	// anything.
	Game().BeginSaveFailureDialog();
	Play(sRestart);
	EXPECT_TRUE(std::filesystem::exists(sFile));
	Game().BeginSessionInvalidDialog();
	Play(sRestart);
	EXPECT_FALSE(std::filesystem::exists(sFile));
}

TEST_F(GameNoticesTest, ASessionThatIsLostWhileLoadingIsSeenAndRestartsFromThere)
{
	Play("restart\nwait until state loading");
	// Short steps of about one frame stop as soon as the house exists, while the state is still
	// loading.
	while (!Game().GetHouse())
		Play("wait 0.016");
	Game().BeginSessionInvalidDialog();
	// Begun on top of the session error, this notice must not replace it.
	Game().BeginNoConnectionDialog();
	Play("expect \"SESSION ERROR\"\nexpect no \"Connection Error\"\nexpect state loading");
	Game().RestartCallback(true);
	Play("wait until state connecting\nwait until state playing\nwait 1\nexpect play free\nexpect people 1");
}

TEST_F(GameNoticesTest, UnsentSavesAreGivenUpForAHouseThatWasPlayedElsewhere)
{
	// The 900 coins are set while the service is offline, so only the device knows them. The 1500
	// at the end shows that they were dropped.
	Play("service mend\nrun parts/next_start.play\nservice offline\ncoins 900\nwait 10\n"
		 "service delay CC_GetGameFlags 1 1000\nservice forget\nservice online\nrestart\n"
		 "wait until sent CC_GetGameFlags 1");
	// Set once the request is out and before the conflict is shown, as if another device had
	// played last.
	GameConfig::LAST_DEVICE_ID = "UDID_other";
	Play("wait for \"Save Conflict\"\nwait 2\nexpect state connecting\npicture notice_save_conflict\n"
		 "touch \"CONTINUE\"\nwait until state playing\nexpect coins 1500\nexpect play free");
}
