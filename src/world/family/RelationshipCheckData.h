#pragma once

#include "world/family/Person.h"

// A question that a new relative raises: are they also the father, say, of these people?
struct RelationshipCheckData
{
	Weak<Person> m_Sponsor; // the new relative
	std::vector<Weak<Person>> m_aCandidates;
	int m_iRelationshipExtendedType = 0;
};
