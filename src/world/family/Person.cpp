/*
 * Keeps one person's names, dates, era and ties, and passes what concerns the body on to the
 * character, which is gone after Destroy(). Setting a date works out the era again unless the
 * options say otherwise: DetermineEra() goes by the person's own dates first and falls back on the
 * average of the relatives' era years. Lists of relatives are made afresh on each call, by
 * filtering m_aRelationships by type and by the side this person is on.
 */
#include "world/family/Person.h"

#include "game/play/GamePeople.h"
#include "platform/base/Date.h"
#include "platform/base/Value.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/house/room/Room.h"

// Whoever was born longer ago than this is taken to be dead.
static constexpr int kiLongestLife = 120;
static constexpr int kiPrimeOfLife = 50, kiChildhood = 14, kiGeneration = 30;

Person::Person(uint32_t uiID, int iGender, int iSkinColour)
	: Person(uiID, iGender, [=](Person* p) { return New<Character>(p, p->GetGender(), iSkinColour); })
{}

// Any gender but kiGenderMale becomes female. The body is made last, so makeBody can already read
// the ID and the gender from the person, though GetCharacter() is still null then.
Person::Person(uint32_t uiID, int iGender, const std::function<Ref<Character>(Person*)>& makeBody)
	: m_uiPersonID(uiID), m_iGender(iGender == kiGenderMale ? kiGenderMale : kiGenderFemale)
{
	m_Character = makeBody(this);
}

Person::~Person() = default;

void Person::Destroy()
{
	// The member is emptied first, so whatever the character's teardown asks of this person
	// already finds them without a body.
	if (Ref<Character> character = std::exchange(m_Character, nullptr))
		character->Destroy();
	m_aRelationships.clear();
}

// A family tree may know only one of the two.
std::string Person::GetFullName() const
{
	return m_Forename + (m_Forename.empty() || m_Surname.empty() ? "" : " ") + m_Surname;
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
bool Person::GetIsIll() const { return m_Character && m_Character->GetIsIll(); }

void Person::SetIsBaby(bool bBaby)
{
	if (m_Character)
		m_Character->SetIsBaby(bBaby);
}

void Person::SetIsToddler(bool bToddler)
{
	if (m_Character)
		m_Character->SetIsToddler(bToddler);
}

void Person::SetIsChild(bool bChild)
{
	if (m_Character)
		m_Character->SetIsChild(bChild);
}

void Person::SetIsOld(bool bOld)
{
	if (m_Character)
		m_Character->SetIsOld(bOld);
}

void Person::SetIsFriend(bool bFriend)
{
	if (m_Character)
		m_Character->SetIsFriend(bFriend);
}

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
	if (pRoom)
		pRoom->SetOwner(this);
}

void Person::SetLocation(Room* pRoom) { m_Location = pRoom; }

bool Person::HasBed() const { return m_Room && m_Room->GetBed(); }

void Person::SetInRoom(Room* pRoom)
{
	if (m_Character)
		m_Character->GetAIController()->SetInRoom(pRoom);
}

// Asking can also end the wish: once the room is no longer below the threshold the flag drops, and
// it stays down until SetWantsRoomImprovement(true).
bool Person::DoesWantRoomImprovement()
{
	return m_bWantsRoomImprovement =
			   m_bWantsRoomImprovement && FamilyManager::IsRoomBelowWhineThreshold(m_Room);
}

// ---- Dates

static bool IsKnown(const std::optional<FamilyDate>& date) { return date && date->valid(); }

void Person::SetDateOfBirth(std::optional<FamilyDate> date, const LifeDateOptions& options)
{
	m_DateOfBirth = std::move(date);
	// Death by age is only added here; a later date of birth revives nobody, SetNotDead() does. An
	// age of 120 still passes, 121 does not.
	m_bDead |= GetAge() > kiLongestLife;
	if (options.bNewEra)
		DetermineEra();
}

void Person::SetDateOfDeath(std::optional<FamilyDate> date, const LifeDateOptions& options)
{
	// A date counts as a death even if it is not valid(), and clearing it leaves the person dead.
	m_bDead |= date.has_value();
	m_DateOfDeath = std::move(date);
	if (options.bNewEra)
		DetermineEra();
}

int Person::GetAge() const { return IsKnown(m_DateOfBirth) ? Date().year() - m_DateOfBirth->year() : 0; }

Date Person::GetAssumedBirth() const
{
	if (IsKnown(m_DateOfBirth))
		return *m_DateOfBirth->ToDate();
	// The era year is taken for the prime of life: 1950 gives a birth in 1900, or in 1936 for a
	// child or toddler.
	return Date(m_iEraYear - (GetIsChild() || GetIsToddler() ? kiChildhood : kiPrimeOfLife), 0, 1);
}

Date Person::GetAssumedEnd() const { return IsKnown(m_DateOfDeath) ? *m_DateOfDeath->ToDate() : Date(); }

double Person::GetAssumedAgeDays() const
{
	return (GetAssumedEnd().time() - GetAssumedBirth().time()) / Date::kfDay;
}

// Runs to the present even for the dead, where GetAssumedAgeDays() stops at a known date of death.
double Person::GetAssumedHouseEntryDaysAgo() const
{
	return (Date().time() - GetAssumedBirth().time()) / Date::kfDay;
}

// ---- The era

void Person::SetEraYear(int iYear)
{
	m_iEraYear = iYear;
	SetEra(GamePeople::GetEraFromYear(iYear));
}

// A generation before one's child, after one's parent, and level with anybody else.
int Person::EraYearBy(const Relationship& relationship) const
{
	const int iYear = relationship.GetOtherPerson(this)->m_iEraYear;
	if (relationship.GetRelationshipType() != Relationship::kiRelationshipParentChild)
		return iYear;
	// The first person is the parent: a child at 1950 puts them at 1920, while a parent at 1950
	// puts their child at 1980.
	return iYear + (relationship.GetPerson1() == this ? -kiGeneration : kiGeneration);
}

void Person::DetermineEra()
{
	const int iLastYear = GetAssumedEnd().year();
	// Fifty years after birth, but no later than death or the present: born in 1900 and dead in
	// 1930 gives 1930, not 1950.
	if (IsKnown(m_DateOfBirth))
		return SetEraYear(std::min(m_DateOfBirth->year() + kiPrimeOfLife, iLastYear));
	// Only relatives who have an era count, each shifted by generation first: a child at 1950 and
	// a sibling at 1930 give (1920 + 1930) / 2 = 1925.
	int64_t iSum = 0, iCount = 0;
	for (const Relationship* pRelationship : m_aRelationships)
		if (pRelationship->GetOtherPerson(this)->m_iEra != GamePeople::kiEraNone)
			iSum += EraYearBy(*pRelationship), ++iCount;
	// A known death outweighs the relatives; with neither to go by, the era is the present.
	SetEraYear(IsKnown(m_DateOfDeath) || iCount == 0 ? iLastYear : static_cast<int>(iSum / iCount));
}

// Does by type what EraYearBy() does by relationship, so it works before the two are tied. Mother
// and daughter become father and son first, so two tests cover four types.
void Person::DetermineEraFromCreationSponsor(const Person* pSponsor, int iExtendedType)
{
	const int iKind = Relationship::ForGender(iExtendedType, kiGenderMale);
	SetEraYear(pSponsor->m_iEraYear + (iKind == Relationship::kiExtendedRelationTypeFather ? -kiGeneration
									   : iKind == Relationship::kiExtendedRelationTypeSon  ? kiGeneration
																						   : 0));
}

void Person::DetermineEraFromRelative_GEDCOM(const Person* pRelative)
{
	// Somebody not directly related leaves the era, the room and the confirmed flag as they were.
	const Relationship* pRelationship = GetRelationshipWith(pRelative);
	if (!pRelationship)
		return Trace("Person.DetermineEraFromRelative_GEDCOM() : Error  - relative is not directly related!");
	SetEraYear(EraYearBy(*pRelationship));
	if (m_Room)
		m_Room->InitDecor(m_iEraYear, {.bUseDefaults = true});
	m_bEraConfirmed_GEDCOM = true;
}

// ---- Relatives

void Person::AddRelationship(Relationship* pRelationship) { m_aRelationships.push_back(pRelationship); }

Relationship* Person::GetRelationshipWith(const Person* pOther) const
{
	for (Relationship* pRelationship : m_aRelationships)
		if (pRelationship->GetOtherPerson(this) == pOther)
			return pRelationship;
	return nullptr;
}

// Side::Second takes the ties in which this person is not the first; between parent and child that
// makes this one the child and the others the parents.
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

Person::People Person::GetFathers() const { return GetRelations(Relationship::kiExtendedRelationTypeFather); }
Person::People Person::GetMothers() const { return GetRelations(Relationship::kiExtendedRelationTypeMother); }

bool Person::IsPartner(const Person* pOther) const { return std::ranges::count(GetPartners(), pOther) > 0; }

Person::People Person::GetRelations(int iExtendedType) const
{
	constexpr People (Person::*kaOfEitherGender[])()
		const = {&Person::GetParents, &Person::GetChildren, &Person::GetSiblings, &Person::GetPartners};
	// The table has four entries, so friends (8 and 9) and unknown types must stop here.
	if (iExtendedType < 0 || iExtendedType > Relationship::kiExtendedRelationTypePartnerFemale) {
		Trace("Person.HasRelationCalled() : Unhandled case in switch.");
		return {};
	}
	// Halving picks the pair and the remainder the gender: sister, 5, gives the siblings and then
	// keeps the women.
	People aPeople = (this->*kaOfEitherGender[iExtendedType / 2])();
	std::erase_if(aPeople, [&](Person* p) {
		return p->m_iGender != Relationship::GetGenderOfRelationship(iExtendedType);
	});
	return aPeople;
}

Person* Person::GetRelationCalled(int iExtendedType, const std::string& sForename,
								  const std::string& sSurname) const
{
	for (Person* pRelative : GetRelations(iExtendedType))
		if (pRelative->m_Forename == sForename && pRelative->m_Surname == sSurname)
			return pRelative;
	return nullptr;
}

Value Person::GetAsServerDataObject() const
{
	if (!m_Room || !m_Character)
		return nullptr;
	Value record = {{"PersonID", m_uiPersonID}, {"RoomID", m_Room->GetRoomID()}, {"Forename", m_Forename},
					{"Nickname", m_Nickname},	{"Surname", m_Surname},			 {"Gender", m_iGender}};
	// What is not set is left out of the record. A date that is set goes out as text, valid() or
	// not.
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
