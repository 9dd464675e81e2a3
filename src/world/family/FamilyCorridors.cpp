/*
 * Gives a person's room its doors to the rooms of relatives. Few relatives of a kind get doors of
 * their own; beyond a limit they share a corridor, which is built once and then reused. A Wing
 * describes one kind of relative through pointers to members, so that children, partners and
 * siblings run through the same Lead and Build. Lead counts the list of relatives as it stands, so
 * the new one has to be in it already.
 */
#include "world/family/FamilyCorridors.h"

#include "game/play/InPlay.h"
#include "world/family/Person.h"
#include "world/family/Relationship.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

namespace {
constexpr int kiPlainDoor = -1;

// The relatives of one kind, and the corridor that they get.
struct Wing
{
	Room* (RoomCorridors::*Get)() const;
	// The room refers to its corridor only weakly, so this reference doesn't keep the corridor
	// alive.
	void (RoomCorridors::*Set)(Weak<Room>);
	Person::People (Person::*Relatives)() const;
	int iRoomType;
	int iDoorType, iDoorTypeBack;
	int iRelation, iRelationInside;

	void Lead(Person& owner, const Person& relative, int iWall, size_t iMostWithout) const
	{
		// With a limit of 2, the first and second child get doors in the room. The third makes
		// Build move those two into a corridor, and then gets its own door there.
		Room* pRoom = owner.GetRoom();
		if ((owner.*Relatives)().size() <= iMostWithout)
			pRoom->AddDoor(iDoorType, iWall, relative.GetRoom(), iRelation);
		else
			AddInside((pRoom->*Get)() ? (pRoom->*Get)() : Build(owner, iWall), relative);
	}

	void AddInside(Room* pCorridor, const Person& relative) const
	{
		pCorridor->AddDoor(Door::kiDoorTypeLevel, Room::kiWallRear, relative.GetRoom(), iRelationInside);
	}

	// The doors that were there move into it.
	Room* Build(Person& owner, int iWall) const
	{
		Room* pRoom = owner.GetRoom();
		auto corridor = New<Room>(House::kuiCorridorRoomID, "", iRoomType);
		corridor->InitDecor(owner.GetEraYear(), {.bUseDefaults = true});
		// After InitDecor, so that the wallpaper and flooring of the owner's room replace the
		// defaults.
		corridor->SetDecor(pRoom->GetWallpaper(), pRoom->GetFlooring());
		corridor->SetOwner(&owner);
		TheHouse().AddRoomToHouse(corridor);
		(pRoom->*Set)(corridor);
		// The relative who caused the building has no door yet, so the loop passes over them and
		// Lead adds theirs afterwards.
		for (const Person* pRelative : (owner.*Relatives)())
			if (Door* pDoor = pRoom->GetDoorToRoom(pRelative->GetRoom())) {
				// The old doors go before the corridor's own is added, which leaves their places
				// on the wall free for it.
				pRoom->RemoveDoor(pDoor);
				AddInside(corridor, *pRelative);
			}
		pRoom->AddDoor(iDoorType, iWall, corridor, iRelation);
		// The way back lies on the wall opposite to the one by which the corridor is entered.
		corridor->AddDoor(iDoorTypeBack, Room::GetOppositeWall(iWall), pRoom, kiPlainDoor);
		corridor->LoadAssets(true);
		return corridor;
	}
};

// The only wing that changes level: down into the corridor and up again.
constexpr Wing kChildrenWing = {&RoomCorridors::GetChildCorridor,
								&RoomCorridors::SetChildCorridor,
								&Person::GetChildren,
								Room::kiRoomTypeChildCorridor,
								Door::kiDoorTypeDown,
								Door::kiDoorTypeUp,
								kiPlainDoor,
								kiPlainDoor};
constexpr Wing kPartnersWing = {&RoomCorridors::GetPartnerCorridor,
								&RoomCorridors::SetPartnerCorridor,
								&Person::GetPartners,
								Room::kiRoomTypePartnerCorridor,
								Door::kiDoorTypeLevel,
								Door::kiDoorTypeLevel,
								Relationship::kiExtendedRelationTypePartnerMale,
								Relationship::kiExtendedRelationTypePartnerMale};
constexpr Wing kSiblingsWing = {&RoomCorridors::GetSiblingCorridor,
								&RoomCorridors::SetSiblingCorridor,
								&Person::GetSiblings,
								Room::kiRoomTypeSiblingCorridor,
								Door::kiDoorTypeLevel,
								Door::kiDoorTypeLevel,
								Relationship::kiExtendedRelationTypeBrother,
								kiPlainDoor};
} // namespace

void FamilyCorridors::LeadToParent(const Person& owner, const Person& parent)
{
	// Parents never get a corridor, so each has a door of their own, marked as father or mother by
	// gender.
	owner.GetRoom()->AddDoor(
		Door::kiDoorTypeUp, Room::kiWallRear, parent.GetRoom(),
		Relationship::ForGender(Relationship::kiExtendedRelationTypeFather, parent.GetGender()));
}

// The house owner's front wall has the stairs to the living room as well.
void FamilyCorridors::LeadToChild(Person& owner, const Person& child)
{
	// That leaves the house owner one child's door at most before the corridor comes, and everyone
	// else two.
	kChildrenWing.Lead(owner, child, Room::kiWallFront, owner.GetIsHouseOwner() ? 1 : 2);
}

void FamilyCorridors::LeadToPartner(Person& owner, const Person& partner, int iWall)
{
	kPartnersWing.Lead(owner, partner, iWall, 1);
}

void FamilyCorridors::LeadToSibling(Person& owner, const Person& sibling, int iWall)
{
	kSiblingsWing.Lead(owner, sibling, iWall, 1);
}
