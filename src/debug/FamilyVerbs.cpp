/*
 * Lets a script fill the house with people: first an owner, then relatives who are tied to
 * somebody already there. AddRelative looks the kinship word up in kaKin, finds the sponsor, has
 * NewResident make the person and a room, and then creates the relationship. Both verbs end by
 * handing an AddPersonData to the GameDataManager, which is how the newcomer gets into the saved
 * data. A relative needs a sponsor, so without an owner the short form of the verb fails.
 */
#include "debug/PlayVerbs.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "online/server/gamedata/AddPersonData.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/script/Script.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyDoors.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"

// People move in without the dialogs, and are saved as those would save them.
namespace {
// In a parent-child pair the first person is the parent, so father and mother are first and son
// and daughter are not. For siblings and partners the newcomer is entered as the second.
constexpr struct Kin
{
	const char* sWord;
	int iGender, iType;
	bool bIsFirst; // of the relationship's two people
} kaKin[] = {
	{"father", Person::kiGenderMale, Relationship::kiRelationshipParentChild, true},
	{"mother", Person::kiGenderFemale, Relationship::kiRelationshipParentChild, true},
	{"son", Person::kiGenderMale, Relationship::kiRelationshipParentChild, false},
	{"daughter", Person::kiGenderFemale, Relationship::kiRelationshipParentChild, false},
	{"brother", Person::kiGenderMale, Relationship::kiRelationshipSibling, false},
	{"sister", Person::kiGenderFemale, Relationship::kiRelationshipSibling, false},
	{"husband", Person::kiGenderMale, Relationship::kiRelationshipPartner, false},
	{"wife", Person::kiGenderFemale, Relationship::kiRelationshipPartner, false},
};

House* TheHouse() { return GameMain::Instance()->GetHouse(); }

// Makes the family room before the person, so that there is one to assign. The caller must have
// checked that there is a house.
Person* NewResident(const std::string& sForename, const std::string& sSurname, int iGender)
{
	auto room = New<Room>(TheHouse()->AllocateIDForNewRoom(), "", Room::kiRoomTypeFamilyRoom);
	TheHouse()->AddRoomToHouse(room);
	Person* pPerson =
		FamilyManager::Instance()->CreateNewFamilyMember(iGender, Appearance::kiSkinColourWhite);
	pPerson->SetForename(sForename);
	pPerson->SetSurname(sSurname);
	// The label is a copy of the full name as it is now, so both names have to be set before this.
	pPerson->GetCharacter()->SetNameLabel(pPerson->GetFullName());
	// Comes before InitDecor, which is given the person's era year.
	pPerson->DetermineEra();
	pPerson->SetRoom(room);
	room->InitDecor(pPerson->GetEraYear(), 0, 0, true);
	room->LoadAssets(true);
	return pPerson;
}

// owner Ada Smith
bool AddOwner(const Script::Words& words)
{
	if (words.size() != 3 || !TheHouse())
		return false;
	// With an owner in place the verb only checks: the same full name succeeds and changes
	// nothing, another one fails.
	if (const Person* pOwner = GameMain::Instance()->GetHouseOwner())
		return pOwner->GetFullName() == words[1] + " " + words[2];
	Ref<AddPersonData> data = GameMain::Instance()->AddHouseOwner(words[1], words[2], false);
	GameDataManager::Instance()->AddPerson(data);
	Person* pOwner = data->GetPerson();
	TheHouse()->GetCurrentRoom()->AddPersonToRoom(pOwner, nullptr, Vec2F(QMR::kiScreenWidth / 2, 500));
	pOwner->GetCharacter()->GetAIController()->SetAIControl(AIController::kiAIControlPlayerControl);
	return true;
}

// relative father Tom [of Ada]
bool AddRelative(const Script::Words& words)
{
	if (words.size() != 3 && words.size() != 5)
		return false;
	// Compares a std::string with a C string, so the contents decide and not the pointers. An
	// unknown word gives the end of the table, which is tested below before pKin is used.
	const Kin* pKin = std::ranges::find(kaKin, words[1], &Kin::sWord);
	// Three words mean the house owner as sponsor. With five, the fifth word is matched against
	// forenames, and if several people share it the last one found is taken.
	Person* pSponsor = words.size() == 3 ? GameMain::Instance()->GetHouseOwner() : nullptr;
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (words.size() == 5 && pPerson->GetForename() == words[4])
			pSponsor = pPerson;
	// Tested before anything is created, so a failed verb leaves no room or person behind.
	if (pKin == std::end(kaKin) || !pSponsor)
		return false;

	Person* pNew = NewResident(words[2], pSponsor->GetSurname(), pKin->iGender);
	// With Ada as sponsor, "relative father Tom" enters Tom first and Ada second, while "relative
	// son Ben" enters Ada first and Ben second.
	Relationship* pRelationship = FamilyManager::Instance()->CreateNewRelationship(
		pKin->bIsFirst ? pNew : pSponsor, pKin->bIsFirst ? pSponsor : pNew, pKin->iType);
	FamilyDoors::Join(*pRelationship);
	TheHouse()->GetLivingRoom()->AddPersonToRoom(pNew);
	pNew->GetCharacter()->RestoreAIControl();
	auto data = New<AddPersonData>(pNew, pNew->GetRoom());
	// Attached before AddPerson, so the person and the tie are handed over together.
	data->AddRelationship(pRelationship);
	GameDataManager::Instance()->AddPerson(data);
	return true;
}
} // namespace

void AddFamilyVerbs()
{
	Script::AddVerb("owner", AddOwner);
	Script::AddVerb("relative", AddRelative);
	Script::AddValue("people", [] { return std::to_string(FamilyManager::Instance()->GetTotalNumPeople()); });
}
