#pragma once

#include "screens/dialogs/DialogCard.h"
#include "world/family/dialogs/NameDialog.h"

class Person;
struct Namesake;

// The sponsor has such a relative of that very name already: shall there be a second?
class DuplicatePersonDialog : public DialogCard
{
public:
	DuplicatePersonDialog(const Person& sponsor, int iRelation, const std::string& sName,
						  dialog::Action onYes, dialog::Action onNo);
};

// Somebody of that name lives here, and might well be the relative who is meant.
class DuplicatePersonIndirectDialog : public FamilyDialog
{
public:
	struct Answers
	{
		Action onCreate = {}, onLink = {}, onCancel = {};
	};
	DuplicatePersonIndirectDialog(const Person& sponsor, int iRelation, const Namesake& namesake,
								  const Answers& answers);
};
