#pragma once

#include "engine/utility/Vec2F.h"
#include "world/family/Person.h"

// The steps that all comings and goings share. None of them saves anything.
namespace Residents {
// In the registry and in plain clothes, but without a room.
Person* Create(const std::string& sForename, const std::string& sSurname, int iGender);
// One that is still to be built, and has no doors.
Room* GiveRoom(Person& person);
// Makes the person that relative of the sponsor, by one of Relationship's extended types, with the doors
// between their rooms.
Relationship* Relate(Person& person, int iRelation, Person& sponsor);
// Those whose rooms can only be reached through the person's.
Person::People DependantsOf(const Person& person);

// A dialog or an editor borrows somebody from the room that they are in, and gives them back. A baby goes
// home.
void TakeOut(Person& person);
void PutBack(Person& person, Room* pRoom, const Vec2F& vPosition);
} // namespace Residents
