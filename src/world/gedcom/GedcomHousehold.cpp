/*
 * Turns a loaded family tree into people with rooms, spreading outwards from the chosen owner. The
 * owner is created first and queued; then whoever is at the front of the queue has their links
 * followed, and a relative met for the first time is created, housed and queued in turn. The map
 * from tree entries to people keeps anybody from being created twice. Once the rooms run out no
 * new person is made, but those already in the house are still tied to each other.
 */
#include "world/gedcom/GedcomHousehold.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyDoors.h"
#include "world/family/FamilyManager.h"
#include "world/family/Relationship.h"
#include "world/family/flows/Residents.h"
#include "world/house/House.h"
#include "world/house/special/street/Exterior.h"

#include <unordered_set>

// Several times what the largest real tree has. Beyond it people are only tied to whoever brought them in.
static constexpr size_t kiMostImportedTies = 10000;

// Climbs from parent to parent with a stack of its own. A parent is stacked only when first seen,
// so the climb ends even if the ties form a loop.
static bool DescendsFrom(Person& person, const Person& ancestor)
{
	std::vector<Person*> aOpen{&person};
	std::unordered_set<const Person*> aSeen;
	while (!aOpen.empty()) {
		const Person* pNext = aOpen.back();
		aOpen.pop_back();
		for (Person* pParent : pNext->GetParents())
			if (aSeen.insert(pParent).second)
				aOpen.push_back(pParent);
	}
	return aSeen.contains(&ancestor);
}

// If Bob is already Ann's child, a link that makes Bob her parent is refused here, since Bob
// descends from Ann.
static bool MakesOwnAncestor(Person& person, Person& other, Gedcom::Kin eKin)
{
	return (eKin == Gedcom::Kin::Parent && DescendsFrom(other, person)) ||
		   (eKin == Gedcom::Kin::Child && DescendsFrom(person, other));
}

void GedcomHousehold::CreateHouseFromGEDCOM(const Individual& owner)
{
	SettleOwner(*Create(owner));
	for (; !m_aWaiting.empty(); m_aWaiting.pop_front())
		for (const Gedcom::Link& link : m_Tree.GetLinks(*m_aWaiting.front()))
			Follow(*m_aPeople.at(m_aWaiting.front()), link);
}

Person* GedcomHousehold::Create(const Individual& individual)
{
	Person* pPerson = Residents::Create(individual.m_sForename, individual.m_sSurname,
										individual.m_bMale ? Person::kiGenderMale : Person::kiGenderFemale);
	pPerson->SetNickname(individual.m_sNick);
	pPerson->SetDateOfBirth(individual.m_DOB);
	pPerson->SetDateOfDeath(individual.m_DOD);
	pPerson->SetEraConfirmed_GEDCOM(individual.m_DOB || individual.m_DOD);
	// The built-in rooms have the ids from the garden's on.
	m_bFull = Residents::GiveRoom(*pPerson)->GetRoomID() + 1 >= House::m_iGardenID;

	// Noted before any link is followed, so that a link back to this person finds them.
	m_aPeople[&individual] = pPerson;
	m_aWaiting.push_back(&individual);
	return pPerson;
}

void GedcomHousehold::SettleOwner(Person& owner)
{
	GameMain* pGame = GameMain::Instance();
	pGame->SetHouseOwner(&owner);
	FamilyDoors::JoinOwner(owner);
	pGame->MoveOwnerToRoom(TheHouse().GetExterior(), false, Vec2F(600, 600));
	owner.GetCharacter()->RestoreAIControl();
}

void GedcomHousehold::Follow(Person& person, const Gedcom::Link& link)
{
	Person* pOther = nullptr;
	if (const auto known = m_aPeople.find(link.pOther); known != m_aPeople.end()) {
		pOther = known->second;
		if (FamilyManager::Instance()->GetRelationships().size() >= kiMostImportedTies ||
			person.IsDirectlyRelatedTo(pOther) || MakesOwnAncestor(person, *pOther, link.eKin))
			return;
	} else if (m_bFull)
		return;
	else {
		pOther = Create(*link.pOther);
		pOther->GetRoom()->AddPersonToRoom(pOther);
		pOther->GetCharacter()->RestoreAIControl();
	}

	// In the order of Gedcom::Kin.
	constexpr int kaRelations[] = {
		Relationship::kiExtendedRelationTypeFather, Relationship::kiExtendedRelationTypeSon,
		Relationship::kiExtendedRelationTypeBrother, Relationship::kiExtendedRelationTypePartnerMale};
	// Kin::Child is 1 and picks the son's entry, which ForGender then fits to the other person's
	// gender.
	Relationship* pTie = Residents::Relate(
		*pOther, Relationship::ForGender(kaRelations[int(link.eKin)], pOther->GetGender()), person);
	if (link.eKin == Gedcom::Kin::Partner) {
		pTie->SetDateOfMarriage(link.pFamily->m_DOM);
		pTie->SetDateOfDivorce(link.pFamily->m_DOD);
	}
	if (person.GetEraConfirmed_GEDCOM() && !pOther->GetEraConfirmed_GEDCOM())
		pOther->DetermineEraFromRelative_GEDCOM(&person);
}
