/*
 * Builds the card that announces a finished upgrade, with the room's owner pictured on the left
 * and the text and buttons beside them. The constructor first finds out whether the player's own
 * person is in that room: if so there is just an OK button, otherwise a question with Yes and No.
 * Every button takes the window down through the HudManager, and Yes then sends the player to the
 * room.
 */
#include "world/house/room/UpgradeCompleteWindow.h"

#include "engine/sprite/Grid9Sprite.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/house/House.h"

static constexpr int kiWidth = 700, kiHeight = 358, kiMiddleBesidePicture = 443;

UpgradeCompleteWindow::UpgradeCompleteWindow(Room& room) : m_Room(&room)
{
	const Person* pPlayer = HouseOwner();
	// Without a house owner this is false, and the window asks its question.
	const bool bIsThere = pPlayer && pPlayer->GetLocation() == &room;
	const std::string sText = (room.IsHouseOwnersRoom() ? "Your" : room.GetOwner()->GetPossesiveName()) +
							  " room has finished upgrading." +
							  (bIsThere ? "" : "\nWould you like to go there now?");

	SetXY((QMR::kiScreenWidth - kiWidth) / 2, (QMR::kiScreenHeight - kiHeight) / 2);
	// Added before the card, so that it lies behind it.
	addSpriteChild(New<Darkness>(getSprite()));
	addSpriteChild(DialogBase::CreateCard(kiWidth, kiHeight));
	AddPicture();
	constexpr int iMiddle = kiMiddleBesidePicture;
	constexpr double fTextWidth = 480;
	// The text box is centred on 443, from 203 to 683 on a card 700 wide, which leaves the left
	// side to the picture.
	Ref<TextObject> text =
		DialogBase::CreateCardText(sText, 30, {iMiddle - fTextWidth / 2, 30, fTextWidth, 210});
	text->GetTextField()->setVAlign(display::VAlign::Centre);
	addSpriteChild(text);
	if (bIsThere)
		AddButton(UITextButton::kiButtonTypeOK, iMiddle - 75, &UpgradeCompleteWindow::UpgradeCompleteDismiss);
	else {
		AddButton(UITextButton::kiButtonTypeYes, iMiddle - 160,
				  &UpgradeCompleteWindow::UpgradeCompleteGotoRoom);
		AddButton(UITextButton::kiButtonTypeNo, iMiddle + 10, &UpgradeCompleteWindow::UpgradeCompleteDismiss);
	}
}

void UpgradeCompleteWindow::AddPicture()
{
	Character* pOwner = m_Room->GetOwner()->GetCharacter();
	Ref<Sprite> picture = pOwner->GetFullBodyShot();
	picture->setPosition(20, 15);
	addSpriteChild(picture);
}

void UpgradeCompleteWindow::AddButton(const std::string& sLabel, int x,
									  void (UpgradeCompleteWindow::*pClicked)())
{
	auto button = New<UITextButton>(Bind(this, pClicked), UITextButton::kiButtonColourYellow, sLabel);
	// At 358 - 110 = 248 the buttons start just below the text box, which ends at 240.
	button->setPosition(x, kiHeight - 110);
	addSpriteChild(button);
}

void UpgradeCompleteWindow::UpgradeCompleteGotoRoom()
{
	UpgradeCompleteDismiss();
	TheHouse().TakeOwnerTo(m_Room);
}

void UpgradeCompleteWindow::UpgradeCompleteDismiss()
{
	HudManager::Instance()->RemoveUpgradeCompleteDialog();
}
