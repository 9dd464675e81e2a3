#pragma once

#include "world/family/Person.h"
#include "world/family/dialogs/FamilyDialog.h"

// The last question before somebody leaves for good, with the names of all who would go with them.
class DeletePersonDialog : public FamilyDialog
{
public:
	DeletePersonDialog(const Person& person, const Person::People& aDependants, Action onConfirm,
					   Action onCancel);

private:
	void AddDependants(const Person::People& aDependants);
};
