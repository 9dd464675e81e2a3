#pragma once

#include "world/family/Person.h"
#include "world/family/Relationship.h"

class Sprite;

// Everybody who lives or works in the house, and how they are related.
// Not built yet: people have no needs, portraits, prams or line-up; they are known, housed and saved.
class FamilyManager : public Single<FamilyManager>
{
public:
	// Before a house is loaded, when it has been, and when its play begins and ends.
	void Initialise();
	void PostLoadInit();
	void Enter() { m_bHouseStructureModified = false; }
	void Exit();
	void Tick(double fSeconds) { m_bHouseStructureModified = false; }
	void Progress(double fSeconds) {}

	// ---- People

	// With the next free id, or with one that is given.
	Person* CreateNewFamilyMember(int iGender, int iSkinColour);
	Person* AddPersonToFamily(uint32_t uiID, int iGender, int iSkinColour);
	// None for an id that nobody has.
	Person* GetFamilyMember(uint32_t uiID) const;
	Person* GetPersonByID(int iID) const { return GetFamilyMember(static_cast<uint32_t>(iID)); }
	// Without the staff.
	Person::People GetAllPeople() const;
	int GetTotalNumPeople() const;
	// Relatives and friends who have a bed to be ill in.
	Person::People GetPotentialIllPeople() const;
	// One member is free for every level; further ones cost jewels.
	bool CanAddNewMember() const;
	int CalculateExtraCostToAddNewMember() const;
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
	// Rooms or doors have changed: ways through the house must be planned anew.
	void SetHouseStructureModified() { m_bHouseStructureModified = true; }
	bool GetHouseStructureModified() const { return m_bHouseStructureModified; }
	void EnableFamilyStats() {}
	void ResetAllAI() {}
	void CreatePrams() {}
	void ReloadCharacterAtlas() {}
	bool IsInLineUpMode() const { return false; }
	void EndLineUp() {}
	// None for somebody who has no portrait.
	Ref<Sprite> GetFamilyMemberMugshot(uint32_t uiID, int iWidth, int iHeight, bool bHappy = true) const;
	void LoadMugshot(const std::function<void()>& onReady, uint32_t uiID) { onReady(); }

private:
	std::vector<Ref<Person>> m_aPeople;
	std::vector<Ref<Relationship>> m_aRelationships;
	std::vector<uint32_t> m_aStaticCharacters;
	uint32_t m_uiNextFreePersonID = 0, m_uiNextFreeRelationshipID = 0;
	bool m_bHouseStructureModified = false;
};
