#pragma once

#include "platform/base/ValueFwd.h"
#include "world/family/FamilyDate.h"

class Person;

// How two people of the house belong together. It is also a pair of doors between their rooms.
class Relationship : public Object
{
public:
	enum Type : int
	{
		kiRelationshipParentChild = 0, // the first person is the parent
		kiRelationshipPartner = 1,
		kiRelationshipSibling = 2,
	};
	// What somebody is to somebody else.
	enum ExtendedType : int
	{
		kiExtendedRelationTypeFather = 0,
		kiExtendedRelationTypeMother = 1,
		kiExtendedRelationTypeSon = 2,
		kiExtendedRelationTypeDaughter = 3,
		kiExtendedRelationTypeBrother = 4,
		kiExtendedRelationTypeSister = 5,
		kiExtendedRelationTypePartnerMale = 6,
		kiExtendedRelationTypePartnerFemale = 7,
		kiExtendedRelationTypeFriendMale = 8,
		kiExtendedRelationTypeFriendFemale = 9,
	};
	// The types come in pairs: the man's, then the woman's.
	static int GetGenderOfRelationship(int iExtendedType);
	static int ForGender(int iExtendedType, int iGender) { return iExtendedType / 2 * 2 + iGender; }

	Relationship(uint32_t uiID, Person* pPerson1, Person* pPerson2, int iType);

	uint32_t GetRelationshipID() const { return m_uiRelationshipID; }
	int GetRelationshipType() const { return m_iRelationshipType; }
	Person* GetPerson1() const { return m_Person1; }
	Person* GetPerson2() const { return m_Person2; }
	Person* GetOtherPerson(const Person* pPerson) const;

	const std::optional<FamilyDate>& GetDateOfMarriage() const { return m_DateOfMarriage; }
	const std::optional<FamilyDate>& GetDateOfDivorce() const { return m_DateOfDivorce; }
	void SetDateOfMarriage(std::optional<FamilyDate> date) { m_DateOfMarriage = std::move(date); }
	void SetDateOfDivorce(std::optional<FamilyDate> date) { m_DateOfDivorce = std::move(date); }

	// With the walls on which the two doors stand now.
	Value GetAsServerDataObject() const;

private:
	int WallOf(const Person* pPerson) const;

	Weak<Person> m_Person1, m_Person2;
	int m_iRelationshipType;
	uint32_t m_uiRelationshipID;
	std::optional<FamilyDate> m_DateOfMarriage, m_DateOfDivorce;
};
