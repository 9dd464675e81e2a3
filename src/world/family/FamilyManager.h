#pragma once

#include "world/family/FamilyLineUp.h"
#include "world/family/Person.h"
#include "world/family/Relationship.h"

class Sprite;

struct AgeGroups
{
	bool bBabies = true, bOld = true;
	bool bChildren = true; // toddlers too
	bool bExcludeIll = true;
};

struct GenderSearch
{
	bool bExcludeOwner = true, bCountBabies = false;
};

// Everybody who lives or works in the house, and how they are related.
class FamilyManager : public Single<FamilyManager>, public FamilyLineUp
{
public:
	// Before a house is loaded, when it has been, and when its play begins and ends.
	void Initialise();
	void PostLoadInit();
	void Enter() { m_bHouseStructureModified = false; }
	void Exit();
	void Tick(double fSeconds);
	// Catches the needs up after an absence.
	void Progress(double fSeconds);

	// ---- People

	// With the next free id, or with one that is given.
	Person* CreateNewFamilyMember(int iGender, int iSkinColour);
	Person* AddPersonToFamily(uint32_t uiID, int iGender, int iSkinColour);
	// Only off the list: for somebody who has no relatives.
	void DeletePerson(Person* pPerson);
	// None for an id that nobody has.
	Person* GetFamilyMember(uint32_t uiID) const;
	Person* GetPersonByID(int iID) const { return GetFamilyMember(static_cast<uint32_t>(iID)); }
	// Without the staff.
	Person::People GetAllPeople() const;
	int GetTotalNumPeople() const;
	Person::People GetAllPeopleOfAge(const AgeGroups& groups = {}) const;
	// Those who are well, dressed and free to come; never the owner.
	Person::People GetPartyPeople(bool bNoChildren = false) const;
	// Neither the owner nor a baby, and somebody ill only when there is nobody else. Gender -1 is either.
	Person* GetRandomFamilyMember(const Person* pExclude = nullptr, int iGender = -1) const;
	// The same, but somebody well whom the player can walk up to. Of a large family some wait behind doors
	// that are still to be built.
	Person* GetRandomPersonWithinReach(const Person* pExclude = nullptr) const;
	bool ContainsPeopleOfGender(int iGender, const GenderSearch& search = {}) const;
	bool PersonGoingToRoom(Room* pRoom) const;
	// Anybody but the owner.
	bool PersonHasPriorityNeed(int iNeed) const;
	Person* GetIllPerson() const;
	// Relatives and friends who have a bed to be ill in.
	Person::People GetPotentialIllPeople() const;
	// One member is free for every level; further ones cost jewels.
	bool CanAddNewMember() const;
	int CalculateExtraCostToAddNewMember() const;
	// Its owner may wish for a better one.
	static bool IsRoomBelowWhineThreshold(const Room* pRoom);
	Value GetAllPeopleAsServerList() const;

	// ---- Relationships

	Relationship* CreateNewRelationship(Person* pPerson1, Person* pPerson2, int iType);
	Relationship* AddRelationshipToFamily(uint32_t uiID, Person* pPerson1, Person* pPerson2, int iType);
	// One with this id, or one of this type between the two.
	bool RelationshipExists(uint32_t uiID, const Person* pPerson1, const Person* pPerson2, int iType) const;
	const std::vector<Ref<Relationship>>& GetRelationships() const { return m_aRelationships; }
	Value GetAllRelationshipsAsServerList() const;

	// ---- The people on the screen

	// Those whose clothes stay loaded. A character asks when it is made.
	void SetStaticCharacters(std::vector<uint32_t> aIDs) { m_aStaticCharacters = std::move(aIDs); }
	bool IsStaticCharacter(uint32_t uiID) const;
	// For somebody who has come since the house was loaded. False when all places are taken.
	bool ClaimStaticPlace(uint32_t uiID);
	// Rooms or doors have changed: ways through the house must be planned anew.
	void SetHouseStructureModified() { m_bHouseStructureModified = true; }
	bool GetHouseStructureModified() const { return m_bHouseStructureModified; }
	// Switches on the needs for which the house has a room.
	void EnableFamilyStats();
	void ResetAllAI();
	void CreatePrams();
	// In a household large enough, one whose room is worth little asks for better.
	void PickRoomWhiner();
	void ReloadCharacterAtlas();
	void TurnOnPartyHats(bool bOn);
	void MakeAllPeopleVisible(bool bVisible);
	// None for somebody who has no portrait.
	Ref<Sprite> GetFamilyMemberMugshot(uint32_t uiID, int iWidth, int iHeight, bool bHappy = true) const;
	// Calls back when the portrait can be had, which may be at once.
	void LoadMugshot(const std::function<void()>& onReady, uint32_t uiID);

private:
	template <class Test> Person::People PeopleWho(Test test) const;
	template <class Action> void ForEachCharacter(Action action);

	std::vector<Ref<Person>> m_aPeople;
	std::vector<Ref<Relationship>> m_aRelationships;
	std::vector<uint32_t> m_aStaticCharacters;
	uint32_t m_uiNextFreePersonID = 0, m_uiNextFreeRelationshipID = 0;
	bool m_bHouseStructureModified = false;
};
