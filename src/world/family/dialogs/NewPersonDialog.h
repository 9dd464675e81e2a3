#pragma once

#include "world/family/dialogs/NameDialog.h"

class Person;

// The player names a new relative, or renames somebody of the house.
class NewPersonDialog : public NameDialog
{
public:
	struct EditAnswers
	{
		// They get the names as they stand; those that are refused are left as they were.
		Answer onConfirm = {}, onDetails = {}, onStyle = {};
		Action onCancel = {};
	};

	// By one of Relationship's extended types.
	NewPersonDialog(int iRelation, Answer onConfirm, Action onPrevious);
	// It begins with these names, which may not be the person's yet.
	NewPersonDialog(const Person& person, const PersonDetails& names, const EditAnswers& answers);

private:
	void GoOn(const PersonDetails& before, const Answer& next);
};
