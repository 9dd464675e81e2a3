/*
 * Builds the column of buttons for a selected person. The constructor chooses them by that
 * person's state at the time, and they aren't adjusted later, so a change shows when a new menu is
 * made. Most buttons go through CloseAnd, which ends the selection and then runs a plain function;
 * those for following go through SetMode. The person is held weakly, and so is checked again at
 * the click.
 */
#include "world/character/CharacterMenu.h"

#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/BasicButton.h"
#include "engine/widgets/TextLook.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"

namespace {
constexpr double kfMenuButtonWidth = 150, kfMenuButtonHeight = 40, kfMenuTop = -140;

void CharMenuAddRelationClicked(Person& person)
{
	if (person.GetRoom())
		GameMain::Instance()->BeginAddRelationDialog(&person);
}

void CharMenuAvatarEditClicked(Person& person) { GameMain::Instance()->BeginEditPerson(&person); }

void CharMenuEditPartnersClicked(Person& person)
{
	// With one partner there is nothing to choose, and their dates open directly. Otherwise the
	// player picks a partner first.
	if (const Person::People aPartners = person.GetPartners(); aPartners.size() == 1)
		GameMain::Instance()->EditPartnerDates(person.GetRelationshipWith(aPartners[0]));
	else
		GameMain::Instance()->SelectPartnerForEdit(&person);
}

void CharMenuDeleteClicked(Person& person) { GameMain::Instance()->StartDeletePersonDialog(&person); }

void CharMenuGoToRoomClicked(Person&) { GameMain::Instance()->TraverseToMyRoom(); }
} // namespace

CharacterMenu::CharacterMenu(Person& person) : m_Person(&person)
{
	// Of a touch beside the buttons nothing in the room hears but the room itself, which closes the menu.
	constexpr double kfReach = 4000;
	// Reaches from -4000 to 4000 both ways. It is added before the buttons and so lies beneath
	// them, which leaves them their own touches.
	addChild(New<ColouredPoly>(-kfReach, -kfReach, 2 * kfReach, 2 * kfReach, 0, 0));

	auto offer = [this](const char* sText, void (*pDeed)(Person&)) {
		AddButton(sText, Bind(this, &CharacterMenu::CloseAnd, pDeed));
	};
	const bool bFamilyMayChange = GameMain::Instance()->CanAddNewPerson();
	if (bFamilyMayChange && !person.GetIsFriend())
		offer("Add Relation", CharMenuAddRelationClicked);
	offer("Edit", CharMenuAvatarEditClicked);
	if (person.GetNumPartners() > 0)
		offer("Edit Partners", CharMenuEditPartnersClicked);

	// For the owner the list ends here: they get neither "Delete" nor the buttons for following.
	if (person.GetIsHouseOwner()) {
		if (TheHouse().GetCurrentRoom() != person.GetRoom())
			offer("Go To Room", CharMenuGoToRoomClicked);
		return;
	}
	if (bFamilyMayChange)
		offer("Delete", CharMenuDeleteClicked);
	// Somebody who follows can be stopped even during a line-up, which takes away "Follow Me"
	// alone.
	if (person.GetCharacter()->GetAIController()->GetAIMode() == AIController::kiAIModeFollowing)
		AddButton("Stop Following", Bind(this, &CharacterMenu::SetMode, AIController::kiAIModeWandering));
	else if (!FamilyManager::Instance()->IsInLineUpMode())
		AddButton("Follow Me", Bind(this, &CharacterMenu::SetMode, AIController::kiAIModeFollowing));
}

CharacterMenu::~CharacterMenu() = default;

void CharacterMenu::AddButton(const std::string& sText, std::function<void()> onClicked)
{
	auto button = New<BasicButton>(sText, OnClick(onClicked), kfMenuButtonWidth, kfMenuButtonHeight);
	// The number of buttons so far gives the row: the first is at -140, the second at -100, the
	// third at -60. This button must therefore join m_aButtons after its place is set.
	button->setPosition(-kfMenuButtonWidth / 2, kfMenuTop + kfMenuButtonHeight * m_aButtons.size());
	// Whoever stands behind the menu doesn't look through it.
	Ref<Sprite> plate = New<RoundedBox>(kfMenuButtonWidth + 8, kfMenuButtonHeight - 2, 14,
										TextLook::kuiOutline, 2, TextLook::kuiColour);
	// Eight wider than the button and moved 4 to the left, the plate juts out by 4 on both sides.
	plate->setPosition(-4, 1);
	button->addChildAt(plate, 0);
	addChild(m_aButtons.emplace_back(button));
}

void CharacterMenu::Destroy()
{
	for (BasicButton* pButton : m_aButtons)
		pButton->Destroy();
	m_aButtons.clear();
	dispose();
}

void CharacterMenu::CloseAnd(void (*pDeed)(Person&))
{
	GameMain::Instance()->CancelPersonSelection();
	if (m_Person)
		pDeed(*m_Person);
}

void CharacterMenu::SetMode(int iMode)
{
	// Person and body are both looked up at the click, as either may be gone since the menu was
	// made.
	if (m_Person && m_Person->GetCharacter())
		m_Person->GetCharacter()->GetAIController()->SetAIMode(iMode);
}
