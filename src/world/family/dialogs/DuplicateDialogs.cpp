/*
 * Holds two questions for when a new relative's name is already taken. The first is a plain YES or
 * NO about a second relative of the same kind and name. The second explains through whom the
 * namesake is related to the sponsor, and offers a link to that person, a new person, or a way
 * back. Both take their words from KinWord and leave the outcome to the callbacks.
 */
#include "world/family/dialogs/DuplicateDialogs.h"

#include "world/family/Kinship.h"

static std::string KinWord(int iRelation)
{
	// Indexed by the relation type, so the order matters; at() throws for a value past the last
	// word.
	constexpr std::array kaWords = {"father",  "mother", "son",	   "daughter",
									"brother", "sister", "parter", "partner"};
	return kaWords.at(iRelation);
}

DuplicatePersonDialog::DuplicatePersonDialog(const Person& sponsor, int iRelation, const std::string& sName,
											 dialog::Action onYes, dialog::Action onNo)
{
	using namespace dialog;
	const std::string sWho = KinWord(iRelation) + " called " + sName;
	Describe({
		.width = FamilyDialog::kiDialogWidth,
		.rows = {Text(sponsor.GetFullName() + " already has a " + sWho +
						  ". Are you sure you wish to add another " + sWho + "?",
					  28)},
		.wayOut = {Button{"YES", onYes}, Button{"NO", onNo}},
	});
}

DuplicatePersonIndirectDialog::DuplicatePersonIndirectDialog(const Person& sponsor, int iRelation,
															 const Namesake& namesake, const Answers& answers)
{
	const std::string sName = namesake.pPerson->GetFullName();
	AddWords("A person called " + sName + " already exists ( the " + KinWord(namesake.iRelation) + " of " +
				 sponsor.GetPossesiveName() + " " + KinWord(namesake.iThroughRelation) + " " +
				 namesake.pThrough->GetFullName() + ").",
			 28, {40, 60, 483, 200});
	// The namesake can be the sponsor, who cannot become their own relative, so then no link is
	// offered.
	if (namesake.pPerson != &sponsor)
		AddOption("Create " + KinWord(iRelation) + " link to existing " + sName, {58, 276, 446, 44},
				  answers.onLink);
	AddOption("Create new person called " + sName, {58, 332, 446, 44}, answers.onCreate);
	AddPlate(UITextButton::kiButtonTypeCancel, UITextButton::kiButtonColourRed, Place::Middle,
			 answers.onCancel);
}
