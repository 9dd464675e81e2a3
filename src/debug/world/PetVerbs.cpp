/*
 * Adopts pets, touches them and reports their state. PetOfPlay finds a pet by its exact name and
 * throws when there is none, so a play adopts before it asks. The word "pet" is both a verb that
 * adopts and a value that reads the state.
 */
#include "debug/Finger.h"
#include "debug/PlayVerbs.h"
#include "debug/world/HouseVerbs.h"
#include "game/play/InPlay.h"
#include "platform/script/Script.h"
#include "world/house/room/Room.h"
#include "world/pets/PetManager.h"

namespace {
// In the order of the states.
constexpr const char* kaPetDoings[] = {"dormant", "idling",	  "walking", "looking", "trick",   "barking",
									   "sitting", "sleeping", "waking",	 "coming",	"leaving", "called",
									   "eating",  "called",	  "bathing", "called",	"posing"};

Pet& PetOfPlay(const std::string& sName)
{
	for (Pet* pPet : HousePets().GetAllPets())
		if (pPet->petName() == sName)
			return *pPet;
	throw ScriptError{"the house has no pet " + sName};
}

bool AdoptForPlay(const Script::Words& words)
{
	if (words.size() != 4)
		return false;
	// "pet Rex 2 hall" makes a pet of type 2 in the hall, starting at the fixed point 500, 500.
	Pet* pPet = HousePets().CreatePet(std::stoi(words[2]), RoomOfPlay(words[3]), Vec2F(500, 500),
									  {.sName = words[1]});
	// CreatePet can return null, and the verb then fails.
	if (pPet)
		pPet->SetTimeStamp(0);
	return pPet != nullptr;
}

bool TouchPet(const Script::Words& words)
{
	if (words.size() != 2 || !PetOfPlay(words[1]).stage())
		return false;
	const display::Point place = PetOfPlay(words[1]).localToGlobal(0, -50);
	Finger::Tap(place, 0.05);
	return true;
}
} // namespace

void AddPetVerbs()
{
	Script::AddVerb("pet", AdoptForPlay);
	Script::AddVerb("touch_pet", TouchPet);
	Script::AddValues("pet", [](const std::string& sName) -> std::string {
		const int iState = PetOfPlay(sName).GetState();
		// The state is the index, so 4 reads "trick", and 11, 13 and 15 all read "called". States
		// from 17 up, past the table, read "sitting".
		return iState < std::ssize(kaPetDoings) ? kaPetDoings[iState] : "sitting";
	});
	Script::AddValues("pet_here", [](const std::string& sName) -> std::string {
		return PetOfPlay(sName).GetLocation()->IsDisplayed() ? "yes" : "no";
	});
}
