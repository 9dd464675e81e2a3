#pragma once

#include "world/family/RelationshipCheckData.h"

// Somebody who has the name of a relative-to-be, and a place in the tree that suggests they are the same.
struct Namesake
{
	Person* pPerson;
	int iRelation; // what they are to the one through whom they were found
	Person* pThrough;
	int iThroughRelation; // what that one is to the sponsor
};

// What the family tree suggests when a sponsor gets a relative. Relations are Relationship's extended types.
namespace Kinship {
// Among the relatives of the sponsor's relatives; it may be the sponsor.
std::optional<Namesake> FindNamesake(const Person& sponsor, int iRelation, const std::string& sForename,
									 const std::string& sSurname);
// Whom else the newcomer may be related to, once they are the sponsor's relative.
std::vector<RelationshipCheckData> QuestionsAbout(Person& newcomer, const Person& sponsor, int iRelation);
} // namespace Kinship
