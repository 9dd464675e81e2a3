/*
 * Owns the people and relationships of the house and answers questions about them. Additions pass
 * through AddPersonToFamily and AddRelationshipToFamily, which also keep the next free ids ahead
 * of those in use. Questions about the family mostly filter through PeopleWho, which leaves the
 * staff out; what concerns bodies on the screen goes through ForEachCharacter, which includes
 * them. Initialise empties the house before a load, PostLoadInit sorts the people afterwards, and
 * Exit also starts the ids again from 0.
 */
#include "world/family/FamilyManager.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "engine/sprite/Sprite.h"
#include "engine/utility/ForEach.h"
#include "engine/utility/MathsHelper.h"
#include "platform/base/Value.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/ai/AIController.h"
#include "world/house/room/Room.h"

// The staff and a visitor have fixed ids above this, which the family's never reach.
static constexpr uint32_t kuiFamilyIDsEnd = 10000;

void FamilyManager::Initialise()
{
	// The line-up is dropped without EndLineUp, since its people are about to be destroyed and
	// need no new labels or orders. The next free ids stay as they are here.
	ForgetLineUp();
	for (Person* pPerson : m_aPeople)
		pPerson->Destroy();
	m_aPeople.clear();
	m_aRelationships.clear();
}

void FamilyManager::PostLoadInit()
{
	// Sorting brings equal ids side by side, which adjacent_find depends on. A pair is reported
	// but both people stay, and GetFamilyMember then finds the first of them.
	std::ranges::sort(m_aPeople, {}, &Person::GetPersonID);
	if (auto twin = std::ranges::adjacent_find(m_aPeople, {}, &Person::GetPersonID); twin != m_aPeople.end())
		Trace("Two family members have the same personID: " + twin[0]->GetFullName() + " and " +
			  twin[1]->GetFullName());
}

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
	// Keeps the next id above each family id seen: with 3 as the next, a given 7 moves it to 8,
	// and a given 2 leaves it at 3. Ids from 10000 up must not count, or new relatives would be
	// numbered among the staff.
	if (uiID < kuiFamilyIDsEnd)
		m_uiNextFreePersonID = std::max(m_uiNextFreePersonID, uiID + 1);
	return m_aPeople.emplace_back(New<Person>(uiID, iGender, iSkinColour));
}

Person* FamilyManager::GetFamilyMember(uint32_t uiID) const
{
	auto i = std::ranges::find(m_aPeople, uiID, &Person::GetPersonID);
	return i != m_aPeople.end() ? i->get() : nullptr;
}

void FamilyManager::DeletePerson(Person* pPerson)
{
	// The id is read before the list lets go of its reference, as the person may not outlive that.
	std::erase(m_aStaticCharacters, pPerson->GetPersonID());
	std::erase(m_aPeople, pPerson);
}

// Never the staff.
template <class Test> Person::People FamilyManager::PeopleWho(Test test) const
{
	Person::People aPeople;
	for (Person* pPerson : m_aPeople)
		if (!pPerson->GetIsNPC() && test(*pPerson))
			aPeople.push_back(pPerson);
	return aPeople;
}

Person::People FamilyManager::GetAllPeople() const
{
	return PeopleWho([](const Person&) { return true; });
}

// Agrees with the size of GetAllPeople() without building the list.
int FamilyManager::GetTotalNumPeople() const
{
	return static_cast<int>(std::ranges::count(m_aPeople, false, &Person::GetIsNPC));
}

static bool IsYoung(const Person& person) { return person.GetIsChild() || person.GetIsToddler(); }
// Somebody who goes about the house on their own.
static bool IsCompany(const Person& person) { return !person.GetIsHouseOwner() && !person.GetIsBaby(); }

// Each flag that is off takes a group away, and somebody who belongs to none of the groups stays.
// The ill are left out unless bExcludeIll is turned off. The owner is not filtered out.
Person::People FamilyManager::GetAllPeopleOfAge(const AgeGroups& groups) const
{
	return PeopleWho([&](const Person& p) {
		return (groups.bBabies || !p.GetIsBaby()) && (groups.bOld || !p.GetIsOld()) &&
			   (groups.bChildren || !IsYoung(p)) && !(groups.bExcludeIll && p.GetIsIll());
	});
}

Person::People FamilyManager::GetPartyPeople(bool bNoChildren) const
{
	return PeopleWho([&](const Person& p) {
		return IsCompany(p) && !p.GetIsIll() && !p.GetCharacter()->m_bHasTask &&
			   p.GetCharacter()->GetIsStaticCharacer() && !(bNoChildren && IsYoung(p));
	});
}

Person* FamilyManager::GetRandomFamilyMember(const Person* pExclude, int iGender) const
{
	constexpr int kiDraws = 51;
	const Person::People aPeople = GetAllPeople();
	// The owner is in this list too, so two people means one to choose from, and three are needed
	// when another is excluded.
	if (std::ssize(aPeople) < (pExclude ? 3 : 2))
		return nullptr;
	auto Fits = [&](const Person* p) {
		return IsCompany(*p) && p != pExclude && (iGender == -1 || p->GetGender() == iGender);
	};
	// Draws at random until somebody fits and is well. When 51 draws bring nobody, the list is
	// searched in order and the first who fits is taken, ill or not; null if there is none.
	for (int i = 0; i < kiDraws; ++i)
		if (Person* pDrawn = MathsHelper::AnyOf(aPeople); Fits(pDrawn) && !pDrawn->GetIsIll())
			return pDrawn;
	const auto first = std::ranges::find_if(aPeople, Fits);
	return first != aPeople.end() ? *first : nullptr;
}

Person* FamilyManager::GetRandomPersonWithinReach(const Person* pExclude) const
{
	// Filtered before the draw, unlike in GetRandomFamilyMember, so a single draw is enough and
	// nobody ill can be the answer.
	const Person::People aPeople = PeopleWho([&](const Person& p) {
		return IsCompany(p) && !p.GetIsIll() && &p != pExclude && p.GetLocation() &&
			   p.GetLocation()->IsBuilt();
	});
	return aPeople.empty() ? nullptr : MathsHelper::AnyOf(aPeople);
}

bool FamilyManager::ContainsPeopleOfGender(int iGender, const GenderSearch& search) const
{
	return std::ranges::any_of(GetAllPeople(), [&](const Person* p) {
		return p->GetGender() == iGender && !(search.bExcludeOwner && p->GetIsHouseOwner()) &&
			   (search.bCountBabies || !p->GetIsBaby());
	});
}

bool FamilyManager::PersonGoingToRoom(Room* pRoom) const
{
	// Goes through m_aPeople itself, so the staff count as well. People without a character are
	// passed over.
	return std::ranges::any_of(m_aPeople, [&](const Person* p) {
		return p->GetCharacter() && p->GetCharacter()->GetAIController()->MovingToRoom(pRoom);
	});
}

bool FamilyManager::PersonHasPriorityNeed(int iNeed) const
{
	return std::ranges::any_of(m_aPeople, [&](const Person* p) {
		return !p->GetIsHouseOwner() && p->GetCharacter() &&
			   p->GetCharacter()->GetStats()->HasPriorityNeed(iNeed);
	});
}

Person* FamilyManager::GetIllPerson() const
{
	// The first in the order of the list, staff included.
	auto i = std::ranges::find(m_aPeople, true, &Person::GetIsIll);
	return i != m_aPeople.end() ? i->get() : nullptr;
}

Person::People FamilyManager::GetPotentialIllPeople() const
{
	return PeopleWho([](const Person& p) { return IsCompany(p) && p.HasBed(); });
}

bool FamilyManager::IsRoomBelowWhineThreshold(const Room* pRoom)
{
	// Indexed by the room's upgrade level, and the limit itself still counts as below: a level 1
	// room worth 1500 is, one worth 1501 isn't. A level outside the table is traced and gives
	// false.
	constexpr int kaThresholds[] = {1300, 1500, 1750}; // of a basic, a comfort and a luxury room
	if (!pRoom)
		return false;
	if (pRoom->m_iUpgradeLevel >= 0 && pRoom->m_iUpgradeLevel < std::ssize(kaThresholds))
		return pRoom->GetRentalValue(true) <= kaThresholds[pRoom->m_iUpgradeLevel];
	Trace("WARNING: Wrong room upgrade level found at IsRoomBelowWhineThreshold in FamilyManager");
	return false;
}

void FamilyManager::PickRoomWhiner()
{
	constexpr size_t kiSmallestHousehold = 4;
	// Counts all of m_aPeople, with the owner and any staff.
	if (m_aPeople.size() < kiSmallestHousehold)
		return;
	const Person::People aCandidates = PeopleWho([](const Person& p) {
		return p.GetRoom() && p.GetRoom()->IsBuilt() && IsRoomBelowWhineThreshold(p.GetRoom()) &&
			   !p.GetIsBaby();
	});
	if (!aCandidates.empty())
		MathsHelper::AnyOf(aCandidates)->SetWantsRoomImprovement(true);
}

bool FamilyManager::CanAddNewMember() const
{
	// The owner is among those counted, which is why equality is enough: at level 5 a household of
	// five may still grow to six, the owner and five more.
	return PlayerStats::Instance()->GetLevel() >= GetTotalNumPeople();
}

int FamilyManager::CalculateExtraCostToAddNewMember() const
{
	// n is how far the list exceeds the level plus one, and never negative. At level 5 with 8
	// people, n is 2 and the price 5 + 3 = 8, times the multiplier. From n = 5 on, 5 + 15 reaches
	// the cap of 20.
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
	// The same rule as for people, but without an upper limit, since relationships have no
	// reserved ids.
	m_uiNextFreeRelationshipID = std::max(m_uiNextFreeRelationshipID, uiID + 1);
	Relationship* pRelationship =
		m_aRelationships.emplace_back(New<Relationship>(uiID, pPerson1, pPerson2, iType));
	// Both people must learn of it, as each answers for their own relatives. The list keeps the
	// reference; the caller gets a plain pointer.
	pPerson1->AddRelationship(pRelationship);
	pPerson2->AddRelationship(pRelationship);
	return pRelationship;
}

bool FamilyManager::RelationshipExists(uint32_t uiID, const Person* pPerson1, const Person* pPerson2,
									   int iType) const
{
	return std::ranges::any_of(m_aRelationships, [&](const Relationship* p) {
		// The two may be given in either order, so a parent and child entered the other way round
		// are found too. An id that is taken is a match whoever the people are.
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

bool FamilyManager::ClaimStaticPlace(uint32_t uiID)
{
	// Somebody who has a place already is not entered twice. The list stops growing at
	// MAX_LOADED_CLOTHES - 1 entries, after which newcomers get false.
	if (!IsStaticCharacter(uiID) && std::ssize(m_aStaticCharacters) < GameConfig::MAX_LOADED_CLOTHES - 1)
		m_aStaticCharacters.push_back(uiID);
	return IsStaticCharacter(uiID);
}

// Somebody's turn may send staff away, or bring them.
template <class Action> void FamilyManager::ForEachCharacter(Action action)
{
	ForEach(m_aPeople, [&](Person& person) {
		// Holding a reference keeps the body alive until its action is done, even if that action
		// removes the person from the house.
		if (Ref<Character> body = person.GetCharacter())
			action(*body);
	});
}

void FamilyManager::Tick(double fSeconds)
{
	ForEachCharacter([&](Character& body) { body.Tick(fSeconds); });
	// Cleared after everybody has had their turn, so a change made before this tick is seen by all
	// characters in it. Clearing it first would hide the change from them.
	m_bHouseStructureModified = false;
}

void FamilyManager::Progress(double fSeconds)
{
	ForEachCharacter([&](Character& body) { body.Progress(fSeconds); });
}

void FamilyManager::EnableFamilyStats()
{
	ForEachCharacter([](Character& body) { body.GetStats()->EnableForBuiltRooms(); });
}

void FamilyManager::ResetAllAI()
{
	ForEachCharacter([](Character& body) { body.GetAIController()->ResetAI(); });
}

void FamilyManager::CreatePrams()
{
	ForEachCharacter([](Character& body) {
		if (body.GetIsBaby())
			body.CreatePramIfNonExistant();
	});
}

void FamilyManager::ReloadCharacterAtlas()
{
	ForEachCharacter([](Character& body) { body.reloadAtlas(); });
}

void FamilyManager::TurnOnPartyHats(bool bOn)
{
	// Babies are passed false either way, so turning the hats on leaves them bareheaded.
	ForEachCharacter([&](Character& body) { body.SetWearingPartyHat(bOn && !body.GetIsBaby()); });
}

void FamilyManager::MakeAllPeopleVisible(bool bVisible)
{
	ForEachCharacter([&](Character& body) { body.SetVisible(bVisible); });
}

Ref<Sprite> FamilyManager::GetFamilyMemberMugshot(uint32_t uiID, int iWidth, int iHeight, bool bHappy) const
{
	const Person* pPerson = GetFamilyMember(uiID);
	return pPerson ? pPerson->GetCharacter()->GetMugshot(iWidth, iHeight, {.bAvatarMode = bHappy}) : nullptr;
}

void FamilyManager::LoadMugshot(const std::function<void()>& onReady, uint32_t uiID)
{
	const Person* pPerson = GetFamilyMember(uiID);
	Character* pBody = pPerson ? pPerson->GetCharacter() : nullptr;
	// Nothing to load for a static character, an active one or an id without a body. The callback
	// still runs, so the caller isn't left waiting.
	if (!pBody || pBody->GetIsStaticCharacer() || pBody->GetIsActive())
		return onReady();
	pBody->LoadMugshot(onReady);
}
