/*
 * Gives scripts a hold on the minigames: it lets critters loose, brings things in a cave chamber
 * into view, unlocks chambers and tells whose turn it is at the telescope. LookAtInChamber has
 * ThingInChamber find the object or door in the current room, scrolls there with Finger and lets a
 * frame pass. The room comes from the HudManager and the chamber from CrystalCaves, so looking at
 * a chamber's door needs both to be on the same place.
 */
#include "debug/Finger.h"
#include "debug/PlayVerbs.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/minigames/critters/Critter.h"
#include "goals/minigames/critters/CritterHunt.h"
#include "goals/minigames/telescope/TelescopeGame.h"
#include "platform/Loop.h"
#include "platform/script/Script.h"
#include "screens/hud/HudManager.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/object/mining/MetalMiningObject.h"
#include "world/object/mining/TreasureChest.h"

namespace {
bool LetCritterLoose(const Script::Words& words)
{
	constexpr std::array<std::string_view, 4> kaKinds = {"mouse", "rat", "roach", "moth"};
	// A wrong number of words also gives the end, so one test covers it and an unknown kind.
	const auto kind = words.size() == 2 ? std::ranges::find(kaKinds, words[1]) : kaKinds.end();
	if (kind == kaKinds.end())
		return false;
	Room& room = *HudManager::CurrentRoom();
	// The place in kaKinds is the kind's number: mouse 0, rat 1, roach 2, moth 3. Reordering the
	// list would let another critter loose.
	CritterHunt::Instance()->LetLoose(int(kind - kaKinds.begin()), room);
	// In plain view: the dice may have put it beyond the screen, or under a button.
	if (*kind != "moth")
		CritterHunt::Instance()->GetCritter()->setPosition(room.GetRoomViewCentreX() + 150, 530);
	return true;
}

// A door gets the word as its name, by which it is then touched.
display::Node* ThingInChamber(const std::string& sWord)
{
	Room& room = *HudManager::CurrentRoom();
	// "Chest" matches only a treasure chest and "Seam" only a metal seam; any other word falls
	// through to the doors. The first match is taken.
	for (GameObject* pObject : room.GetGameObjects())
		if (sWord == "Chest" ? !!dynamic_cast<TreasureChest*>(pObject)
							 : sWord == "Seam" && dynamic_cast<MetalMiningObject*>(pObject))
			return pObject;
	// A door is known by the room behind it: the one leading to room 3 answers to "Chamber3".
	for (Door* pDoor : room.GetAllDoors())
		if (const int iBehind = CrystalCaves::Instance()->GetCurrentRoom()->GetConnectedRoom(*pDoor);
			sWord == "Chamber" + std::to_string(iBehind))
			return pDoor->setName(sWord), pDoor;
	// Throws instead of giving null, so the caller can use the result without a test.
	throw ScriptError{"this chamber has no " + sWord};
}

bool LookAtInChamber(const Script::Words& words)
{
	if (words.size() != 2)
		return false;
	Room& room = *HudManager::CurrentRoom();
	// Measured in the room's own coordinates, because ScrollTo compares the place with the centre
	// of the room's view.
	const display::Rectangle area = ThingInChamber(words[1])->bounds(&room);
	Finger::ScrollTo(room, area.x);
	Loop::Advance(Finger::kfFrame);
	return true;
}
} // namespace

void AddMinigameVerbs()
{
	Script::AddVerb("critter", LetCritterLoose);
	Script::AddVerb("look_at", LookAtInChamber);
	// The comma discards what UnlockRoomByID gives, so the verb succeeds once it has two words.
	// std::stoi throws if the second does not begin with a number.
	Script::AddVerb("blasted", [](const Script::Words& words) {
		return words.size() == 2 && (CrystalCaves::Instance()->UnlockRoomByID(std::stoi(words[1])), true);
	});
	Script::AddValue("chamber", [] { return std::to_string(CrystalCaves::Instance()->GetCurrentRoomID()); });
	Script::AddValue("telescope_turn",
					 [] { return GetMenu<TelescopeGame>()->IsPlayersTurn() ? "player" : "sky"; });
}
