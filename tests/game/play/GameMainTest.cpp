/*
 * Drives the main game object through loading, frames, menus, selection and level changes, and
 * checks what the player, the house and the service see of it. Tests call its methods directly
 * where a click or callback would, then let a script run the frames in which the effects appear.
 * Several check a refusal first and then repeat the same action when it is allowed, which shows
 * that the refusal had the cause they name. Sent events are forgotten before a test counts its
 * own.
 */
#include "data/config/GameConfig.h"
#include "platform/display/Stage.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/MenuManager.h"
#include "screens/menu/family/FamilyMemberProfile.h"
#include "screens/menu/family/FamilyMenu.h"
#include "tests/game/play/AtHome.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/FamilyManager.h"

using GameMainTest = AtHome;

TEST(Eras, EachBeginsWithItsYear)
{
	// Numbers fall as years rise, and the pairs sit on both sides of a limit: 1899 is still 6,
	// 1900 already 5.
	for (auto [iYear, iEra] : {std::pair{1799, 7},
							   {1800, 6},
							   {1899, 6},
							   {1900, 5},
							   {1920, 4},
							   {1959, 3},
							   {1960, 2},
							   {1999, 1},
							   {2000, 0}})
		EXPECT_EQ(GameMain::GetEraFromYear(iYear), iEra) << iYear;
	// A date with no year to read counts as the present era.
	EXPECT_EQ(GameMain::GetEraFromDate(FamilyDate("some time")), GameMain::kiEraContemporary);
}

TEST_F(GameMainTest, HousesThatAreLeftLeaveNothingBehind)
{
	auto Reload = [&] {
		Play("enter_state reload_house\nwait until state reloading\nwait until state playing\nwait 1");
	};
	// The counts are taken after one reload, so that both sides of the comparison describe a house
	// that was reloaded.
	Reload();
	int iListeners = display::FrameListeners::Instance()->Count(), iChildren = Game().numChildren();
	// A weak pointer doesn't keep the house alive, and turns empty once the last owner lets go.
	Weak<House> pFirstHouse = &TheHouse();
	for (int i = 0; i < 3; ++i)
		Reload();
	EXPECT_EQ(display::FrameListeners::Instance()->Count(), iListeners);
	EXPECT_EQ(Game().numChildren(), iChildren);
	EXPECT_FALSE(pFirstHouse);
}

TEST_F(GameMainTest, AFirstGameThatWasCutShortIsPutRight)
{
	// At state 0 and level 0 the jewels are set to 50 whether there were 73 or 20, and a correct
	// 50 sends nothing. The row with state 1 also gets 1500 coins; the one at state 3 keeps its 20
	// jewels.
	constexpr struct
	{
		int iState, iLevel, iJewels;
		int iJewelsAfter, iCoinsAfter;
		const char* sReason;
	} kaCases[] = {
		{0, 0, 73, 50, 9, "Tutorial Jewel cheat fix"},
		{0, 0, 20, 50, 9, "Tutorial Jewel cheat fix"},
		{0, 0, 50, 50, 9, nullptr},
		{1, 1, 20, 50, 1500, "Tutorial Jewel Fix Crash"},
		{3, 2, 20, 20, 9, nullptr},
	};
	for (const auto& c : kaCases) {
		SCOPED_TRACE(&c - kaCases);
		// The purse is changed and its traffic forgotten first, so that the events counted below
		// come from the next start.
		Play("jewels " + std::to_string(c.iJewels) + "\nwait 1\nservice forget");
		Value player = {{"TutorialFlags", c.iState},
						{"CurrentLevel", c.iLevel},
						{"Coins", 9},
						{"PremiumCurrency", c.iJewels}};
		Play("service patch CC_GHD " + Value{{"houseData", {{"player", Value::array({player})}}}}.dump());
		Play("run parts/next_start.play\nwait 1");

		EXPECT_EQ(Player().GetPremiumCurrency(), c.iJewelsAfter);
		EXPECT_EQ(Player().GetNumCoins(), c.iCoinsAfter);
		std::vector<Value> aSent = ServiceTap::Sent("CC_UJ");
		// This has to stop the test on a mismatch, because the first element is read next.
		ASSERT_EQ(aSent.size(), c.sReason ? 1u : 0u);
		if (c.sReason) {
			EXPECT_EQ(aSent[0]["CC_description"], c.sReason);
		}
	}
}

TEST_F(GameMainTest, LaterStepsOfAFrameSeeWhatEarlierOnesDid)
{
	// A pickup is paid late in the frame; the popups of the next one bring the level, whose save follows at
	// once.
	Player().m_iXP = 34;
	HudValueIndiciator* pCounter = HudManager::Instance()->m_pHudLevel;
	CollectableManager::Instance()->SpawnXP(pCounter->x() + 90, pCounter->y() + 70, 1);
	// The point may be paid in this frame, but the level is still 1 and no save is on its way
	// until the next one.
	Game().Update(0);
	EXPECT_EQ(Player().GetLevel(), 1);
	EXPECT_FALSE(Game().IsSaveInFlight());
	Game().Update(0.2);
	EXPECT_TRUE(Game().IsSaveInFlight());
}

TEST_F(GameMainTest, AStoppedGameStandsStillAndAHeldOneGoesOn)
{
	double fEnergyTimer = Player().m_fEnergyTimer;
	Game().ResetTimeSinceActivity();
	Game().AddMessage("Ada is on her way.");
	// This dialog stops time: after 5 seconds the message still shows and the energy timer has not
	// moved at all.
	Game().BeginNoConnectionDialog();
	Play("wait 5\nexpect \"Ada is on her way.\"");
	EXPECT_EQ(Player().m_fEnergyTimer, fEnergyTimer);

	Game().RemoveNoConnectionDialog();
	Play("wait 1\npicture game_message");
	Game().BeginOfflineModeWarning();
	Play("wait 2.1\nexpect no \"Ada is on her way.\"");
	// The warning lets the game run, so 1 and 2.1 seconds both come off the energy timer. The time
	// since activity grows only by the 1 second before the warning.
	EXPECT_NEAR(Player().m_fEnergyTimer, fEnergyTimer - 3.1, 0.05);
	EXPECT_NEAR(Game().GetTimeSinceActivity(), 1, 0.05);
}

TEST_F(GameMainTest, TouchesReachTheRoomOnlyWhileNothingCoversIt)
{
	// The same tap is used three times; the last one opens the door and so proves that the first
	// two hit it.
	const std::string sTapDoor = "touch 568 420\nwait 2\n";
	Game().m_pMenuManager->RegisterMenu(New<FamilyMenu>());
	Game().RunMenu("Family Menu");
	Play(sTapDoor + "expect room exterior");
	Game().PopMenu();
	Game().HoldPlay(GameMain::kiDialogHelp);
	Play(sTapDoor + "expect room exterior");
	Game().ResumePlay();
	Play(sTapDoor + "expect room hall");
}

TEST_F(GameMainTest, MenusOpenByNameAndOnlyForAPlayerWhoIsFree)
{
	Game().m_pMenuManager->RegisterMenu(New<FamilyMenu>());
	Game().m_pMenuManager->RegisterMenu(New<FamilyMemberProfile>());
	EXPECT_FALSE(Game().RunMenu("No Such Menu"));
	// A locked character makes the button do nothing, although the menu is registered and would
	// open by name.
	Game().LockCharacter(true);
	Game().HUDFamilyButtonClicked();
	EXPECT_FALSE(Game().MenuShowing());

	Game().LockCharacter(false);
	Game().HUDFamilyButtonClicked();
	EXPECT_TRUE(Game().FamilyMenuShowing());
	EXPECT_FALSE(Game().RunMenu("Family Menu"));
	// The profile takes the place of the family menu instead of lying on top of it.
	Game().FamilyMemberMenuCallbackPerson(0);
	EXPECT_TRUE(Game().FamilyMemberMenuShowing() && !Game().FamilyMenuShowing());

	Game().FamilyMemberGoToRoomCallback(0);
	EXPECT_FALSE(Game().MenuShowing());
	Game().FamilyMemberGoToRoomCallback(1);
	Play("wait 2\nexpect room Ada");
	EXPECT_EQ(Game().GetHouseOwner()->GetLocation(), Game().GetHouseOwner()->GetRoom());
}

TEST_F(GameMainTest, ARatingIsAskedForOnlyAfterTheQuestPageThatFollowsACelebration)
{
	Play("wait 6\nquest start FirstSteps\nwait 1\nquest skip FirstSteps\n"
		 "wait for \"QUEST COMPLETE!\" 6\nwait 2");
	// Switched on only when the celebration is already showing. The first OK leads to the quest
	// page, the second closes that and brings the question.
	GameConfig::TEST_RATE_APP = true;
	Play("touch \"OK\"\nwait 2\nexpect no \"How much do you like\"\ntouch \"OK\"\n"
		 "wait for \"How much do you like\" 4");
}

TEST_F(GameMainTest, ASlotForARelativeWhoNeverComesCostsNothing)
{
	// However the offer is answered, play must be free again and both the purse and the saved game
	// must hold 50 jewels.
	auto Offer = [&](const std::string& sAnswers) {
		Game().FamilyMemberAddRelationCallback(1);
		Play("wait for \"You can add a new family member for free\"\nwait 1\n" + sAnswers +
			 "\nwait 8\nexpect play free\nexpect jewels 50\nexpect saved player/0/PremiumCurrency 50");
	};
	const std::string sBuy =
		"touch \"BUY\"\nwait for \"an additional member slot?\"\nwait 1\npicture game_slot\n";
	Offer("touch \"CANCEL\"");
	Offer(sBuy + "touch \"NO\"");
	EXPECT_TRUE(TakeSaves().empty());
	// The slot is bought and the relative then cancelled: the save lists a purchase of -50, yet
	// the balance ends at 50.
	Offer(sBuy + "touch \"YES\"\nwait 3.6\ntouch \"CANCEL\"");
	EXPECT_EQ(TakeSaves().at(0)["PremiumPurchases_v3"][0]["amount"], -50);
}

TEST_F(GameMainTest, OnePersonIsSelectedAtATimeAndTheViewFollowsWhomItIsToldTo)
{
	Play("relative father Tom");
	Person *pAda = Game().GetHouseOwner(), *pTom = FamilyManager::Instance()->GetAllPeople().at(1);
	AIController* pMind = pTom->GetCharacter()->GetAIController();
	Game().PersonClicked(pAda);
	// Someone in the avatar editor cannot be selected, so the click on Tom leaves Ada selected.
	pMind->SetAIControl(AIController::kiAIControlAvatarEditor);
	Game().PersonClicked(pTom);
	EXPECT_EQ(Game().GetSelectedPerson(), pAda);
	pMind->SetAIControl(AIController::kiAIControlPlayerControl);
	Game().PersonClicked(pTom);
	EXPECT_EQ(Game().GetSelectedPerson(), pTom);
	// A second click on the selected person clears the selection.
	Game().PersonClicked(pTom);
	EXPECT_FALSE(Game().GetSelectedPerson());

	Game().SetTrackedPerson(pTom);
	Play("wait 1\nexpect room livingroom");
	// Tracking ends before the trip, so that the view can stay in the hall without Tom.
	Game().m_bTrackingPerson = false;
	Play("goto hall\nwait 1\nexpect room hall");
}

TEST_F(GameMainTest, LevelsBringDirtRoomsAndAWordFromTheGhost)
{
	Play("goto hall\nlitter hall 0\nlevel 2\nxp 0");
	auto LevelUp = [&](int iLevel) {
		// The level is set one short, so each call plays the step up to iLevel.
		Player().m_iLevel = iLevel - 1;
		Game().LevelUpDismissed();
	};
	// Level 3 leaves the hall clean, level 4 brings 6 pieces of rubbish; the hub is not there at 4
	// and stands locked at 8.
	LevelUp(3);
	Play("expect rubbish hall 0");
	LevelUp(4);
	Play("expect rubbish hall 6\nexpect built hub no");
	LevelUp(8);
	Play("expect built hub locked");
	LevelUp(10);
	// The message for level 10 already holds the popup, so another one is refused and the ghost's
	// words still come.
	EXPECT_FALSE(Game().ShowPopup("One at a time."));
	Play("wait for \"there's something going on at the front door\"");
}
