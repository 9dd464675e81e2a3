/*
 * Lets scripts stock the house's appliances, scroll to one and read its state. Verbs and values
 * alike find their object by its id through WorkingObject, which ends the script's step with a
 * ScriptError when the house has none.
 */
#include "debug/Finger.h"
#include "debug/PlayVerbs.h"
#include "platform/Loop.h"
#include "platform/script/Script.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/house/room/Room.h"

namespace {
FunctionalObject& WorkingObject(const std::string& sWord)
{
	// The comparison counts as 0 or 1, so just a leading quotation mark is cut off.
	const std::string sID = sWord.substr(sWord.starts_with('"')); // an id with a blank is in quotes
	FunctionalObject* pObject = FunctionalObjectManager::Instance()->GetFunctionalObjectFromID(sID);
	if (!pObject)
		throw ScriptError{"the house has no " + sID};
	return *pObject;
}

bool FaceObject(const Script::Words& words)
{
	if (words.size() != 2)
		return false;
	const FunctionalObject& object = WorkingObject(words[1]);
	if (!object.IsOnScreen())
		throw ScriptError{words[1] + " is not in this room"};
	Room& room = *object.GetRoom();
	Finger::ScrollTo(room, object.GetPosition().x);
	// One frame has to pass for the scrolling to show before the next command.
	Loop::Advance(Finger::kfFrame);
	return true;
}

// What lasts for ever would bring staff into the house.
bool Supply(const Script::Words&)
{
	for (const char* pID : {"DVDPlayer", "KitchenTable", "Toilet", "WashingBasket"}) {
		FunctionalObject& object = WorkingObject(pID);
		const auto longest = std::ranges::max_element(object.GetRows(), {}, &ConsumableSettings::m_fEnergy);
		// Item indices are one higher than the type: type 3 is stocked as item 4.
		object.SetItemIndex(longest->m_iType + 1);
		object.SetState(FunctionalObject::kiStateStocked);
		object.SetDirty();
	}
	return true;
}
} // namespace

void AddApplianceVerbs()
{
	Script::AddVerb("supply", Supply);
	Script::AddVerb("face", FaceObject);
	Script::AddValues(
		"holds", [](const std::string& sID) { return std::to_string(WorkingObject(sID).GetItemIndex()); });
	// The remaining time is divided by 60 and rounded to the nearest minute, so 70 gives 1.
	Script::AddValues("minutes", [](const std::string& sID) {
		return std::to_string(std::lround(WorkingObject(sID).GetConsumableTimeRemaining() / 60));
	});
	Script::AddValues(
		"model", [](const std::string& sID) { return std::to_string(WorkingObject(sID).GetUpgradeLevel()); });
}
