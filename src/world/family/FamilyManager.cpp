#include "world/family/FamilyManager.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "engine/sprite/Sprite.h"
#include "platform/base/Value.h"

// The staff and a visitor have fixed ids above this, which the family's never reach.
static constexpr uint32_t kuiFamilyIDsEnd = 10000;

void FamilyManager::Initialise()
{
	for (Person* pPerson : m_aPeople)
		pPerson->Destroy();
	m_aPeople.clear();
	m_aRelationships.clear();
}

void FamilyManager::PostLoadInit() { std::ranges::sort(m_aPeople, {}, &Person::GetPersonID); }

void FamilyManager::Exit()
{
	Initialise();
	m_uiNextFreePersonID = m_uiNextFreeRelationshipID = 0;
}

Person* FamilyManager::CreateNewFamilyMember(int iGender, int iSkinColour)
{
	return AddPersonToFamily(m_uiNextFreePersonID, iGender, iSkinColour);
}

Person* FamilyManager::AddPersonToFamily(uint32_t uiID, int iGender, int iSkinColour)
{
	if (uiID < kuiFamilyIDsEnd)
		m_uiNextFreePersonID = std::max(m_uiNextFreePersonID, uiID + 1);
	return m_aPeople.emplace_back(New<Person>(uiID, iGender, iSkinColour));
}

Person* FamilyManager::GetFamilyMember(uint32_t uiID) const
{
	auto i = std::ranges::find(m_aPeople, uiID, &Person::GetPersonID);
	return i != m_aPeople.end() ? i->get() : nullptr;
}

Person::People FamilyManager::GetAllPeople() const
{
	Person::People aPeople(m_aPeople.begin(), m_aPeople.end());
	std::erase_if(aPeople, std::mem_fn(&Person::GetIsNPC));
	return aPeople;
}

int FamilyManager::GetTotalNumPeople() const
{
	return static_cast<int>(std::ranges::count(m_aPeople, false, &Person::GetIsNPC));
}

Person::People FamilyManager::GetPotentialIllPeople() const
{
	Person::People aPeople = GetAllPeople();
	std::erase_if(aPeople, [](Person* p) { return p->GetIsHouseOwner() || p->GetIsBaby() || !p->HasBed(); });
	return aPeople;
}

bool FamilyManager::CanAddNewMember() const
{
	return PlayerStats::Instance()->GetLevel() >= GetTotalNumPeople();
}

int FamilyManager::CalculateExtraCostToAddNewMember() const
{
	const int n = std::max(static_cast<int>(m_aPeople.size()) - PlayerStats::Instance()->GetLevel() - 1, 0);
	return std::min(5 + n * (n + 1) / 2, 20) * GameConfig::JEWEL_MULTIPLIER;
}

Value FamilyManager::GetAllPeopleAsServerList() const
{
	Value records = Value::array();
	for (const Person* pPerson : GetAllPeople())
		records.push_back(pPerson->GetAsServerDataObject());
	return records;
}

Relationship* FamilyManager::CreateNewRelationship(Person* pPerson1, Person* pPerson2, int iType)
{
	return AddRelationshipToFamily(m_uiNextFreeRelationshipID, pPerson1, pPerson2, iType);
}

Relationship* FamilyManager::AddRelationshipToFamily(uint32_t uiID, Person* pPerson1, Person* pPerson2,
													 int iType)
{
	m_uiNextFreeRelationshipID = std::max(m_uiNextFreeRelationshipID, uiID + 1);
	Relationship* pRelationship =
		m_aRelationships.emplace_back(New<Relationship>(uiID, pPerson1, pPerson2, iType));
	pPerson1->AddRelationship(pRelationship);
	pPerson2->AddRelationship(pRelationship);
	return pRelationship;
}

bool FamilyManager::RelationshipExists(uint32_t uiID, const Person* pPerson1, const Person* pPerson2,
									   int iType) const
{
	return std::ranges::any_of(m_aRelationships, [&](const Relationship* p) {
		const bool bTheTwo = (p->GetPerson1() == pPerson1 && p->GetPerson2() == pPerson2) ||
							 (p->GetPerson1() == pPerson2 && p->GetPerson2() == pPerson1);
		return p->GetRelationshipID() == uiID || (bTheTwo && p->GetRelationshipType() == iType);
	});
}

Value FamilyManager::GetAllRelationshipsAsServerList() const
{
	Value records = Value::array();
	for (const Relationship* pRelationship : m_aRelationships)
		records.push_back(pRelationship->GetAsServerDataObject());
	return records;
}

bool FamilyManager::IsStaticCharacter(uint32_t uiID) const
{
	return GameConfig::LOAD_ALL_CLOTHES || std::ranges::count(m_aStaticCharacters, uiID) > 0;
}

Ref<Sprite> FamilyManager::GetFamilyMemberMugshot(uint32_t uiID, int iWidth, int iHeight, bool bHappy) const
{
	return nullptr;
}
