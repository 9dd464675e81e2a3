#pragma once

#include "screens/dialogs/DialogBase.h"

class FlashTextObject;
class Memento;

// One keepsake: whose it is, what it was for, and a message. At home the player may rewrite the last two. Its
// opener takes it off the screen when it calls back.
class EditMementoDialog : public DialogBase
{
public:
	static constexpr int kiDialogWidth = 500, kiDialogHeight = 500;

	EditMementoDialog(Memento* pMemento, std::function<void()> onExit);
	void dispose() override;

protected:
	~EditMementoDialog() override;

private:
	Ref<FlashTextObject> AddEditable(const std::string& sText, int iTop, int iHeight, int iSize,
									 int iMinSize);
	UITextButton* AddBottomButton(const char* sLabel, ClickCallback onClick);
	void Edit();
	void Done();
	void Close();
	void RemoveTexts();

	Ref<Memento> m_pMemento;
	std::function<void()> m_OnExit;
	Ref<FlashTextObject> m_RewardedForText, m_DescriptionText;
	Ref<UITextButton> m_EditButton, m_DoneButton;
};
