/*
 * Builds a message with a single button from DialogBase's card, text and button helpers, and
 * shares its place on the screen with ConfirmationDialog.
 */
#include "screens/dialogs/AlertDialog.h"

#include "engine/sprite/Grid9Sprite.h"
#include "screens/dialogs/ConfirmationDialog.h"

AlertDialog::AlertDialog(const std::string& sText, std::function<void()> onOK, int iWidth, int iHeight)
	: m_OnOK(std::move(onOK))
{
	addChild(CreateCard(iWidth, iHeight));
	Ref<TextObject> text = CreateCardText(sText, 30, {30, 30, iWidth - 60.0, 100}, "center", 10);
	text->GetTextField()->setVAlign(display::VAlign::Centre);
	addChild(text);
	AddCustomButton(UITextButton::kiButtonTypeOK, UITextButton::kiButtonColourYellow, 0, 0,
					Bind(this, &AlertDialog::Answer), 0.6, {}, {}, 32);
	// OK is the first custom button added, hence number 0; it is centred afterwards because that
	// needs its width.
	UITextButton* pOK = m_aCustomButtons[0];
	pOK->setPosition((iWidth - pOK->width()) / 2, iHeight - 1.6 * pOK->height());
}

void AlertDialog::SetToDefaultPosition() { ConfirmationDialog::PlaceAsUsual(this); }
