/*
 * Moves residents between rooms and reports what they do and where they stand. People are found
 * through their rooms: ResidentCalled asks RoomOfPlay and takes the room's owner, so somebody who
 * owns no room can't be reached here. The roam verb leaves the person under control again, free to
 * walk on.
 */
#include "debug/PlayVerbs.h"
#include "debug/world/HouseVerbs.h"
#include "platform/script/Script.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

// Where people are, and what they do there.
namespace {
// Since the lookup is by room, a room's id works as well as the forename. A room without an owner
// throws.
Character& ResidentCalled(const std::string& sName)
{
	const Person* pPerson = RoomOfPlay(sName)->GetOwner();
	if (!pPerson)
		throw ScriptError{"nobody is called " + sName};
	return *pPerson->GetCharacter();
}

// roam Tom hall 300 500
bool RoamFrom(const Script::Words& words)
{
	if (words.size() != 5)
		return false;
	Character& body = ResidentCalled(words[1]);
	// The lock and the current action go first, so that neither carries over into the new place.
	body.GetAIController()->UnlockPosition();
	body.GetAIController()->CancelCurrentAction();
	// Somebody may be in no room at all, and then there is nothing to leave.
	if (Room* pFrom = body.GetPerson()->GetLocation())
		pFrom->RemovePersonFromRoom(body.GetPerson());
	RoomOfPlay(words[2])->AddPersonToRoom(body.GetPerson(), nullptr,
										  Vec2F(std::stod(words[3]), std::stod(words[4])));
	body.GetAIController()->SetAIControl(body.IsOwner() ? AIController::kiAIControlPlayerControl
														: AIController::kiAIControlAIControl);
	return true;
}

std::string DoingOf(const std::string& sName)
{
	const Character& body = ResidentCalled(sName);
	const AIController& mind = *body.GetAIController();
	// An action counts only once its goal position is reached; until then it is treated as none.
	const int iAction = mind.GetIsInGoalPosition() ? mind.GetCurrentGoalAction() : AIController::kiActionNone;
	// The order is the priority, as the first true entry is reported: somebody who walks with a
	// baby is "walking", not "carrying".
	const std::pair<bool, const char*> kaDoings[] = {
		{mind.IsMoving(), "walking"},
		{body.GetIsSitting(), "sitting"},
		{body.GetIsSleeping(), "sleeping"},
		{body.GetIsBathing(), "bathing"},
		{body.isCarryingBaby(), "carrying"},
		{iAction == AIController::kiActionHug, "hugging"},
		{iAction == AIController::kiActionTalk, "talking"},
		{iAction == AIController::kiActionDance, "dancing"},
	};
	auto doing = std::ranges::find(kaDoings, true, &std::pair<bool, const char*>::first);
	return doing != std::end(kaDoings) ? doing->second : "nothing";
}
} // namespace

void AddLifeVerbs()
{
	Script::AddVerb("roam", RoamFrom);
	Script::AddValues("doing", DoingOf);
	Script::AddValues("feet_x", [](const std::string& sName) {
		// Rounded to the nearest whole number, so 299.6 reads "300".
		return std::to_string(std::lround(ResidentCalled(sName).GetPosition().x));
	});
	Script::AddValues("feet_y", [](const std::string& sName) {
		return std::to_string(std::lround(ResidentCalled(sName).GetPosition().y));
	});
}
