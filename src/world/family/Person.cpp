#include "world/family/Person.h"

#include "platform/base/Date.h"
#include "platform/base/Value.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/house/room/Room.h"

// Whoever was born longer ago than this is taken to be dead.
static constexpr int kiLongestLife = 120;
static constexpr int kiPrimeOfLife = 50, kiGeneration = 30;

Person::Person(uint32_t uiID, int iGender, int iSkinColour)
	: m_uiPersonID(uiID),
	  m_iGender(iGender == kiGenderMale ? kiGenderMale : kiGenderFemale),
	  m_Character(New<Character>(uiID, m_iGender, FamilyManager::Instance()->IsStaticCharacter(uiID)))
{
	m_Character->Dress({.iSkinColour = iSkinColour});
}

Person::Person(uint32_t uiID, int iGender, Ref<Character> character)
	: m_uiPersonID(uiID), m_iGender(iGender), m_Character(std::move(character))
{}

Person::~Person() = default;

void Person::Destroy()
{
	if (Ref<Character> character = std::exchange(m_Character, nullptr))
		character->dispose();
	m_aRelationships.clear();
}

std::string Person::GetPossesiveName() const
{
	return GetFullName() + (m_Surname.ends_with('s') || m_Surname.ends_with('S') ? "'" : "'s");
}

bool Person::GetIsBaby() const { return m_Character && m_Character->GetAppearance().bBaby; }
bool Person::GetIsToddler() const { return m_Character && m_Character->GetAppearance().bToddler; }
bool Person::GetIsChild() const { return m_Character && m_Character->GetAppearance().bChild; }
bool Person::GetIsOld() const { return m_Character && m_Character->GetAppearance().bOld; }
bool Person::GetIsFriend() const { return m_Character && m_Character->GetAppearance().bFriend; }
bool Person::GetIsNPC() const { return m_Character && m_Character->GetIsNPC(); }

void Person::Select()
{
	if (m_Character)
		m_Character->Select();
}

void Person::Deselect()
{
	if (m_Character)
		m_Character->Deselect();
}

void Person::SetRoom(Room* pRoom)
{
	m_Room = pRoom;
	pRoom->SetOwner(this);
}

void Person::SetLocation(Room* pRoom) { m_Location = pRoom; }

bool Person::HasBed() const { return m_Room && m_Room->GetBed(); }

void Person::SetDateOfBirth(std::optional<FamilyDate> date)
{
	m_bDead |= date && date->valid() && Date().year() - date->year() > kiLongestLife;
	m_DateOfBirth = std::move(date);
	DetermineEra();
}

void Person::SetDateOfDeath(std::optional<FamilyDate> date)
{
	m_bDead |= date.has_value();
	m_DateOfDeath = std::move(date);
	DetermineEra();
}

void Person::DetermineEra()
{
	const bool bBorn = m_DateOfBirth && m_DateOfBirth->valid(),
			   bDied = m_DateOfDeath && m_DateOfDeath->valid();
	const int iLastYear = bDied ? m_DateOfDeath->year() : Date().year();
	m_iEraYear = bBorn ? std::min(m_DateOfBirth->year() + kiPrimeOfLife, iLastYear) : iLastYear;
	if (bBorn || bDied)
		return;
	int64_t iSum = 0, iCount = 0;
	for (const Relationship* pRelationship : m_aRelationships)
		if (const int iYear = pRelationship->GetOtherPerson(this)->m_iEraYear) {
			iSum += iYear, ++iCount;
			if (pRelationship->GetRelationshipType() == Relationship::kiRelationshipParentChild)
				iSum += pRelationship->GetPerson1() == this ? -kiGeneration : kiGeneration;
		}
	if (iCount > 0)
		m_iEraYear = static_cast<int>(iSum / iCount);
}

void Person::AddRelationship(Relationship* pRelationship) { m_aRelationships.push_back(pRelationship); }

Relationship* Person::GetRelationshipWith(const Person* pOther) const
{
	for (Relationship* pRelationship : m_aRelationships)
		if (pRelationship->GetOtherPerson(this) == pOther)
			return pRelationship;
	return nullptr;
}

Person::People Person::Relatives(int iType, Side eSide) const
{
	People aPeople;
	for (const Relationship* pRelationship : m_aRelationships)
		if (pRelationship->GetRelationshipType() == iType &&
			(eSide == Side::Either || (pRelationship->GetPerson1() == this) == (eSide == Side::First)))
			aPeople.push_back(pRelationship->GetOtherPerson(this));
	return aPeople;
}

Person::People Person::GetParents() const
{
	return Relatives(Relationship::kiRelationshipParentChild, Side::Second);
}

Person::People Person::GetChildren() const
{
	return Relatives(Relationship::kiRelationshipParentChild, Side::First);
}

Person::People Person::GetSiblings() const
{
	return Relatives(Relationship::kiRelationshipSibling, Side::Either);
}

Person::People Person::GetPartners() const
{
	return Relatives(Relationship::kiRelationshipPartner, Side::Either);
}

Value Person::GetAsServerDataObject() const
{
	if (!m_Room || !m_Character)
		return nullptr;
	Value record = {{"PersonID", m_uiPersonID}, {"RoomID", m_Room->GetRoomID()}, {"Forename", m_Forename},
					{"Nickname", m_Nickname},	{"Surname", m_Surname},			 {"Gender", m_iGender}};
	if (m_BirthdayTS != 0)
		record["BirthdayTS"] = m_BirthdayTS;
	if (m_DateOfBirth)
		record["DOB"] = m_DateOfBirth->text();
	if (m_DateOfDeath)
		record["DOD"] = m_DateOfDeath->text();
	record["EraYear"] = m_iEraYear;
	m_Character->GetAppearance().AddToRecord(record, m_iGender == kiGenderMale, m_bIsHouseOwner);
	return record;
}
