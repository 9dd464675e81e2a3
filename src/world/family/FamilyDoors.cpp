/*
 * Puts the doors between rooms that a relationship calls for, one in each of the two rooms. Join
 * picks the kind of door from the relationship's type; parents and children get fixed walls, while
 * partners and siblings go through LeadSideways, which settles the wall first. A SharedDoor then
 * extends the door that a room has for that kind of relative, or adds it. With the corridor switch
 * on, FamilyCorridors takes over that last step.
 */
#include "world/family/FamilyDoors.h"

#include "data/config/DebugSettings.h"
#include "game/play/InPlay.h"
#include "world/family/FamilyCorridors.h"
#include "world/family/Person.h"
#include "world/family/Relationship.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

namespace {
constexpr int kiNoRelation = -1;

// One of a room's shared doors.
struct SharedDoor
{
	// Pointers to the room's own getter and adder, so that one Lead serves all five kinds of door.
	Door* (RoomDoors::*Get)() const;
	Door* (RoomDoors::*Add)(int, int, Room*, int);
	int iType, iRelation;

	// The first relative of a kind makes the door and fixes its wall. For later ones the door is
	// there already, so their room is connected to it and iWall has no effect.
	void Lead(Room* pFrom, Room* pTo, int iWall) const
	{
		if (Door* pDoor = (pFrom->*Get)())
			pDoor->AddConnectedRoom(pTo);
		else
			(pFrom->*Add)(iType, iWall, pTo, iRelation);
	}
};
constexpr SharedDoor kChildren = {&RoomDoors::GetChildrenDoor, &RoomDoors::AddChildrenDoor,
								  Door::kiDoorTypeDown, kiNoRelation};
constexpr SharedDoor kFathers = {&RoomDoors::GetFathersDoor, &RoomDoors::AddFathersDoor, Door::kiDoorTypeUp,
								 Relationship::kiExtendedRelationTypeFather};
constexpr SharedDoor kMothers = {&RoomDoors::GetMothersDoor, &RoomDoors::AddMothersDoor, Door::kiDoorTypeUp,
								 Relationship::kiExtendedRelationTypeMother};
constexpr SharedDoor kPartners = {&RoomDoors::GetPartnersDoor, &RoomDoors::AddPartnersDoor,
								  Door::kiDoorTypeLevel, Relationship::kiExtendedRelationTypePartnerMale};
constexpr SharedDoor kSiblings = {&RoomDoors::GetSiblingsDoor, &RoomDoors::AddSiblingsDoor,
								  Door::kiDoorTypeLevel, Relationship::kiExtendedRelationTypeBrother};

// The wall that the room has settled on, else the one that faces the other room's door.
int ChooseWall(const Room* pRoom, const Room* pOther, bool bPartners)
{
	const auto possible =
		bPartners ? &RoomDoors::GetPossibleWallsForPartners : &RoomDoors::GetPossibleWallsForSiblings;
	// An undecided room follows a decided one: if the other room's door is on its left wall, this
	// one goes to the wall opposite to left, so that the two face each other. If both are
	// undecided, or this room has settled, its own probable wall is taken.
	if ((pRoom->*possible)() == Room::kiWallLeftOrRight && (pOther->*possible)() != Room::kiWallLeftOrRight)
		return Room::GetOppositeWall((pOther->*possible)());
	return bPartners ? pRoom->GetProbableWallsForPartners() : pRoom->GetProbableWallsForSiblings();
}

void LeadSideways(Room* pFrom, Room* pTo, bool bPartners, int iWall)
{
	// Whatever is neither left nor right counts as not chosen, kiWallToBeChosen included.
	if (iWall != Room::kiWallLeft && iWall != Room::kiWallRight)
		iWall = ChooseWall(pFrom, pTo, bPartners);
	if (DebugSettings::Instance()->m_bUseCorridors)
		(bPartners ? FamilyCorridors::LeadToPartner
				   : FamilyCorridors::LeadToSibling)(*pFrom->GetOwner(), *pTo->GetOwner(), iWall);
	else
		(bPartners ? kPartners : kSiblings).Lead(pFrom, pTo, iWall);
}
} // namespace

void FamilyDoors::Join(const Relationship& relationship, int iWall1, int iWall2)
{
	Room* pRoom1 = relationship.GetPerson1()->GetRoom();
	Room* pRoom2 = relationship.GetPerson2()->GetRoom();
	const int iType = relationship.GetRelationshipType();
	// In a parent and child relationship person 1 is the parent and person 2 the child; the doors
	// below rely on that order.
	if (iType == Relationship::kiRelationshipParentChild && DebugSettings::Instance()->m_bUseCorridors) {
		FamilyCorridors::LeadToChild(*relationship.GetPerson1(), *relationship.GetPerson2());
		FamilyCorridors::LeadToParent(*relationship.GetPerson2(), *relationship.GetPerson1());
	} else if (iType == Relationship::kiRelationshipParentChild) {
		const bool bFather = relationship.GetPerson1()->GetGender() == Person::kiGenderMale;
		kChildren.Lead(pRoom1, pRoom2, Room::kiWallFront);
		(bFather ? kFathers : kMothers).Lead(pRoom2, pRoom1, Room::kiWallRear);
	} else if (iType == Relationship::kiRelationshipPartner || iType == Relationship::kiRelationshipSibling) {
		LeadSideways(pRoom1, pRoom2, iType == Relationship::kiRelationshipPartner, iWall1);
		// Room 1 has its door by now, so a choice of wall for room 2 can take it into account.
		LeadSideways(pRoom2, pRoom1, iType == Relationship::kiRelationshipPartner, iWall2);
	}
}

void FamilyDoors::JoinOwner(const Person& owner)
{
	constexpr int kiWallPos = 290, kiTallerBy = 30;
	Room* pLivingRoom = TheHouse().GetLivingRoom();
	pLivingRoom->AddDoor(
		Door::kiDoorTypeUp, Room::kiWallRear, owner.GetRoom(), kiNoRelation,
		{.iWallPos = kiWallPos, .sTexture = "shared/RELATIVES_DOOR", .iOffsetY = -kiTallerBy});
	owner.GetRoom()->AddDoor(Door::kiDoorTypeDown, Room::kiWallFront, pLivingRoom, kiNoRelation);
}

// Both doors are put into the friend's room; the living room and the friends' room get none here.
void FamilyDoors::JoinFriend(const Person& person)
{
	const House& house = TheHouse();
	person.GetRoom()->AddDoor(Door::kiDoorTypeDown, Room::kiWallFront, house.GetLivingRoom(), kiNoRelation);
	person.GetRoom()->AddDoor(Door::kiDoorTypeLevel, Room::kiWallLeft,
							  house.GetRoomByID(House::m_iFriendsRoomID), kiNoRelation);
}
