/*
 * Dresses, places and touches people, so that a play can set up a scene with known looks and
 * positions. BodyOfPlay finds the character by forename through PersonOfPlay, which covers the
 * whole house and not only room owners. Standing and touching need the person to be in the house
 * already.
 */
#include "debug/Finger.h"
#include "debug/PlayVerbs.h"
#include "debug/world/FamilyVerbs.h"
#include "debug/world/HouseVerbs.h"
#include "platform/script/Script.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

namespace {
Character& BodyOfPlay(const std::string& sForename) { return *PersonOfPlay(sForename).GetCharacter(); }

// looks Tom old 1 hair 53 glasses 2
bool SetLooks(const Script::Words& words)
{
	using A = Appearance;
	// Maps a play's words to members of Appearance, so a new word needs only a new entry.
	static const std::map<std::string, int A::*> s_Numbers = {
		{"skin", &A::iSkinColour}, {"hair", &A::iHairStyle},   {"beard", &A::iFacialHairStyle},
		{"top", &A::iUpperBody},   {"bottom", &A::iLowerBody}, {"shoes", &A::iShoes},
		{"glasses", &A::iGlasses}, {"hat", &A::iHeadWear},	   {"costume", &A::iFullCostume}};
	static const std::map<std::string, bool A::*> s_Ages = {
		{"baby", &A::bBaby}, {"toddler", &A::bToddler}, {"child", &A::bChild}, {"old", &A::bOld}};
	// Verb and name are followed by pairs, so the count is even and at least 4, as in "looks Tom
	// hair 53".
	if (words.size() < 4 || words.size() % 2)
		return false;
	Character& body = BodyOfPlay(words[1]);
	// The changes go into a copy, and an unknown word returns before Dress, so nobody ends up half
	// changed. Parts not named keep their looks.
	Appearance looks = body.GetAppearance();
	for (size_t i = 2; i < words.size(); i += 2)
		if (const int iNumber = std::atoi(words[i + 1].c_str()); s_Numbers.contains(words[i]))
			looks.*s_Numbers.at(words[i]) = iNumber;
		else if (s_Ages.contains(words[i]))
			looks.*s_Ages.at(words[i]) = iNumber;
		else
			return false;
	body.Dress(looks);
	return true;
}

// stand Tom hall 400 500
bool StandStill(const Script::Words& words)
{
	if (words.size() != 5)
		return false;
	Character& body = BodyOfPlay(words[1]);
	Person* pPerson = body.GetPerson();
	// The room is looked up before the person leaves the old one, so an unknown room throws with
	// nobody moved.
	Room* pRoom = RoomOfPlay(words[2]);
	pPerson->GetLocation()->RemovePersonFromRoom(pPerson);
	pRoom->AddPersonToRoom(pPerson, nullptr, Vec2F(std::atoi(words[3].c_str()), std::atoi(words[4].c_str())));
	body.GetAIController()->StartIdleBehaviour();
	// The owner is left unlocked; everybody else is held at the spot.
	if (!body.IsOwner())
		body.GetAIController()->LockPosition();
	body.ShowBabyForEditor(true, 40, 0);
	return true;
}

// A real touch on somebody's chest.
bool TouchPerson(const Script::Words& words)
{
	// A character that is not on the stage can't be tapped, so the verb fails.
	if (words.size() != 2 || !BodyOfPlay(words[1]).stage())
		return false;
	const display::Point place = BodyOfPlay(words[1]).localToGlobal(60, 170);
	Finger::Tap(place, 0.1);
	return true;
}
} // namespace

void AddLooksVerbs()
{
	Script::AddVerb("looks", SetLooks);
	Script::AddVerb("stand", StandStill);
	Script::AddVerb("touch_person", TouchPerson);
}
