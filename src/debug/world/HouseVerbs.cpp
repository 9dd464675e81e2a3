/*
 * Turns a play's words into rooms, and moves through, opens and resizes them. RoomOfPlay is the
 * shared lookup, used by the other verbs too, and matches a word against NameOf or the room's id.
 * Verbs that change rooms let a running transition finish first and then wait out their own, so
 * the next line of a play meets a settled house.
 */
#include "debug/world/HouseVerbs.h"

#include "debug/Finger.h"
#include "debug/PlayVerbs.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "platform/Loop.h"
#include "platform/script/Script.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/blasting/Mound.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/door/RoomlessDoor.h"
#include "world/house/special/indoors/BathRoom.h"

namespace {
using Words = Script::Words;

// clang-format off
constexpr std::pair<int, const char*> kaNames[] = {
	{House::m_iExteriorRoomID, "exterior"}, {House::m_iEntranceHallRoomID, "hall"}, {House::m_iLivingRoomID, "livingroom"},
	{House::m_iKitchenID, "kitchen"},       {House::m_iUtilityRoomID, "laundry"},   {House::m_iBathroomID, "bathroom"},
	{House::m_iGardenID, "garden"},         {House::m_iOrchardID, "orchard"},       {House::m_iHubRoomID, "hub"},
	{House::m_iAtticID, "attic"},           {House::m_iPhotoRoomID, "photoroom"},   {House::m_iPetRoomID, "petroom"},
	{House::m_iPoolRoomID, "pool"},         {House::m_iBallRoomID, "ballroom"},     {House::m_iPressingRoomID, "workshop"},
	{House::m_iBeeRoomID, "bees"},          {House::m_iFriendsRoomID, "friends"},   {House::m_iCavesRoomID, "caves"},
	{House::m_iSewingRoomID, "sewingroom"}, {House::m_iFarmRoomID, "field"},        {House::m_iCinemaRoomID, "cinema"},
	{House::m_iGymRoomID, "gym"},           {House::m_iGarageID, "garage"},         {House::m_iStablesID, "stables"},
};
// clang-format on

House& HouseInPlay()
{
	if (!LoadedHouse())
		throw ScriptError{"there is no house"};
	return TheHouse();
}

// A built-in name wins over an owner's forename, and a room with neither goes by its id.
// RoomOfPlay compares against this, so a change here changes which words plays can use.
std::string NameOf(const Room& room)
{
	for (auto [iID, sName] : kaNames)
		if (room.GetRoomID() == uint32_t(iID))
			return sName;
	return room.GetOwner() ? room.GetOwner()->GetForename() : std::to_string(room.GetRoomID());
}

Room* Named(const Words& words) { return RoomOfPlay(words.size() > 1 ? words[1] : ""); }

void WaitOutTransition()
{
	// The house is asked again after every three frames, and there is no limit on the wait.
	while (HouseInPlay().IsTransitioningRooms())
		for (int i = 0; i < 3; ++i)
			Loop::Advance(Finger::kfFrame);
}

// A real touch, high on the door, where neither people nor the HUD's buttons are.
bool TapDoor(const Words& words)
{
	// The current room is read only after the transition, since the door must belong to the room
	// that is finally shown.
	WaitOutTransition();
	Room* pRoom = HouseInPlay().GetCurrentRoom();
	Door* pDoor = pRoom ? pRoom->GetDoorToRoom(Named(words)) : nullptr;
	if (!pDoor)
		throw ScriptError{"no door of this room leads there"};
	display::Rectangle area = pDoor->GetClickArea();
	// Worked out afresh at each call, because scrolling the room moves the door. For an area at y
	// 100 with height 200 the finger lands at 180.
	auto Place = [&] { return pDoor->localToGlobal(area.x + area.width / 2, area.y + area.height * 0.4); };
	auto IsInView = [&] { return Place().x >= 0 && Place().x < QMR::kiScreenWidth * QMR::m_stageScale; };
	// On a narrow screen the buttons lie over stairs that are not in the middle.
	if (!IsInView() || pDoor->GetDoorWall() == Room::kiWallFront) {
		// Tracking stops before the offset is set by hand, so that the two do not compete over the
		// scroll.
		pRoom->StopTrackingPlayer();
		pRoom->SetRoomOffsetXFromDoor(pDoor);
	}
	// The scroll may not have brought the door into view, so it is checked again before the tap.
	if (!IsInView())
		throw ScriptError{"the door is beyond the end of the room"};
	display::Point place = Place();
	Finger::Tap(place);
	// The walk there; a dialog may hold it up for good.
	for (int i = 0; i < 600 && pRoom->GetExitDoor(); ++i)
		Loop::Advance(Finger::kfFrame);
	WaitOutTransition();
	return true;
}

bool GoTo(const Words& words)
{
	WaitOutTransition();
	HouseInPlay().TraverseToRoom(Named(words), HouseOwner());
	WaitOutTransition();
	// The outcome is judged by the room reached, so a traverse that was refused or led elsewhere
	// returns false.
	return HouseInPlay().GetCurrentRoom() == Named(words);
}

bool Open(const Words& words)
{
	// Takes any number of rooms and redraws the house once at the end. An unknown word throws
	// midway, leaving the earlier rooms built but the house not redrawn.
	for (size_t i = 1; i < words.size(); ++i) {
		Room* pRoom = RoomOfPlay(words[i]);
		pRoom->SetBuilt();
		pRoom->SetupPersitantRoomNames();
	}
	HouseInPlay().redraw();
	return true;
}

bool Resize(const Words& words)
{
	if (words.size() != 3)
		return false;
	Named(words)->SetUpgradeLevel(std::atoi(words[2].c_str()));
	Named(words)->ResizeRoom();
	return true;
}

std::string CurrentRoom()
{
	// Uses LoadedHouse and not HouseInPlay, so a play may ask before there is a house and gets
	// "none" instead of an error.
	House* pHouse = LoadedHouse();
	return pHouse && pHouse->GetCurrentRoom() ? NameOf(*pHouse->GetCurrentRoom()) : "none";
}

std::string BuildState(const std::string& sRoom)
{
	// The build state is the index: 0 is "no" and 3 is "yes". A state outside the four throws from
	// at().
	return std::array{"no", "building", "locked", "yes"}.at(RoomOfPlay(sRoom)->m_iBuildState);
}
} // namespace

Room* RoomOfPlay(const std::string& sWord)
{
	// Both the name and the number work: Tom's room with id 12 answers to "Tom" and "12". The
	// first match in the house's order wins.
	for (Room* pRoom : HouseInPlay().GetRooms())
		if (sWord == NameOf(*pRoom) || sWord == std::to_string(pRoom->GetRoomID()))
			return pRoom;
	throw ScriptError{"the house has no room '" + sWord + "'"};
}

void AddHouseVerbs()
{
	Script::AddVerb("door", TapDoor);
	Script::AddVerb("goto", GoTo);
	Script::AddVerb("open", Open);
	Script::AddVerb("resize", Resize);
	Script::AddVerb("hatch", [](const Words&) {
		return FunctionalObjectManager::Instance()->GetMound()->SetUpgradeState(Mound::kiDug), true;
	});
	Script::AddValue("room", CurrentRoom);
	Script::AddValue("cubicle", [] {
		return HouseInPlay().GetBathroom()->GetToiletDoor()->isLocked() ? "taken" : "free";
	});
	Script::AddValues("built", BuildState);
	Script::AddValues(
		"width", [](const std::string& sRoom) { return std::to_string(RoomOfPlay(sRoom)->GetRoomWidth()); });
}
