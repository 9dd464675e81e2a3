/*
 * Builds a card with centred text and an OK button. The button only runs the callback and does not
 * close the dialog.
 */
#include "dialogs/AlertDialog.h"

#include "dialogs/ConfirmationDialog.h"
#include "sprite/Grid9Sprite.h"

AlertDialog::AlertDialog(const std::string& sText, std::function<void()> onOK, int iWidth, int iHeight)
{
	addChild(DialogBase::CreateCard(iWidth, iHeight));
	Ref<TextObject> text = DialogBase::CreateCardText(sText, 30, {30, 30, iWidth - 60.0, 100}, "center", 10);
	text->GetTextField()->setVAlign(display::VAlign::Centre);
	addChild(text);
	Ref<UITextButton> ok = New<UITextButton>(
		[onOK = std::move(onOK)](const std::any&) {
			// An empty callback is allowed and makes OK do nothing.
			if (onOK)
				onOK();
		},
		UITextButton::kiButtonColourYellow, UITextButton::kiButtonTypeOK, std::any(), "", false, 32);
	// The scale is set first, since the position below is worked out from the button's size.
	ok->setScale(0.6);
	ok->setPosition((iWidth - ok->width()) / 2, iHeight - 1.6 * ok->height());
	addChild(ok);
}

void AlertDialog::SetToDefaultPosition() { ConfirmationDialog::PlaceAsUsual(this); }
