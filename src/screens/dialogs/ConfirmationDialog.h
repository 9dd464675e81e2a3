#pragma once

#include "engine/utility/Vec2I.h"
#include "screens/dialogs/DialogBase.h"

// A question with YES and NO. It answers once; its owner then removes it (without a callback it goes by
// itself). What the owner needs to know at YES travels in the callback: Bind(this, &Shop::Buy, item).
class ConfirmationDialog : public DialogBase
{
public:
	static constexpr int kiWidth = 400, kiHeight = 220;

	ConfirmationDialog(const std::string& sQuestion, std::function<void()> onAccept,
					   std::function<void()> onDecline);

	// Centred, and above the middle of the screen, where the people in the room stay in view.
	void SetToDefaultPosition() { PlaceAsUsual(this); }
	static void PlaceAsUsual(Sprite* pDialog);
	// The middle of the YES button, in the dialog.
	Vec2I YesButtonPos() const { return m_vYesButtonPos; }

protected:
	// Three lines or more, which push down what follows.
	bool IsLongQuestion() const;

	std::function<void()> m_pAcceptCallback, m_pDeclineCallback;
	Ref<TextObject> m_TextObject;

private:
	void Answer(bool bYes);

	Vec2I m_vYesButtonPos;
};
