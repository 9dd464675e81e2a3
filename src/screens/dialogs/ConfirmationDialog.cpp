/*
 * Lays out a question over two buttons that share one handler, which locks both and then passes
 * the answer to its callback or closes the dialog.
 */
#include "screens/dialogs/ConfirmationDialog.h"

#include "engine/sprite/Grid9Sprite.h"
#include "game/QMR.h"

ConfirmationDialog::ConfirmationDialog(const std::string& sQuestion, std::function<void()> onAccept,
									   std::function<void()> onDecline)
	: m_pAcceptCallback(std::move(onAccept)),
	  m_pDeclineCallback(std::move(onDecline)),
	  m_TextObject(CreateCardText(sQuestion, 30, {30, 25, 340, 100}, "center", 12))
{
	addChild(CreateCard(kiWidth, kiHeight));
	m_TextObject->GetTextField()->setVAlign(display::VAlign::Centre);
	addChild(m_TextObject);
	constexpr double kfButtonScale = 0.65,
					 kfButtonsY = 160; // large enough for a finger, and clear of a price
	for (bool bYes : {true, false}) {
		int iButton =
			AddCustomButton(bYes ? UITextButton::kiButtonTypeYes : UITextButton::kiButtonTypeNo,
							UITextButton::kiButtonColourYellow, 0, 0,
							Bind(this, &ConfirmationDialog::Answer, bYes), kfButtonScale, {}, {}, 30);
		UITextButton* pButton = m_aCustomButtons[iButton];
		// The factors leave half a button's width between the two, evenly about the middle: with
		// buttons 100 wide, YES runs from 75 to 175 and NO from 225 to 325.
		pButton->setPosition(kiWidth / 2 + (bYes ? -1.25 : 0.25) * pButton->width(), kfButtonsY);
		if (bYes)
			m_vYesButtonPos =
				Vec2I(pButton->x() + pButton->width() / 2, pButton->y() + pButton->height() / 2);
	}
}

void ConfirmationDialog::PlaceAsUsual(Sprite* pDialog)
{
	// Reads the dialog's size at the time of the call, so its contents should be in place first.
	pDialog->setPosition((QMR::kiScreenWidth - pDialog->width()) / 2,
						 (QMR::kiScreenHeight - pDialog->height()) / 2 - 140);
}

bool ConfirmationDialog::IsLongQuestion() const { return m_TextObject->GetTextField()->lineCount() >= 3; }

void ConfirmationDialog::Answer(bool bYes)
{
	// Greyed before the callback runs, because the callback may remove the dialog.
	for (UITextButton* pButton : m_aCustomButtons)
		pButton->SetIsGreyed(true);
	if (const std::function<void()>& callback = bYes ? m_pAcceptCallback : m_pDeclineCallback)
		callback();
	else
		Destroy(); // nobody has heard of the answer, so nobody else would
}
