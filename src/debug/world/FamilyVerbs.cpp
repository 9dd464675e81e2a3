/*
 * Moves people in by script and tells who is related to whom. The owner has to come first, since
 * relatives are tied to the owner or to somebody already in the family. Each new person is put
 * into a room, given a way of being controlled and handed to GameDataManager as AddPersonData.
 * People are looked up by forename, and the first match is taken.
 */
#include "debug/world/FamilyVerbs.h"

#include "debug/PlayVerbs.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/gamedata/AddPersonData.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/script/Script.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/family/flows/Residents.h"
#include "world/house/House.h"

static Person* FirstCalled(const std::string& sForename)
{
	// Held in a variable, so that the search and the comparison with end() use the same list.
	const Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	const auto found = std::ranges::find(aPeople, sForename, &Person::GetForename);
	return found != aPeople.end() ? *found : nullptr;
}

Person& PersonOfPlay(const std::string& sForename)
{
	if (Person* pPerson = FirstCalled(sForename))
		return *pPerson;
	throw ScriptError{"nobody is called " + sForename};
}

// People move in without the dialogs, and are saved as those would save them.
namespace {
// In the order of Relationship's extended types.
constexpr const char* kaKin[] = {"father",	"mother", "son",	 "daughter",
								 "brother", "sister", "husband", "wife"};

// owner Ada Smith
bool AddOwner(const Script::Words& words)
{
	if (words.size() != 3 || !LoadedHouse())
		return false;
	// Asking again for the same owner succeeds and changes nothing; another name fails, as the
	// house has one already.
	if (const Person* pOwner = HouseOwner())
		return pOwner->GetFullName() == words[1] + " " + words[2];
	Ref<AddPersonData> data = GameMain::Instance()->AddHouseOwner(words[1], words[2], false);
	GameDataManager::Instance()->AddPerson(data);
	Person* pOwner = data->GetPerson();
	TheHouse().GetCurrentRoom()->AddPersonToRoom(pOwner, nullptr, Vec2F(QMR::kiScreenWidth / 2, 500));
	pOwner->GetCharacter()->GetAIController()->SetAIControl(AIController::kiAIControlPlayerControl);
	return true;
}

// move_in Ada Smith
bool MoveIn(const Script::Words& words)
{
	// The owner must be there before the house can be named after them.
	if (!AddOwner(words))
		return false;
	Tutorial::Instance()->Init();
	Ghost::Instance()->OnSetHouseName(HouseOwner()->GetPossesiveName() + " House");
	HudManager::Instance()->ShowButtons();
	return true;
}

// relative father Tom [of Ada]
bool AddRelative(const Script::Words& words)
{
	if (words.size() != 3 && words.size() != 5)
		return false;
	// The position in kaKin is the number of the relation: father is 0 and daughter 3. A word that
	// isn't there gives the array's size, which is refused below.
	const int iRelation = int(std::ranges::find(kaKin, words[1]) - std::begin(kaKin));
	// Without "of Ada" the owner is meant. In the long form the name is the fifth word.
	Person* pSponsor = words.size() == 3 ? HouseOwner() : FirstCalled(words[4]);
	if (iRelation == std::ssize(kaKin) || !pSponsor)
		return false;

	// The surname is taken from the sponsor and the sex follows from the relation, so "relative
	// father Tom" needs neither.
	Person* pNew =
		Residents::Create(words[2], pSponsor->GetSurname(), Relationship::GetGenderOfRelationship(iRelation));
	auto data = New<AddPersonData>(pNew, Residents::GiveRoom(*pNew));
	// The relationship goes into the data before AddPerson receives it, so that both are handed
	// over together.
	data->AddRelationship(Residents::Relate(*pNew, iRelation, *pSponsor));
	TheHouse().GetLivingRoom()->AddPersonToRoom(pNew);
	// So that the play knows where to find them.
	pNew->GetCharacter()->GetAIController()->SetAIControl(AIController::kiAIControlStayInRoom);
	GameDataManager::Instance()->AddPerson(data);
	return true;
}

// "Tom, Sue", or "nobody".
std::string KinOf(const std::string& sForename, Person::People (Person::*pRelatives)() const)
{
	std::string sNames;
	if (const Person* pPerson = FirstCalled(sForename))
		for (const Person* pRelative : (pPerson->*pRelatives)())
			sNames += (sNames.empty() ? "" : ", ") + pRelative->GetForename();
	return sNames.empty() ? "nobody" : sNames;
}
} // namespace

void AddFamilyVerbs()
{
	Script::AddVerb("owner", AddOwner);
	Script::AddVerb("move_in", MoveIn);
	Script::AddValues("parents", [](const std::string& s) { return KinOf(s, &Person::GetParents); });
	Script::AddValues("children", [](const std::string& s) { return KinOf(s, &Person::GetChildren); });
	Script::AddValues("siblings", [](const std::string& s) { return KinOf(s, &Person::GetSiblings); });
	Script::AddValues("partners", [](const std::string& s) { return KinOf(s, &Person::GetPartners); });
	// Somebody who isn't in the family counts as not seen, without an error.
	Script::AddValues("seen", [](const std::string& sForename) {
		const Person* pPerson = FirstCalled(sForename);
		return std::string(pPerson && pPerson->GetCharacter()->visible() ? "yes" : "no");
	});
	Script::AddValue("ceremony", [] {
		return std::string(GameMain::Instance()->IsWelcomeCeremonyActive() ? "yes" : "no");
	});
	Script::AddVerb("relative", AddRelative);
	Script::AddValue("people", [] { return std::to_string(FamilyManager::Instance()->GetTotalNumPeople()); });
}
