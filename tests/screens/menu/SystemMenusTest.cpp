/*
 * Works the options, rating, feedback and redeeming menus as a player would, by touches and drags.
 * The service is told by script to refuse, delay or lose requests, so that the tests can see what
 * the game keeps when an answer is bad or late. Results are read from the configuration, from
 * local storage and from what was sent to the service, and some are read again after a restart.
 * The last test opens and closes the menus many times and counts textures.
 */
#include "../../RunningGame.h"
#include "data/config/GameConfig.h"
#include "debug/ServiceTap.h"
#include "engine/utility/LocalStorage.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Value.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/system/AppFeedback.h"
#include "screens/menu/system/HelpMenu.h"
#include "screens/menu/system/OptionsMenu.h"
#include "screens/menu/system/RateTheApp.h"
#include "screens/menu/system/RedeemMenu.h"

namespace {
class SystemMenus : public InstalledGame
{
protected:
	void SetUp() override { Play("run parts/at_home.play\ntutorial 7\ntouch control_arrow_up\nwait 1"); }
	static LocalStorage& Stored() { return *LocalStorage::Instance(); }
	// Searches the dumped text of what was sent. A search text with its own quotes matches a whole
	// string, so "Feedback_12" in quotes isn't found in a longer one.
	static bool WasLogged(const std::string& sText)
	{
		return std::ranges::any_of(ServiceTap::Sent("*"), [&](const Value& sent) {
			return sent.dump().find(sText) != std::string::npos;
		});
	}
	// The slider's track begins 200 into a card of 696 in the middle of the screen.
	void DragHandle(double y, double fFrom, double fTo)
	{
		// Volume 0 lies 232 from the card's left edge and volume 1 lies 568, so 0.5 gives 232 +
		// 0.5 * 336 = 400. The script gets whole pixels.
		auto Place = [y](double fVolume) {
			return std::to_string(int((GameConfig::SCREEN_W - 696) / 2 + 232 + fVolume * 336)) + " " +
				   std::to_string(int(y));
		};
		Play("drag " + Place(fFrom) + " to " + Place(fTo) + " 0.2");
	}
};

TEST_F(SystemMenus, VolumesFollowTheirHandlesAndOutlastARestart)
{
	constexpr double kfEffects = 268, kfMusic = 372;
	Play("touch control_options");
	DragHandle(kfEffects, 0.3, 0.6); // beside the handle
	// The handle stands at 1, so a drag that begins at 0.3 misses it and must leave the volume
	// alone.
	EXPECT_EQ(GameConfig::SFX_VOLUME, 1);
	// This ends beyond the left end of the track, and the volume has to stop at 0 and not go
	// negative.
	DragHandle(kfEffects, 1, -0.5);
	DragHandle(kfMusic, 1, 0.5);
	EXPECT_EQ(GameConfig::SFX_VOLUME, 0);

	// The menu was never closed, so the volumes must have been stored without waiting for that.
	RestartToPlay(); // under the open menu
	EXPECT_EQ(GameConfig::SFX_VOLUME, 0);
	EXPECT_NEAR(GameConfig::MUSIC_VOLUME, 0.5, 0.01);
}

TEST_F(SystemMenus, AResetNeedsThreeYesesAndTheServicesWord)
{
	const std::string sDelete = "touch control_options\ntouch \"DELETE\"\n", sYes = "wait 1\ntouch \"YES\"\n";
	// One yes and then a no: the player is back in the options and no deletion has been sent.
	Play(sDelete + sYes +
		 "wait 1\ntouch \"NO\"\nwait 1\nexpect \"OPTIONS\"\nexpect sent deleteAccount 0\ntouch "
		 "CloseButton\nwait 1");

	// With saves being lost and the deletion refused, the house on the device may be the last good
	// copy. It and the account must both survive the three yeses.
	Play("service lose saveGameData_3 always\ncoins 777\nwait 8\nservice refuse deleteAccount");
	ASSERT_TRUE(GameDataManager::Instance()->HasSaveData());
	Play(sDelete + sYes + sYes + sYes + "wait for \"could not be reset\" 5\ntouch \"OK\"\nwait 1");
	EXPECT_TRUE(GameDataManager::Instance()->HasSaveData());
	EXPECT_TRUE(Stored().HasItem("HasAccount"));

	// The refusal was for one request, so this deletion goes through. Saves are still being lost,
	// which shows that a reset doesn't depend on one arriving.
	Play(sDelete + sYes + sYes + sYes + "wait until state first_login");
	EXPECT_FALSE(GameDataManager::Instance()->HasSaveData());
	EXPECT_FALSE(Stored().HasItem("HasAccount"));
}

TEST_F(SystemMenus, LoggingOutWaitsForTheLastChanges)
{
	const std::string sLogOut = "touch control_options\ntouch \"LOG OUT\"\nwait 1\ntouch \"YES\"\n";
	// Set by hand so that logging out has something to clear.
	GameConfig::USE_FACEBOOK = true;
	// The first attempt can't deliver the 777 coins and leaves the player logged in. After the
	// service is mended, 888 is saved and the second attempt gets out.
	Play("service flag save_timeout 5\nservice lose saveGameData_3 always\ncoins 777\n" + sLogOut +
		 "wait for \"left you logged in\" 17\ntouch \"OK\"\nservice mend\nwait 15\ncoins 888\n" + sLogOut +
		 "wait until state != playing");
	EXPECT_FALSE(GameConfig::USE_FACEBOOK);
	Play("wait until state playing\nexpect coins 888"); // the device's own account is that same house
}

TEST_F(SystemMenus, StarsLeadToTheStoreOrToAQuestion)
{
	RunMenu<RateTheApp>();
	// RATE IT without a star, and CONFIRM without an answer, leave the menu where it is. Leaving
	// by the last button is no answer either, so the game may ask again and the flag stays unset.
	Play("touch \"RATE IT\"\ntouch star_5\nexpect \"5 Stars\"\ntouch star_1\ntouch \"RATE IT\"\n"
		 "expect \"main problem\"\ntouch \"CONFIRM\"\ntouch \"NOW\"");
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());
	EXPECT_FALSE(Stored().GetBoolean("RateAppDisabled"));

	RunMenu<RateTheApp>();
	Play("touch star_3\npicture menu_rate\ntouch \"RATE IT\"\ntouch answer_1\ntouch answer_2\npicture "
		 "menu_feedback\n"
		 "touch \"CONFIRM\"\nwait 1");
	// The numbers of the chosen answers are strung together: 1 and 2 give 12.
	EXPECT_TRUE(WasLogged("\"Feedback_12\""));
	EXPECT_TRUE(Stored().GetBoolean("RateAppDisabled"));

	// The flag set above doesn't stop the menu from being opened directly.
	RunMenu<RateTheApp>();
	Play("touch star_4\ntouch \"RATE IT\"\nwait for \"carry your stars\" 1");
	EXPECT_TRUE(WasLogged("V0.1271 - Feedback_3"));
}

TEST_F(SystemMenus, AnAnswerWaitsForTheGhostToFinish)
{
	RunMenu<RedeemMenu>();
	// The reply is held back long enough for the ghost to start speaking first. It must then wait
	// for the OK and not be lost.
	Play("service delay redeemOffer 1 500\ntouch \"SEARCH\"");
	Ghost::Instance()->ShowText("Lovely weather.");
	Play("wait 1\ntouch \"OK\"\nwait for \"not recognised\" 1\ntouch \"OK\"\ntouch CloseButton");
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());
}

TEST_F(SystemMenus, OpeningAndClosingLeavesNoTextures)
{
	auto OpenAll = [&] {
		// The menus are opened on top of one another. A failed ASSERT leaves just this lambda, not
		// the whole test.
		for (const char* pName : {OptionsMenu::ksName, HelpMenu::ksName, RedeemMenu::ksName,
								  RateTheApp::ksName, AppFeedback::ksName})
			ASSERT_TRUE(RunMenu(pName)) << pName;
		Play("wait 0.02");
		while (GameMain::Instance()->MenuShowing())
			PopMenu();
	};
	// The first round brings in whatever stays loaded, so that the hundred rounds after it show
	// growth alone.
	OpenAll();
	int iBefore = display::Screen::TextureCount();
	for (int i = 0; i < 100; ++i)
		OpenAll();
	EXPECT_EQ(display::Screen::TextureCount(), iBefore);
}
} // namespace
