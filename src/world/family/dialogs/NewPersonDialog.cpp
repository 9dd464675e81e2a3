/*
 * Lays out the name dialog in two forms. For a new relative it has a gender choice and a way back;
 * for somebody who exists it starts with given names and offers two more ways out, to the details
 * and to the style. Those two go through GoOn, which never holds the player up over a refused
 * name.
 */
#include "world/family/dialogs/NewPersonDialog.h"

#include "world/family/Person.h"

static constexpr int kiLongestName = 14;

static std::string AddingTitle(int iRelation)
{
	// Two neighbouring relation types share a word: 4 and 5 both give "Sibling". Anything above 7
	// makes at() throw.
	constexpr std::array kaWords = {"Parent", "Child", "Sibling", "Partner"};
	return std::string("Add ") + kaWords.at(iRelation / 2);
}

NewPersonDialog::NewPersonDialog(int iRelation, Answer onConfirm, Action onPrevious)
	: NameDialog(AddingTitle(iRelation), std::move(onConfirm))
{
	AddEmblem(AddingTitle(iRelation), 58);
	AddWords("These details can be skipped and added or changed at any time.", 15, {30, 136, 503, 24});
	AddNames({.y = 160, .iMaxLetters = kiLongestName, .bSurnameNeeded = false});
	AddConfirm(Place::Left);
	AddPlate(UITextButton::kiButtonTypePrevious, UITextButton::kiButtonColourYellow, Place::Right,
			 std::move(onPrevious));
	AddGenderChoice(304);
}

NewPersonDialog::NewPersonDialog(const Person& person, const PersonDetails& names, const EditAnswers& answers)
	: NameDialog("Edit Person", answers.onConfirm)
{
	constexpr int kiUpperRowY = kiButtonsY - 80;
	if (!person.GetIsHouseOwner())
		AddEmblem("Edit Person", 66);
	AddNames(
		{.y = person.GetIsHouseOwner() ? 116 : 154, .iMaxLetters = kiLongestName, .bSurnameNeeded = false});
	// The inputs exist only after AddNames. No gender choice is added here, so details read from
	// them carry gender 0.
	SetTextInput(kiForename, names.sForename);
	SetTextInput(kiSurname, names.sSurname);
	AddPlate(UITextButton::kiButtonTypeDetails, UITextButton::kiButtonColourBlue, Place::Left,
			 Bind(this, &NewPersonDialog::GoOn, names, answers.onDetails), kiUpperRowY);
	AddPlate(UITextButton::kiButtonStyle, UITextButton::kiButtonColourBlue, Place::Right,
			 Bind(this, &NewPersonDialog::GoOn, names, answers.onStyle), kiUpperRowY);
	AddConfirm(Place::Left);
	AddPlate(UITextButton::kiButtonTypeCancel, UITextButton::kiButtonColourRed, Place::Right,
			 answers.onCancel);
}

void NewPersonDialog::GoOn(const PersonDetails& before, const Answer& next)
{
	// If either name is refused, both fall back to the names the dialog was opened with.
	next(CheckedDetails().value_or(before));
}
