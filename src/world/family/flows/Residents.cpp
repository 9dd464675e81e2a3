/*
 * Holds the shared steps for bringing people into the house and taking them out. A newcomer goes
 * through Create and GiveRoom before Relate, since the room is decorated for the person's era and
 * Relate works on the rooms of both. DependantsOf finds who would be cut off by a deletion, and
 * TakeOut and PutBack move somebody out of a room and into one.
 */
#include "world/family/flows/Residents.h"

#include "engine/utility/ForEach.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/ai/AIController.h"
#include "world/character/ai/PathFinding.h"
#include "world/family/FamilyDoors.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"

Person* Residents::Create(const std::string& sForename, const std::string& sSurname, int iGender)
{
	Person* pPerson =
		FamilyManager::Instance()->CreateNewFamilyMember(iGender, Appearance::kiSkinColourWhite);
	pPerson->SetForename(sForename);
	pPerson->SetSurname(sSurname);
	pPerson->DetermineEra();
	pPerson->GetCharacter()->SetNameLabel(pPerson->GetFullName());
	pPerson->GetCharacter()->GetStats()->EnableForBuiltRooms();
	return pPerson;
}

Room* Residents::GiveRoom(Person& person)
{
	House& house = TheHouse();
	auto room = New<Room>(house.AllocateIDForNewRoom(), "", Room::kiRoomTypeFamilyRoom);
	house.AddRoomToHouse(room);
	person.SetRoom(room);
	room->InitDecor(person.GetEraYear(), {.bUseDefaults = true});
	room->LoadAssets(true);
	return room;
}

Relationship* Residents::Relate(Person& person, int iRelation, Person& sponsor)
{
	// Two relation numbers share each entry: 0 to 3 give parent and child, 4 and 5 sibling, 6 and
	// 7 partner. From 8 on, at() throws.
	constexpr std::array kaTypes = {Relationship::kiRelationshipParentChild,
									Relationship::kiRelationshipParentChild,
									Relationship::kiRelationshipSibling, Relationship::kiRelationshipPartner};
	// The parent comes first; otherwise the sponsor, whose walls are settled.
	const bool bParent = iRelation <= Relationship::kiExtendedRelationTypeMother;
	Relationship* pRelationship = FamilyManager::Instance()->CreateNewRelationship(
		bParent ? &person : &sponsor, bParent ? &sponsor : &person, kaTypes.at(iRelation / 2));
	FamilyDoors::Join(*pRelationship);
	for (Room* pRoom : {person.GetRoom(), sponsor.GetRoom()})
		if (pRoom->IsDisplayed())
			pRoom->redraw();
	return pRelationship;
}

Person::People Residents::DependantsOf(const Person& person)
{
	// No door of the house leads to a friend, nor to whoever lives behind one: they hang on nobody.
	const auto aRooms = PathFinding::RoomsLeftIfRoomWasDeleted(OwnersRoom(), nullptr);
	// Compares what the owner's room reaches with and without the person's room. If it reaches A,
	// B and C, and C only through B, then without B just A is left, and the people of C depend on
	// B's owner.
	const auto aRoomsLeft = PathFinding::RoomsLeftIfRoomWasDeleted(OwnersRoom(), person.GetRoom());
	Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	std::erase_if(aPeople, [&](const Person* p) {
		return p == &person || !aRooms.contains(p->GetRoom()) || aRoomsLeft.contains(p->GetRoom());
	});
	return aPeople;
}

void Residents::TakeOut(Person& person)
{
	if (Room* pRoom = person.GetLocation(); pRoom && ListHolds(pRoom->GetPeoplePresent(), &person))
		pRoom->RemovePersonFromRoom(&person);
}

void Residents::PutBack(Person& person, Room* pRoom, const Vec2F& vPosition)
{
	// Taken out of the present room first, so that nobody is listed in two. When no room is given,
	// they go to their own.
	TakeOut(person);
	(person.GetIsBaby() || !pRoom ? person.GetRoom() : pRoom)->AddPersonToRoom(&person, nullptr, vPosition);
	person.GetCharacter()->GetAIController()->StartIdleBehaviour(false);
}
