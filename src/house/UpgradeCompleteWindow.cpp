/*
 * Builds the card that announces a finished room upgrade, with the room owner's picture, a text
 * and one or two buttons. The text and the buttons depend on whether the house owner is already in
 * that room: if so there is just an OK, otherwise a choice to go there. Both ways out end in
 * UpgradeCompleteDismiss, which has the HUD remove the window.
 */
#include "house/UpgradeCompleteWindow.h"

#include "character/Character.h"
#include "dialogs/DialogBase.h"
#include "family/Person.h"
#include "game/GameMain.h"
#include "game/QMR.h"
#include "house/House.h"
#include "hud/HudManager.h"
#include "sprite/Grid9Sprite.h"

static constexpr int kiWidth = 700, kiHeight = 358;

UpgradeCompleteWindow::UpgradeCompleteWindow(Room& room) : m_Room(&room)
{
	const Person* pPlayer = GameMain::Instance()->GetHouseOwner();
	// Also false when there is no house owner, and then the text asks the question too.
	const bool bIsThere = pPlayer && pPlayer->GetLocation() == &room;
	const std::string sText = (room.IsHouseOwnersRoom() ? "Your" : room.GetOwner()->GetPossesiveName()) +
							  " room has finished upgrading." +
							  (bIsThere ? "" : "\nWould you like to go there now?");

	addSpriteChild(DialogBase::CreateCard(kiWidth, kiHeight));
	AddPicture();
	addSpriteChild(New<TextObject>(sText, 200, 50, 30, 420, 250, "center", "ERASBD.TTF",
								   DialogBase::kuiTextColour, false));
	if (bIsThere)
		AddButton(UITextButton::kiButtonTypeOK, 335, &UpgradeCompleteWindow::UpgradeCompleteDismiss);
	else {
		AddButton(UITextButton::kiButtonTypeYes, 250, &UpgradeCompleteWindow::UpgradeCompleteGotoRoom);
		AddButton(UITextButton::kiButtonTypeNo, 420, &UpgradeCompleteWindow::UpgradeCompleteDismiss);
	}
	SetXY((QMR::kiScreenWidth - kiWidth) / 2, (QMR::kiScreenHeight - kiHeight) / 2);
}

void UpgradeCompleteWindow::AddPicture()
{
	Character* pOwner = m_Room->GetOwner()->GetCharacter();
	// This acts on the live character, not on a copy: opening the window ends its sitting or
	// hugging, so that the full-body picture does not show such a pose.
	pOwner->GetAIController()->EndSit();
	pOwner->GetAIController()->EndRomanticHug();
	Ref<Sprite> picture = pOwner->GetFullBodyShot(false);
	picture->setPosition(20, 15);
	addSpriteChild(picture);
}

void UpgradeCompleteWindow::AddButton(const std::string& sLabel, int x,
									  void (UpgradeCompleteWindow::*pClicked)())
{
	auto button = New<UITextButton>(Bind(this, pClicked), UITextButton::kiButtonColourYellow, sLabel);
	button->setPosition(x, kiHeight - 110);
	addSpriteChild(button);
}

void UpgradeCompleteWindow::UpgradeCompleteGotoRoom()
{
	House* pHouse = GameMain::Instance()->GetHouse();
	// People leave the furniture before the journey starts, so that the house owner is free to
	// walk.
	pHouse->RemovePeopleFromFurniture();
	UpgradeCompleteDismiss();
	if (m_Room)
		pHouse->TraverseToRoom(m_Room, GameMain::Instance()->GetHouseOwner(), true, true);
}

void UpgradeCompleteWindow::UpgradeCompleteDismiss()
{
	HudManager::Instance()->RemoveUpgradeCompleteDialog();
}
