#pragma once

#include "world/family/dialogs/FamilyDialog.h"

// What the player has said of somebody.
struct PersonDetails
{
	std::string sForename, sSurname;
	int iGender = 0;
};

// What the dialogs share in which somebody gets a name: two inputs that hold a hint until they are touched,
// the choice of a gender, and a CONFIRM that refuses what is no name.
class NameDialog : public FamilyDialog
{
public:
	using Answer = std::function<void(const PersonDetails&)>;

protected:
	struct NameOptions
	{
		int y = 0;
		bool bLabels = true;
		int iMaxLetters = 0;		// of each name; 0 for any number
		bool bSurnameNeeded = true; // its hint comes back when it is left empty
	};

	NameDialog(const std::string& sTitle, Answer onConfirm)
		: FamilyDialog(sTitle), m_OnConfirm(std::move(onConfirm))
	{}

	void AddNames(const NameOptions& options);
	void AddConfirm(Place ePlace);
	// CONFIRM waits for it from now on.
	void AddGenderChoice(int y);
	// None when a name is refused, which then turns red.
	std::optional<PersonDetails> CheckedDetails();

	static constexpr int kiForename = 0, kiSurname = 1;

private:
	void TextInputGainsFocus(classic::Event& event) override;
	void TextInputLoseFocus(classic::Event& event) override;
	void ChooseGender(int iGender, Weak<Sprite> button);
	void Confirm();

	Answer m_OnConfirm;
	NameOptions m_Options;
	int m_iGender = 0;
	Ref<Sprite> m_GenderHighlight, m_Tick, m_GenderPrompt;
	Ref<UITextButton> m_ConfirmButton;
};
