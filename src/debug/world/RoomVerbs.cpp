/*
 * Decorates and litters rooms by name, and cleans the one on the screen with a real touch. Litter
 * and Clean work as a pair: one lays rubbish, the other taps a piece of it, and the "rubbish"
 * value counts what is left.
 */
#include "debug/Finger.h"
#include "debug/PlayVerbs.h"
#include "debug/world/HouseVerbs.h"
#include "game/play/InPlay.h"
#include "platform/script/Script.h"
#include "world/house/House.h"
#include "world/object/Rubbish.h"

namespace {
using Words = Script::Words;

Room& ShownRoom()
{
	House* pHouse = LoadedHouse();
	if (!pHouse || !pHouse->GetCurrentRoom())
		throw ScriptError{"no room is on the screen"};
	return *pHouse->GetCurrentRoom();
}

bool Decorate(const Words& words)
{
	if (words.size() < 3)
		return false;
	Room* pRoom = RoomOfPlay(words[1]);
	pRoom->ChangeWallpaper(std::atoi(words[2].c_str()), {.bLoad = true});
	// The flooring is optional; without a fourth word it stays as it is.
	if (words.size() > 3)
		pRoom->ChangeFlooring(std::atoi(words[3].c_str()));
	return true;
}

bool Litter(const Words& words)
{
	if (words.size() != 3)
		return false;
	// The old rubbish goes first, so that the new does not add to it.
	RoomOfPlay(words[1])->DeleteExistingRubbish();
	RoomOfPlay(words[1])->SetupRubbish(std::atoi(words[2].c_str()));
	return true;
}

// A real touch on the oldest piece, scrolled into view.
bool Clean(const Words&)
{
	Room& room = ShownRoom();
	// front() needs a piece, so an empty room must throw before it.
	if (!room.HasRubbish())
		throw ScriptError{"this room is clean"};
	Rubbish* pPiece = room.GetRubbish().front();
	// Scrolling comes before localToGlobal, because it changes where the piece lies on the screen.
	Finger::ScrollTo(room, pPiece->x());
	display::Point place = pPiece->localToGlobal(pPiece->width() / 2, pPiece->height() / 2);
	Finger::Tap(place);
	return true;
}
} // namespace

void AddRoomVerbs()
{
	Script::AddVerb("decorate", Decorate);
	Script::AddVerb("litter", Litter);
	Script::AddVerb("clean", Clean);
	Script::AddValue("scroll", [] { return std::to_string(int(ShownRoom().GetRoomOffsetX())); });
	Script::AddValues("rubbish", [](const std::string& sRoom) {
		return std::to_string(RoomOfPlay(sRoom)->GetRubbish().size());
	});
}
