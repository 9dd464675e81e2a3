#pragma once

#include "world/family/dialogs/FamilyDialog.h"

class Character;
class Person;

// Somebody of the family steps out of their room and onto the card, and the player says which relative they
// shall get.
class AddRelationDialog : public FamilyDialog
{
public:
	// The choice is the man's type of that relation. Without onCancel there is no way back.
	AddRelationDialog(Person& sponsor, std::function<void(int iRelation)> onChosen, Action onCancel);

	void Tick(double fSeconds) override;
	// Lets the sponsor go; putting them back into a room is left to the opener.
	void dispose() override;

private:
	void BorrowSponsor();
	void Pressed(Action action);

	Weak<Character> m_Sponsor;
	double m_fOpenTime = 0;
};
