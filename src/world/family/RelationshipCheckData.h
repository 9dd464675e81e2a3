#pragma once

#include "world/family/Person.h"

// A question that a new relative raises: is the sponsor also the father, say, of these people?
class RelationshipCheckData : public Object
{
public:
	enum Relation
	{
		kiFather,
		kiMother,
		kiSon,
		kiDaughter,
		kiBrother,
		kiSister,
		kiPartnerMale,
		kiPartnerFemale,
		kiFriendMale,
		kiFriendFemale,
	};

	Weak<Person> m_Sponsor;
	std::vector<Weak<Person>> m_aCandidates;
	int m_iRelationshipExtendedType = kiFather;
};
