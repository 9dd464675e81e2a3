/*
 * Ties two people together and writes the tie as a record for the server. Person builds its lists
 * of relatives through GetOtherPerson(), and the record asks WallOf() once for each of the two.
 * Both are held weakly, so the record can only be made while both still exist.
 */
#include "world/family/Relationship.h"

#include "platform/base/Value.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

Relationship::Relationship(uint32_t uiID, Person* pPerson1, Person* pPerson2, int iType)
	: m_Person1(pPerson1), m_Person2(pPerson2), m_iRelationshipType(iType), m_uiRelationshipID(uiID)
{}

// Even types are male and odd ones female, matching Person's 0 and 1. An unknown type is traced
// and counts as male.
int Relationship::GetGenderOfRelationship(int iExtendedType)
{
	if (iExtendedType >= kiExtendedRelationTypeFather && iExtendedType <= kiExtendedRelationTypeFriendFemale)
		return iExtendedType % 2;
	Trace("Relationship.GetGenderOfRelationship() : Unhandled exception in switch.");
	return Person::kiGenderMale;
}

// Null for somebody outside this relationship. Person uses the result unchecked, so it passes only
// itself.
Person* Relationship::GetOtherPerson(const Person* pPerson) const
{
	if (pPerson == m_Person1 || pPerson == m_Person2)
		return pPerson == m_Person1 ? m_Person2 : m_Person1;
	Trace("Relationship.GetOtherPerson() : Error");
	return nullptr;
}

// The walls of parent and child are fixed. Partners and siblings must each have a room, and a side
// still undecided is only traced: the probable wall is recorded all the same.
int Relationship::WallOf(const Person* pPerson) const
{
	const Room* pRoom = pPerson->GetRoom();
	if (m_iRelationshipType == kiRelationshipParentChild)
		return pPerson == m_Person1 ? Room::kiWallFront : Room::kiWallRear;
	const bool bPartners = m_iRelationshipType == kiRelationshipPartner;
	if ((bPartners ? pRoom->GetPossibleWallsForPartners() : pRoom->GetPossibleWallsForSiblings()) ==
		Room::kiWallLeftOrRight)
		Trace(std::string("Relationship.GetAsServerDataObject() : Should only be 1 possible ") +
			  (bPartners ? "partner" : "sibling") + " wall!");
	return bPartners ? pRoom->GetProbableWallsForPartners() : pRoom->GetProbableWallsForSiblings();
}

Value Relationship::GetAsServerDataObject() const
{
	Value record = {{"RelationshipID", m_uiRelationshipID},
					{"Type", m_iRelationshipType},
					{"Person1ID", m_Person1->GetPersonID()},
					{"Person2ID", m_Person2->GetPersonID()},
					{"Person1Flags", WallOf(m_Person1)},
					{"Person2Flags", WallOf(m_Person2)},
					{"MarriageDate", m_DateOfMarriage ? m_DateOfMarriage->text() : ""},
					{"DivorceDate", m_DateOfDivorce ? m_DateOfDivorce->text() : ""}};
	// Older games always wrote both, known or not.
	if (m_DateOfMarriage && m_DateOfDivorce)
		record["BothDatesKnown"] = 1;
	return record;
}
