/*
 * Lets the player edit the dates of birth and death and the notes of one person. The person is
 * only read, to fill the fields; Confirm gathers the changes into Details and hands them to the
 * callback. The entry for the death stays hidden behind a button until there is such a date or the
 * player asks for it.
 */
#include "world/family/dialogs/EditNicknameDialog.h"

#include "world/family/Person.h"
#include "world/family/dialogs/DateEntry.h"

EditNicknameDialog::EditNicknameDialog(const Person& person, Answer onConfirm, Action onCancel)
	: FamilyDialog("Family Member Details"), m_OnConfirm(std::move(onConfirm))
{
	constexpr int kiLongestNotes = 150; // as many as the field shows
	m_pBirth = AddDate("Date of Birth:", 70);
	m_pDeath = AddDate("Date of Death:", 110);
	m_pDatesButton = AddPlate(UITextButton::kiButtonTypeDates, UITextButton::kiButtonColourGreen,
							  Place::Right, Bind(this, &EditNicknameDialog::ShowDeath, true), 110);
	AddWords("What can you add about " + person.GetFullName() +
				 "?\nUse this space to add any notes that sum up this person (e.g. nicknames, achievements, "
				 "notable facts, etc).",
			 16, {40, 184, 483, 72});
	AddInput(person.GetNickname(), 78, 262, 406,
			 {.iHeight = 120, .bClearOnFocus = false, .bMultiline = true, .iMaxChars = kiLongestNotes});
	AddPlate(UITextButton::kiButtonTypeConfirm, UITextButton::kiButtonColourGreen, Place::Left,
			 Bind(this, &EditNicknameDialog::Confirm));
	AddPlate(UITextButton::kiButtonTypeCancel, UITextButton::kiButtonColourRed, Place::Right,
			 std::move(onCancel));

	if (const auto& birth = person.GetDateOfBirth())
		m_pBirth->SetDate(birth->ToDate());
	if (const auto& death = person.GetDateOfDeath())
		m_pDeath->SetDate(death->ToDate());
	ShowDeath(person.GetDateOfDeath().has_value());
}

void EditNicknameDialog::ShowDeath(bool bShow)
{
	// The entry and the button share the row at 110, so exactly one of them is shown.
	m_pDeath->setVisible(bShow);
	m_pDatesButton->setVisible(!bShow);
}

void EditNicknameDialog::Confirm()
{
	Details details;
	details.sNotes = GetTextInput(0);
	// Both entries are read before the test, since a short-circuit would leave a wrong date of
	// death unmarked when the birth is wrong too. A hidden entry that was never filled reads as
	// blank and does not stand in the way.
	const bool bBirth = m_pBirth->ReadDay(details.birth), bDeath = m_pDeath->ReadDay(details.death);
	if (bBirth && bDeath)
		m_OnConfirm(details);
}
