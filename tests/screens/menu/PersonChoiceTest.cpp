/*
 * Opens the menu that offers the household page by page, and checks which taps reach its callback
 * as a person's index. A second opening shows that title, empty tile and disabled owner are back
 * to normal, while the callback stays.
 */
#include "../../RunningGame.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/menu/family/PersonChoiceMenu.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"

using PersonChoice = InstalledGame;

TEST_F(PersonChoice, OffersNobodyAndTheFamilyAndForgetsItsSettings)
{
	Play("run parts/at_home.play");
	// Ada is 0 and the children are 1 to 11. The closing x keeps "Kid1x" from matching "Kid11x".
	for (int i = 1; i <= 11; ++i)
		Play(std::string(i % 2 ? "relative son Kid" : "relative daughter Kid") + std::to_string(i) + "x");
	Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	aPeople[2]->GetCharacter()->SetIsFriend(true);
	aPeople[4]->SetIsBaby(true);

	std::vector<int> aChosen;
	PersonChoiceMenu* pMenu = GetMenu<PersonChoiceMenu>();
	pMenu->SetCallbackFunction([&](int iPerson) { aChosen.push_back(iPerson); });
	pMenu->setMenuTitle("Pick Owner");
	pMenu->setEmptyTileText("No Owner");
	pMenu->DisableHomeOwnerTile();
	RunMenu<PersonChoiceMenu>();
	pMenu->SetExtraTextForPerson(aPeople[3], "Current Owner");
	Play("wait 0.5\npicture menu_person_choice\nexpect no \"Kid2x\"\ntouch \"No Owner\"\ntouch "
		 "\"Ada\"\ntouch \"Kid3x\"\n"
		 "touch next_1\nexpect no \"Current Owner\"\ntouch \"Kid11x\"\ntouch prev_1\nexpect \"Current "
		 "Owner\"\n"
		 "touch CloseButton");
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());

	RunMenu<PersonChoiceMenu>();
	Play("expect no \"Pick Owner\"\nexpect \"None\"\ntouch \"Ada\"");
	// Nobody gives -1. Ada's first tap gives nothing because her tile is disabled, and her 0 comes
	// from the second opening.
	EXPECT_EQ(aChosen, (std::vector{-1, 3, 11, 0}));
}
