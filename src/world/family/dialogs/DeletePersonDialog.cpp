/*
 * Asks for a last confirmation before a person is deleted, with wording and layout that depend on
 * how many others would go too. With none, the text speaks of the one room; up to eight are listed
 * by name below it; beyond that only their number is given. DeletionWarning and the constructor
 * share the same limit, so that the text announcing a list and the list itself appear together.
 */
#include "world/family/dialogs/DeletePersonDialog.h"

static constexpr size_t kiMostDependantsNamed = 8;

static std::string DeletionWarning(const Person& person, size_t iDependants)
{
	const std::string sName = person.GetFullName(), sQuestion = "Delete " + sName + " from your house?\n\n";
	const std::string sFate = " will be permanently removed from your house.";
	if (iDependants == 0)
		return sQuestion + sName +
			   (person.GetGender() == Person::kiGenderFemale ? " and her room" : " and his room") + sFate;
	if (iDependants <= kiMostDependantsNamed)
		return sName + " and all of the following people and their rooms" + sFate;
	return sQuestion + sName + " and " + std::to_string(iDependants) + " other people and their rooms" +
		   sFate;
}

DeletePersonDialog::DeletePersonDialog(const Person& person, const Person::People& aDependants,
									   Action onConfirm, Action onCancel)
{
	const bool bNamed = !aDependants.empty() && aDependants.size() <= kiMostDependantsNamed;
	AddEmblem("DelRelation", 36);
	// With names to follow, the text ends at 120 + 146 = 266, just above the first name at 270.
	AddWords(DeletionWarning(person, aDependants.size()), 28, {40, 120, 483, bNamed ? 146.0 : 280.0});
	if (bNamed)
		AddDependants(aDependants);
	AddPlate(UITextButton::kiButtonTypeConfirm, UITextButton::kiButtonColourYellow, Place::Left,
			 std::move(onConfirm));
	AddPlate(UITextButton::kiButtonTypeCancel, UITextButton::kiButtonColourRed, Place::Right,
			 std::move(onCancel));
}

void DeletePersonDialog::AddDependants(const Person::People& aDependants)
{
	constexpr double kfWidth = 240, kfRow = 25;
	// Up to four names stand in one centred column, five to eight in two. Either way there are at
	// most four rows, the last at 270 + 25 * 3 = 345.
	const int iColumns = aDependants.size() > kiMostDependantsNamed / 2 ? 2 : 1;
	for (int i = 0; i < std::ssize(aDependants); ++i) {
		const double fLeft = iColumns == 1 ? (kiDialogWidth - kfWidth) / 2 : i % 2 ? 283 : 40;
		AddWords(aDependants[i]->GetFullName(), 18,
				 {fLeft, 270 + kfRow * (i / iColumns), kfWidth, kfRow + 2});
	}
}
