/*
 * Works out, from the ties already in the tree, what else a sponsor's new relative may be.
 * FindNamesake looks among the relatives of the sponsor's relatives for somebody of the same name;
 * QuestionsAbout turns the new tie into further ties to be confirmed. Both reduce the relation to
 * its male form to choose a case, then put the right gender back with Relationship::ForGender.
 * Neither changes the tree.
 */
#include "world/family/Kinship.h"

#include "world/family/Relationship.h"

namespace Kinship {
// Each stands for either gender.
static constexpr int kiParent = Relationship::kiExtendedRelationTypeFather,
					 kiChild = Relationship::kiExtendedRelationTypeSon,
					 kiSibling = Relationship::kiExtendedRelationTypeBrother,
					 kiPartner = Relationship::kiExtendedRelationTypePartnerMale;

std::optional<Namesake> FindNamesake(const Person& sponsor, int iRelation, const std::string& sForename,
									 const std::string& sSurname)
{
	const int iGender = Relationship::GetGenderOfRelationship(iRelation);
	std::optional<Namesake> found;
	// The first match wins: once found is set, later relatives and later calls add nothing, so the
	// order of the Search calls is the order of preference.
	auto Search = [&](const Person::People& aThrough, int iThroughKind, int iKind) {
		const int iSought = Relationship::ForGender(iKind, iGender);
		for (Person* pThrough : aThrough)
			if (Person* pPerson = found ? nullptr : pThrough->GetRelationCalled(iSought, sForename, sSurname))
				found = {pPerson, iSought, pThrough,
						 Relationship::ForGender(iThroughKind, pThrough->GetGender())};
	};
	// Friends match no case and give an empty answer.
	switch (Relationship::ForGender(iRelation, Person::kiGenderMale)) {
	case kiParent:
		// A father is sought among the mothers' partners and a mother among the fathers', then
		// either one among the siblings' parents.
		Search(iGender == Person::kiGenderMale ? sponsor.GetMothers() : sponsor.GetFathers(), kiParent,
			   kiPartner);
		Search(sponsor.GetSiblings(), kiSibling, kiParent);
		break;
	case kiChild:
		Search(sponsor.GetPartners(), kiPartner, kiChild);
		Search(sponsor.GetChildren(), kiChild, kiSibling);
		break;
	case kiSibling:
		Search(sponsor.GetSiblings(), kiSibling, kiSibling);
		Search(sponsor.GetFathers(), kiParent, kiChild);
		Search(sponsor.GetMothers(), kiParent, kiChild);
		break;
	case kiPartner:
		Search(sponsor.GetChildren(), kiChild, kiParent);
		break;
	}
	return found;
}

static Person::People ChildrenAndStepchildren(const Person& person)
{
	Person::People aChildren = person.GetChildren();
	for (const Person* pPartner : person.GetPartners())
		std::ranges::copy(pPartner->GetChildren(), std::back_inserter(aChildren));
	return aChildren;
}

std::vector<RelationshipCheckData> QuestionsAbout(Person& newcomer, const Person& sponsor, int iRelation)
{
	std::vector<RelationshipCheckData> aQuestions;
	// Leaves out the newcomer and anybody already listed, since a child of both the sponsor and a
	// partner comes up twice. A question with nobody left in it is not asked.
	auto Ask = [&](int iKind, const Person::People& aPeople) {
		RelationshipCheckData question{&newcomer, {}, Relationship::ForGender(iKind, newcomer.GetGender())};
		for (Person* pPerson : aPeople)
			if (pPerson != &newcomer &&
				!std::ranges::count(question.m_aCandidates, pPerson, [](Person* p) { return p; }))
				question.m_aCandidates.push_back(pPerson);
		if (!question.m_aCandidates.empty())
			aQuestions.push_back(std::move(question));
	};
	switch (Relationship::ForGender(iRelation, Person::kiGenderMale)) {
	case kiChild:
		Ask(kiChild, sponsor.GetPartners());
		Ask(kiSibling, ChildrenAndStepchildren(sponsor));
		break;
	case kiParent:
		Ask(kiParent, sponsor.GetSiblings());
		Ask(kiPartner, sponsor.GetMothers());
		Ask(kiPartner, sponsor.GetFathers());
		break;
	case kiSibling:
		Ask(kiSibling, sponsor.GetSiblings());
		Ask(kiChild, sponsor.GetFathers());
		Ask(kiChild, sponsor.GetMothers());
		break;
	case kiPartner:
		Ask(kiParent, sponsor.GetChildren());
		break;
	}
	return aQuestions;
}
} // namespace Kinship
