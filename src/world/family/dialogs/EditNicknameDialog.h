#pragma once

#include "world/family/FamilyDate.h"
#include "world/family/dialogs/FamilyDialog.h"

class Person;

// "Family Member Details": when somebody was born and died, and a few words about them.
class EditNicknameDialog : public FamilyDialog
{
public:
	struct Details
	{
		std::optional<FamilyDate> birth, death; // none where the entry is blank
		std::string sNotes;
	};
	using Answer = std::function<void(const Details&)>;

	EditNicknameDialog(const Person& person, Answer onConfirm, Action onCancel);

private:
	void ShowDeath(bool bShow);
	void Confirm();

	Answer m_OnConfirm;
	Ref<DateEntry> m_pBirth, m_pDeath;
	Ref<UITextButton> m_pDatesButton;
};
