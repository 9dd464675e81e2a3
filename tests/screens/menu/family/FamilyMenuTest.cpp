/*
 * Tests the family menu in its two uses, picking people for a photo and opening a person's
 * profile. Relatives are added by script after Ada, so their index follows the order in which they
 * were added, and names are touched as they stand on the tiles. The profile test also watches the
 * room, because a person leaves it while the profile shows them and has to return however the
 * menus are closed.
 */
#include "screens/menu/family/FamilyMenu.h"
#include "../../../RunningGame.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "platform/display/Screen.h"
#include "platform/script/ShownTexts.h"
#include "screens/menu/MenuManager.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/house/room/Room.h"

namespace {
using HouseholdMenus = RunningGame;

TEST_F(HouseholdMenus, AGroupForAPhotoHoldsEightAcrossPages)
{
	Play("run parts/moved_in.play");
	// KidA to KidK get indexes 1 to 11. Letters are used because "Kid1" would also be found in
	// "Kid10".
	for (int i = 1; i <= 11; ++i)
		Play("relative son Kid" + std::string(1, char('A' + i - 1)));
	GetMenu<FamilyMenu>()->SetAddFriendButtonDisabled();
	auto* pMenu = RunMenu<FamilyMenu>();
	std::vector<int> aChosen;
	pMenu->SetPhotoCallMenu([&] { aChosen = pMenu->GetFamilyMemberSelectedList(), pMenu->Exit(); });
	// Seven are chosen beforehand and KidK makes eight, so KidJ is turned down. Taking KidA off
	// frees a place for Ada. She is tapped last but comes first in the result, which is in
	// household order.
	for (int i = 1; i <= 7; ++i)
		pMenu->SetFamilyMemberSelected(i);
	Play(R"(wait 0.5
		expect no "ADD FAMILY"
		picture family_photo
		touch next_1
		touch "KidK"
		touch "KidJ"
		wait for "up to 8" 2
		wait 1
		touch "OK"
		wait 1
		touch prev_1
		touch "KidA"
		touch "Ada"
		touch "OK")");
	EXPECT_EQ(aChosen, (std::vector{0, 2, 3, 4, 5, 6, 7, 11}));
}

TEST_F(HouseholdMenus, TheLongestWordStaysInItsTile)
{
	Play("run parts/moved_in.play\nrelative father " + std::string(40, 'W'));
	RunMenu<FamilyMenu>();
	Play("wait 0.5");
	const std::vector<ShownText> aTexts = ShownTexts();
	// Looks for eight letters of the forty, so the name may be broken over several lines.
	ASSERT_TRUE(FindText(aTexts, "WWWWWWWW"));
	EXPECT_LE(FindText(aTexts, "WWWWWWWW")->Where.width, 130);
}

TEST_F(HouseholdMenus, AProfileGivesThePersonBackHoweverItGoes)
{
	Play(
		"run parts/moved_in.play\nrelative father Tom\nrelative son Tim\nopen Tim friends\nlooks Tim baby 1\n"
		"stand Tom hall 400 500\nwait 1");
	GameMain* pGame = GameMain::Instance();
	const Person* pTom = FamilyManager::Instance()->GetAllPeople()[1];
	Play("goto livingroom\ntouch control_family\nwait 0.3\ntouch iconFriends\nexpect \"ADD FRIEND\"\ntouch "
		 "iconFamily\ntouch "
		 "\"Tim\"\nwait 0.5\n"
		 "picture profile_baby\ntouch CloseButton\nwait 0.3\ntouch \"Tom\"\nwait 0.3");
	// Tom is in his profile now, so his room must not show him as well.
	EXPECT_TRUE(pTom->GetLocation()->GetPeoplePresent().empty());
	// Closes everything at once without the close button. Tom still has to be put back, and on the
	// spot where he stood.
	pGame->m_pMenuManager->DismissAll();
	EXPECT_EQ(pTom->GetLocation()->GetPeoplePresent().size(), 1u);
	Play("expect feet_x Tom 400\nwait 1");

	const int iTextures = display::Screen::TextureCount();
	for (int i = 0; i < 5; ++i)
		for (const char* sMenu : {"Family Menu", "House Menu"}) {
			RunMenu(sMenu);
			Play("wait 0.1");
			PopMenu();
		}
	Play("wait 0.1");
	// Fewer is fine, since something may have been released meanwhile. More would be a leak.
	EXPECT_LE(display::Screen::TextureCount(), iTextures);

	// Somebody without a room has no room button.
	FamilyManager::Instance()->CreateNewFamilyMember(Person::kiGenderMale, 0);
	// Ada, Tom and Tim are 0 to 2, so the newcomer is 3.
	pGame->FamilyMemberMenuCallbackPerson(3);
	Play("wait 0.2\nexpect no \"Build Room\"\ntouch \"Go To Room\"\nexpect \"ROOM VALUE\"");
}
} // namespace
