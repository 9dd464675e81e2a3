#pragma once

#include "world/family/dialogs/EditNicknameDialog.h"
#include "world/family/dialogs/NameDialog.h"

class FamilyDialogs;
class Relationship;

// The dialogs about somebody who lives here: their names, their dates and notes, their partners, their
// leaving.
class EditingPeople : public Object
{
public:
	explicit EditingPeople(FamilyDialogs* pDialogs);
	~EditingPeople() override;

	void BeginEdit(Person* pPerson);
	void ShowPartnerDates(Relationship& relationship);
	void ChoosePartner(Person* pPerson);
	void BeginDelete(Person* pPerson);
	// Without the service nobody can be deleted, and the ghost says so.
	static bool MayDelete();

private:
	void ShowNames();
	void Rename(const PersonDetails& details);
	void NamesConfirmed(const PersonDetails& details);
	void ShowDetails(const PersonDetails& names);
	void DetailsConfirmed(const EditNicknameDialog::Details& details);
	void Restyle(const PersonDetails& names);
	void PublishChange();
	void PartnerChosen(Person* pPartner);
	void PartnerDatesConfirmed(const Weak<Relationship>& edited, const std::optional<FamilyDate>& marriage,
							   const std::optional<FamilyDate>& divorce);
	void Delete();
	void DeleteSaved(std::vector<uint32_t> aIDs);

	Ref<FamilyDialogs> m_pDialogs;
	Weak<Person> m_Person;
	PersonDetails m_Names; // as they were typed; the person's only once they are confirmed
};
