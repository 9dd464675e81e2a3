#pragma once

#include "world/family/dialogs/NameDialog.h"

class Person;

// The player names a new relative, or renames somebody of the house.
class NewPersonDialog : public NameDialog
{
public:
	struct EditAnswers
	{
		Answer onConfirm = {};
		Answer onRename = {}; // names that pass are handed back before the details or the style
		Action onDetails = {}, onStyle = {}, onCancel = {};
	};

	// By one of Relationship's extended types.
	NewPersonDialog(int iRelation, Answer onConfirm, Action onPrevious);
	NewPersonDialog(const Person& person, const EditAnswers& answers);

private:
	void GoOn(Answer onRename, Action next);
};
