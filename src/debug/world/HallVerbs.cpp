/*
 * Adds verbs for the tuning game, birthdays, piggy banks and the checklist, and a value that tells
 * whether the owner is locked. The needle verb runs the game loop itself until the needle is
 * right; the others change the state at once and return.
 */
#include "debug/Finger.h"
#include "debug/PlayVerbs.h"
#include "debug/world/HouseVerbs.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/minigames/hall/Radio.h"
#include "goals/minigames/slider/SlidingMeter.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/Loop.h"
#include "platform/script/Script.h"
#include "service/Value.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/object/PiggyBank.h"

namespace {
// A tap holds its finger down at once, so the next line's lands where the needle is now.
bool AwaitNeedle(const Script::Words& words)
{
	// A baby's game in the current room comes first; the hall's radio is used only when there is
	// none.
	const House& house = TheHouse();
	Ref<const SliderMiniGame> game = house.GetCurrentRoom()->GetBabyMinigame();
	if (!game)
		game = house.GetEntranceHall()->GetRadio();
	if (!game || game->GetState() != SliderMiniGame::STATE_TUNING)
		throw ScriptError{"no needle moves"};
	if (words.size() != 2)
		return false;
	// Waits for the opposite side first and then for the wanted one, so it returns just as the
	// needle crosses over. For "red" that is off target, then on; for another word it is on, then
	// off.
	for (bool bOnTarget : {words[1] != "red", words[1] == "red"})
		do
			Loop::Advance(Finger::kfFrame);
		while (game->GetMeter().IsNeedleOnTarget() != bOnTarget);
	return true;
}

bool SetBorn(const Script::Words& words)
{
	// A wrong word count and a room without an owner both return false, while an unknown room
	// throws.
	Person* pPerson = words.size() == 5 ? RoomOfPlay(words[1])->GetOwner() : nullptr;
	if (!pPerson)
		return false;
	// A play counts the second number, the month, from 1 and FamilyDate from 0, so 3 is passed as
	// 2.
	pPerson->SetDateOfBirth(FamilyDate(std::stoi(words[2]), std::stoi(words[3]) - 1, std::stoi(words[4])),
							{.bNewEra = false});
	GameDataManager::Instance()->EditPerson(pPerson->GetAsServerDataObject());
	return true;
}

bool FillBank(const Script::Words& words)
{
	PiggyBank* pBank = words.size() == 3 ? RoomOfPlay(words[1])->m_pBank.get() : nullptr;
	if (!pBank)
		return false;
	pBank->SetBankSize(PiggyBank::BANK_SIZE_LARGE);
	pBank->SetMoney(std::stoi(words[2]));
	return true;
}
} // namespace

void AddHallVerbs()
{
	Script::AddVerb("needle", AwaitNeedle);
	Script::AddVerb("born", SetBorn);
	Script::AddVerb("rent", FillBank);
	Script::AddVerb("checklist", [](const Script::Words& words) {
		// The comma runs the call and yields true; a wrong word count stops before it.
		return words.size() == 2 && (GameMain::Instance()->ShowChecklist(std::stoi(words[1])), true);
	});
	Script::AddValue("owner", [] { return GameMain::Instance()->OwnerIsLocked() ? "held" : "free"; });
}
