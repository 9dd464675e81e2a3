#pragma once

#include "screens/dialogs/DialogBase.h"

// Offers to show the player's friends a picture of somebody of the family: the question, a message to type,
// the post, and how it went. Its owner removes it.
class FacebookSharePhotoDialog : public DialogBase
{
public:
	// The first callback comes when the post has succeeded, the second when the player leaves.
	FacebookSharePhotoDialog(std::function<void()> onShared, std::function<void()> onDeclined,
							 const std::string& sText, Ref<Sprite> picture);

private:
	void BeginStep(const std::string& sText);
	void AddAnswer(const char* sLabel, const char* pColour, double x,
				   void (FacebookSharePhotoDialog::*pAction)());
	void AskForMessage();
	void TextInputGainsFocus(classic::Event& event) override;
	void TextInputLoseFocus(classic::Event& event) override;
	void Share();
	void Posted(bool bPosted);
	void Leave();

	std::function<void()> m_OnShared, m_OnDeclined;
	Ref<Sprite> m_Picture, m_Step; // the step's text and buttons
};
