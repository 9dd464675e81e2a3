/*
 * Checks what surrounds the play screen: the counters and the bank at the top, the control
 * buttons, the room label and the short texts that pop up. The tests set values on Player() and
 * Hud() directly, let a script run long enough for a pulse or fade, and compare rectangles, flags
 * or child counts. Much depends on timing, since a button that is fading can still be found but
 * must not answer. Greyed buttons are checked in the same way, by whether they answer and by what
 * they look like after the ghost or the furniture editor has come and gone.
 */
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/Rect.h"
#include "engine/widgets/UIButton.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"
#include "platform/script/ShownTexts.h"
#include "screens/menu/BaseMenu.h"
#include "tests/HudFixture.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"

using Bars = HudFixture;

TEST_F(Bars, TheCountersFollowThePlayer)
{
	Player().SetNumCoins(999'999);
	Player().SetPremiumCurrency(1234);
	Player().m_iEnergy = 12, Player().m_iLevel = 11, Player().m_iXP = 345;
	Hud().SetupStats();
	Play("wait 0.1");
	// Taken a tenth of a second after the change, while the number is still swollen; one second
	// later it is at rest and serves as the measure.
	double fSwollen = Where("999999").width;
	Play("wait 1\nexpect \"1234\"\nexpect \"12 of 30\"\nexpect \"345 of\"\npicture top_bar");
	display::Rectangle coins = Where("999999");
	EXPECT_GT(fSwollen, coins.width * 1.3);

	Hud().SetupStats();
	Play("wait 0.1");
	EXPECT_EQ(Where("999999").width, coins.width) << "the same number does not pulse";

	Player().AddCoins(1);
	Play("wait 1");
	// The seventh digit makes the number smaller in height than the six digits were.
	EXPECT_LT(Where("1000000").height, coins.height);

	Hud().DisableHUD(true);
	EXPECT_FALSE(Shows("1234"));
}

TEST_F(Bars, TheBankShowsInAFamilyRoomAndATapEmptiesIt)
{
	// The place of the coins without a bank. They move to 30 to make room for it, and must come
	// back here when the room is left.
	double fCoinsAlone = Hud().m_pHudCoins->x();
	Play("expect no thing bank\ngoto 8\nwait 1");
	Ref<PiggyBank> bank = HudManager::CurrentRoom()->m_pBank;
	bank->SetMoney(320);
	Play("wait 1\nexpect \"320 of 500\"\npicture top_bar_with_bank");
	EXPECT_EQ(Hud().m_pHudCoins->x(), 30);

	Butler().ShowText("One moment");
	Play("touch bank\ntouch \"OK\"");
	// The tap on the bank came while the ghost was talking, so nothing was paid out.
	EXPECT_EQ(bank->GetMoney(), 320);

	int iCoins = Player().GetNumCoins();
	// Two taps on a full bank must pay only once: 320 more coins, not 640.
	DoubleTap("320 of 500");
	Play("wait 15\nexpect \"0 of 500\"");
	EXPECT_EQ(Player().GetNumCoins(), iCoins + 320);

	Play("goto hall\nwait 1\nexpect no thing bank");
	EXPECT_EQ(Hud().m_pHudCoins->x(), fCoinsAlone);
}

TEST_F(Bars, AHiddenFreeJewelsButtonTakesNoTouch)
{
	GameConfig::TAPJOY_ENABLED = true;
	Play("enter_state reload_house\nwait 0.1\nwait until state playing\nwait 1\npicture free_jewels");
	ASSERT_TRUE(Hud().m_OfferButton);
	double x = Hud().m_OfferButton->x() + 20, y = Hud().m_OfferButton->y() + 20;
	// Hands the touch straight to the HUD and returns whether it was taken, which a script's touch
	// would not tell.
	auto Takes = [&] {
		display::TouchEvent event({{.fX = x, .fY = y, .pTarget = &Hud()}});
		return Hud().onTouch(event);
	};
	// x lies 20 inside the button, so the rectangle starts 30 to its left. A width of 31 reaches
	// one unit into the button, a width of 30 ends exactly on its edge, and touching the edge is
	// no collision.
	EXPECT_TRUE(Hud().CollidesWithOfferButton(Rect(x - 50, y, 31, 10)));
	EXPECT_FALSE(Hud().CollidesWithOfferButton(Rect(x - 50, y, 30, 10)));

	Hud().HideTopInfo();
	EXPECT_FALSE(Takes());
	EXPECT_FALSE(GameMain::Instance()->MenuRunning("Free Jewels Menu"));
	Hud().ShowTopInfo();
	EXPECT_TRUE(Takes());
	EXPECT_TRUE(GameMain::Instance()->MenuRunning("Free Jewels Menu"));
}

TEST_F(Bars, AControlAnswersOnlyWhileItIsThereAndThePlayerIsFree)
{
	// Tells whether a tap on the control has any effect: either its menu runs, or the menu's name
	// has been traced. The trace is cleared first so that an earlier tap cannot count. The control
	// must be on the screen, since the result of FindThing is used unchecked. An opened menu is
	// closed again, with time to go, so that the next tap finds the player free.
	auto Opens = [&](const char* pButton, const char* pMenu) {
		TraceLog::Clear();
		display::Rectangle where = *FindThing(pButton);
		display::Stage* pStage = display::Stage::Instance();
		for (display::Phase ePhase : {display::Phase::Began, display::Phase::Ended})
			pStage->touch(0, ePhase, where.x + 30, where.y + 30);
		if (!GameMain::Instance()->MenuRunning(pMenu))
			return TraceLog::Contains(pMenu);
		GetMenu(pMenu)->Close();
		Play("wait 0.5");
		return true;
	};
	Play("goto hall\ngoto exterior\nwait 1");
	EXPECT_FALSE(Opens("control_family", "Family Menu")) << "greyed in front of the house";
	Play("goto hall\nwait 1");
	EXPECT_TRUE(Opens("control_family", "Family Menu"));

	Hud().HideButtons();
	Play("wait 0.1");
	// After 0.1 seconds the button is still there to be found and tapped, but already refuses; 0.2
	// seconds later it is gone.
	EXPECT_FALSE(Opens("control_house", "House Menu")) << "fading";
	Play("wait 0.2\nexpect no thing control_house\nexpect no thing control_arrow_up");
	Hud().ShowButtons();
	Play("wait 0.3");
	EXPECT_TRUE(Opens("control_house", "House Menu"));

	Play("expect no thing control_options\ntouch control_arrow_up\nwait 0.3\npicture friends_bar");
	EXPECT_TRUE(Opens("control_options", "Options Menu"));
	EXPECT_TRUE(Opens("control_mail", "Facebook Notifications"));
	// Even a text that is not modal keeps the controls from answering.
	Butler().ShowText("Not now", {.bModal = false});
	EXPECT_FALSE(Opens("control_options", "Options Menu"));
}

TEST_F(Bars, TheBuildButtonIsThereOnlyWhereFurnitureCanStand)
{
	Play("goto 8\nwait 1");
	EXPECT_EQ(FindThing("control_edit_room")->width, ControlButton::kiSize);
	EXPECT_FALSE(Hud().m_BuildButton->IsGreyed());
	Play("item 180000 1\nopen orchard\ngoto orchard\nwait 1");
	// A button that is missing altogether gives an empty rectangle and passes like one that has
	// shrunk to nothing.
	EXPECT_LE(FindThing("control_edit_room").value_or(display::Rectangle()).width, 1);
	// Enabling everything must not enable this one in the orchard.
	Hud().EnableAllButtons();
	EXPECT_TRUE(Hud().m_BuildButton->IsGreyed());
}

// The faded pluses, and the plates that are grey.
static int GreyedIn(display::Container& part)
{
	int iGreyed = 0;
	for (int i = 0; i < part.numChildren(); ++i) {
		display::Node* pChild = part.getChildAt(i);
		// What is hidden is left out together with all that it contains.
		if (!pChild->visible())
			continue;
		const auto* pButton = dynamic_cast<TouchButton*>(pChild);
		// A button is asked for its flag; anything else counts as grey when its alpha is exactly
		// the greyed one. The search then goes on into containers, buttons among them, so nested
		// parts are counted separately.
		iGreyed += pButton ? pButton->isGreyed() : pChild->alpha() == TouchButton::kfGreyedAlpha;
		if (auto* pContainer = dynamic_cast<display::Container*>(pChild))
			iGreyed += GreyedIn(*pContainer);
	}
	return iGreyed;
}

TEST_F(Bars, WhileFurnitureIsMovedTheButtonsThatDoNotAnswerAreGrey)
{
	// The order is shop button, build button, and then the number of grey parts in the three
	// panels at the top.
	auto greyed = [] {
		const int iAtTheTop =
			GreyedIn(*Hud().m_pHudCoins) + GreyedIn(*Hud().m_pHudEnergy) + GreyedIn(*Hud().m_pHudBank);
		return std::tuple(Hud().m_ShopButton->IsGreyed(), Hud().m_BuildButton->IsGreyed(), iAtTheTop);
	};
	constexpr int kiPlusesAndUpgrade = 4;
	Hud().SetupBankUpgrade();
	Play("goto 8\nlevel 7\nwait 1");
	EXPECT_EQ(greyed(), std::tuple(false, false, 0));
	Play("touch control_edit_room\nwait 0.3\ntouch \"Move\"\nwait 0.1");
	// With the move tool in hand the build button alone stays live among these.
	EXPECT_EQ(greyed(), std::tuple(true, false, kiPlusesAndUpgrade));
	Ghost::Instance()->ShowText("One moment.");
	Play("wait 1");
	EXPECT_EQ(greyed(), std::tuple(true, true, kiPlusesAndUpgrade));
	Play("touch \"OK\"\nwait 1");
	// When the ghost leaves, the buttons return to what the editor had made of them and are not
	// simply all enabled.
	EXPECT_EQ(greyed(), std::tuple(true, false, kiPlusesAndUpgrade)) << "the editor is still on";
	Play("touch \"Move\"\nwait 0.1");
	EXPECT_EQ(greyed(), std::tuple(false, false, 0)) << "the tool is put away";
	Play("touch \"Move\"\nwait 0.1\ngoto 3\nwait 1");
	EXPECT_EQ(greyed(), std::tuple(false, false, 0)) << "it ends with the room";
}

TEST_F(Bars, TheQuestButtonKeepsPulsingInTheNextHouseUntilItIsTapped)
{
	Hud().SetNewQuest();
	Play("wait 8\nenter_state reload_house\nwait 0.1\nwait until state playing\nwait 1");
	EXPECT_TRUE(Hud().m_QuestButton->IsPulsing());
	// This tap falls on a greyed button, so it must not count as the player having looked.
	Play("touch control_quest");
	EXPECT_TRUE(Hud().m_QuestButton->IsPulsing()) << "without a quest it is greyed";

	Hud().m_QuestButton->SetIsGreyed(false); // as a quest would, up to the next frame
	display::Rectangle button = *FindThing("control_quest");
	// The touches go straight to the stage because a script could let a frame pass, and the button
	// would be grey again before the tap.
	for (display::Phase ePhase : {display::Phase::Began, display::Phase::Ended})
		display::Stage::Instance()->touch(0, ePhase, button.x + button.width / 2,
										  button.y + button.height / 2);
	EXPECT_FALSE(Hud().m_QuestButton->IsPulsing());
	// The answered state has to survive a change of house just as the pulsing did.
	Play("wait 8\nenter_state reload_house\nwait 0.1\nwait until state playing\nwait 1");
	EXPECT_FALSE(Hud().m_QuestButton->IsPulsing());
}

TEST_F(Bars, AwayFromHomeTheRowGoesOnceAndThenRests)
{
	QMR::m_bSecondHomeMode = true;
	Play("wait 0.5");
	Hud().ShowButtons();
	Play("wait 0.1\nexpect no thing control_shop\nexpect thing control_arrow_up");
	EXPECT_FALSE(Tween::IsRunning(Hud().m_ButtonContainer));
	// Cleared by hand, so that the flag can only be set by the single Tick that follows. A row
	// that was sent away anew with each frame would set it.
	display::Node::s_bChanged = false;
	Hud().Tick(0.016);
	EXPECT_FALSE(display::Node::s_bChanged);
}

TEST_F(Bars, TheLongestRoomNameCoversNeitherTheNotesNorTheRoomsPanel)
{
	for (double fPanelX : {Hud().m_pHudBank->x(), 790.0})
		for (const char* sName :
			 {"Maximilian Bartholomew Alexander Theo Featherstone-Haugh's Room",
			  "Maximilian Bartholomew Alexander Theo Featherstone-Haugh of the Hall's Room",
			  "WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW Jones' Room"})
		{
			Hud().m_pHudBank->setX(fPanelX);
			Hud().SetRoomLabel({sName, "Keen angler"});
			Hud().ScrollOn();
			Play("wait 0.3");
			// Looked up by its first ten characters, so the check does not depend on how the rest
			// of the name is fitted in.
			const display::Rectangle name = Where(std::string(sName, 10));
			EXPECT_LT(name.right(), fPanelX) << sName;
			EXPECT_LE(name.bottom(), Where("Keen angler").y) << sName;
		}
}

TEST_F(Bars, RoomLabelsAndPopTextsComeAndGo)
{
	Hud().SetRoomLabel({"Tom Smith's Room", "", "1920 - 1999", "a fourth line"});
	// Setting the label does not show it; that takes ScrollOn.
	EXPECT_FALSE(Shows("Tom Smith's Room"));
	Hud().ScrollOn();
	Hud().PopText("-250", 400, 300, 200, 25, 5);
	Hud().PopTextImage("+40", "hud", "STAR", 700, 300, 50, 50);
	Play("wait 0.3\nexpect \"1920 - 1999\"\nexpect no \"a fourth line\"\npicture labels");
	// Counted while both pop texts are up. After about 4.8 seconds "+40" has gone and "-250" has
	// not; after about 5.1 both have, and the HUD must have two children fewer.
	int iChildren = Hud().numChildren();

	Hud().ScrollOff();
	Play("wait 4.5\nexpect no \"Tom Smith's Room\"\nexpect no \"+40\"\nexpect \"-250\"\nwait 0.3");
	EXPECT_EQ(Hud().numChildren(), iChildren - 2);
}
