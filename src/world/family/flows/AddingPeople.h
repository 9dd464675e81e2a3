#pragma once

#include "engine/utility/Vec2F.h"
#include "world/family/dialogs/NameDialog.h"

class Arrival;
class Dressing;
class FamilyDialogs;
class Person;

// The road on which the player makes up a relative or a friend: which relation, what name, is that not
// somebody we know, what clothes. At its end the newcomer arrives; any other way out gives back what the
// place has cost.
class AddingPeople : public Object
{
public:
	AddingPeople(FamilyDialogs* pDialogs, Dressing* pDressing, Arrival* pArrival);
	~AddingPeople() override;

	void BeginRelative(Person* pSponsor);
	void BeginFriend();

private:
	void AskRelation();
	void ReturnSponsor();
	void RelationChosen(int iRelation);
	void AskName();
	void Named(const PersonDetails& details);
	void Link(Weak<Person> namesake);
	void Dress(PersonDetails details);
	void DressingCancelled(Person* pNewcomer);
	void Dressed(Person* pNewcomer);
	void GiveUp();

	Ref<FamilyDialogs> m_pDialogs;
	Ref<Dressing> m_pDressing;
	Ref<Arrival> m_pArrival;
	Weak<Person> m_Sponsor;				   // none for a friend
	std::optional<Vec2F> m_vSponsorsPlace; // while the sponsor stands in the dialog
	int m_iRelation = 0;
};
