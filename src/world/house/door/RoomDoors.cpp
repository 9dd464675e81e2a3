/*
 * Keeps a room's list of doors and runs the player's walk through them. Adding or removing a
 * single door changes m_aDoors first, then places the pictures, works the width out with
 * ResizeRoom and marks the house structure as modified. Weak slots remember the doors of the
 * relations and the door being walked to, and Discard clears those that point at a door that goes.
 * A click that passes its checks reaches WalkToDoor, which either moves the view at once or starts
 * a walk that ends in one of two callbacks.
 */
#include "world/house/door/RoomDoors.h"

#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_Hearts.h"
#include "engine/sprite/ColouredPoly.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/special/MoveableDoor.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/door/DoorLooks.h"

namespace {
void GiveHearts(Door& door)
{
	door.m_Particles = New<ParticleEmitter_Hearts>("particles", "heart", 40, &door);
	door.m_Particles->setPos(0, 100);
	door.m_Particles->setEmissionRate(700, 900);
	door.m_Particles->setDestroyWhenEmpty(false);
}

bool IsToParent(const Door& door)
{
	return door.m_Relationship == Relationship::kiExtendedRelationTypeFather ||
		   door.m_Relationship == Relationship::kiExtendedRelationTypeMother;
}
} // namespace

RoomDoors::RoomDoors(Room& room) : m_Room(room) {}

RoomDoors::~RoomDoors() = default;

Door* RoomDoors::AddDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation,
						 const AddDoorOptions& options)
{
	// An explicit wall position makes the door a custom one; -1 asks for the next place on the
	// wall.
	bool bCustom = options.iWallPos != -1;
	DoorLook look = options.bInvisible ? DoorLooks::Painted(m_Room)
									   : DoorLooks::Choose(m_Room, *pConnectingRoom, iType, iWall, iRelation,
														   options.sTexture);
	// GetWallPosOfNewDoor counts the doors already on the wall, so it has to run before the
	// push_back below: with two there, the new door gets index 2, the third place.
	Ref<Door> pDoor = New<Door>(iType, iWall, bCustom ? options.iWallPos : GetWallPosOfNewDoor(iWall),
								&m_Room, pConnectingRoom, std::move(look), options.iOffsetY);
	pDoor->setCustomPos(bCustom);
	pDoor->m_Relationship = iRelation;
	if (DoorLooks::IsPartner(iRelation) && iWall != kiWallRear)
		GiveHearts(*pDoor);

	// The list must hold the door before ResizeRoom runs, since the width depends on the doors.
	m_aDoors.push_back(pDoor);
	SetDoorGfxPos(pDoor);
	ResizeRoom();
	FamilyManager::Instance()->SetHouseStructureModified();
	return pDoor;
}

Door* RoomDoors::AddRelationDoor(Weak<Door>& slot, int iType, int iWall, Room* pConnectingRoom, int iRelation)
{
	// A slot that still has its door wins, and the type, wall and room passed in are then ignored.
	// Discard empties the slot, so a removed door can be added again.
	if (!slot)
		slot = AddDoor(iType, iWall, pConnectingRoom, iRelation);
	return slot;
}

Door* RoomDoors::AddSiblingsDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation)
{
	return AddRelationDoor(m_SiblingsDoor, iType, iWall, pConnectingRoom, iRelation);
}

Door* RoomDoors::AddChildrenDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation)
{
	return AddRelationDoor(m_ChildrenDoor, iType, iWall, pConnectingRoom, iRelation);
}

Door* RoomDoors::AddPartnersDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation)
{
	return AddRelationDoor(m_PartnersDoor, iType, iWall, pConnectingRoom, iRelation);
}

Door* RoomDoors::AddMothersDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation)
{
	return AddRelationDoor(m_MothersDoor, iType, iWall, pConnectingRoom, iRelation);
}

Door* RoomDoors::AddFathersDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation)
{
	return AddRelationDoor(m_FathersDoor, iType, iWall, pConnectingRoom, iRelation);
}

void RoomDoors::RemoveDoor(Door* pDoor)
{
	// Erasing may drop the last strong reference, yet Discard and the wall lookup below still use
	// the door. This one keeps it alive to the end of the method.
	Ref<Door> pHeld = pDoor;
	if (std::erase(m_aDoors, pHeld) == 0) {
		Trace("Room.RemoveDoor() : Door does not exist in this room.");
		return;
	}
	Discard(pDoor);
	// Comes after the erase, so that the wall is laid out without the removed door.
	RepositionDoorsOnWall(pDoor->GetDoorWall());
	ResizeRoom();
	FamilyManager::Instance()->SetHouseStructureModified();
}

void RoomDoors::RemoveDoors()
{
	// The list is already empty when the first door is discarded, while the exchanged vector keeps
	// the doors alive for the loop. Unlike RemoveDoor, this does not mark the house as modified.
	for (Door* pDoor : std::exchange(m_aDoors, {}))
		Discard(pDoor);
}

void RoomDoors::Discard(Door* pDoor)
{
	pDoor->removeFromParent();
	pDoor->Destroy();
	// There is no stop at the first match, because one door can be in a relation's slot and in
	// m_PlayerExitDoor at once.
	for (Weak<Door>* pSlot : {&m_SiblingsDoor, &m_ChildrenDoor, &m_PartnersDoor, &m_MothersDoor,
							  &m_FathersDoor, &m_PlayerExitDoor})
		if (pSlot->get() == pDoor)
			*pSlot = nullptr;
}

int RoomDoors::GetNumDoorsOnWall(int iWall) const
{
	return int(std::ranges::count(m_aDoors, iWall, &Door::GetDoorWall));
}

Door* RoomDoors::GetFirstDoor() const { return m_aDoors.empty() ? nullptr : m_aDoors.front().get(); }

Door* RoomDoors::GetDoorToRoom(const Room* pRoom) const
{
	for (Door* pDoor : m_aDoors)
		if (pDoor->LeadsTo(pRoom))
			return pDoor;
	return nullptr;
}

void RoomDoors::LockDoors(bool bLocked)
{
	for (Door* pDoor : m_aDoors)
		pDoor->Lock(bLocked);
}

void RoomDoors::ChangeDoorTexture()
{
	// The doors of relatives whose rooms nobody has built yet stay bare.
	for (Door* pDoor : m_aDoors)
		if (pDoor->GetConnectingRoom()->IsFamilyRoom() && pDoor->GetConnectingRoom()->m_bFinished)
			pDoor->ChangeDoorTexture();
}

void RoomDoors::RedrawAllInteriorDoors(bool bUpload)
{
	for (Door* pDoor : m_aDoors) {
		pDoor->Draw();
		if (bUpload)
			pDoor->DrawImage();
	}
}

void RoomDoors::AddDoorMarkers()
{
	// Clearing first makes a repeated call replace the markers instead of stacking them.
	RemoveDoorMarkers();
	for (Door* pDoor : m_aDoors)
		if (pDoor->GetDoorWall() == kiWallRear && IsToParent(*pDoor)) {
			// For a door at wall position 300 the area covers x from 446 to 638 and y from 96 to
			// 384.
			m_doorEditorRectangleList.push_back(
				New<ColouredPoly>(pDoor->GetDoorWallPos() + 146, 96, 192, 288, 0xFF0000, 0.5));
			m_Room.AddToRoomLayer(m_doorEditorRectangleList.back(), Room::kiRoomLayerCharRear);
		}
}

void RoomDoors::RemoveDoorMarkers()
{
	for (ColouredPoly* pMarker : std::exchange(m_doorEditorRectangleList, {}))
		pMarker->dispose();
}

std::vector<Rect> RoomDoors::GetRoomMarkerRectList() const
{
	std::vector<Rect> aRects;
	for (const ColouredPoly* pMarker : m_doorEditorRectangleList) {
		display::Rectangle area = pMarker->getRect();
		aRects.emplace_back(area.x, area.y, area.width, area.height);
	}
	return aRects;
}

void RoomDoors::InitialiseMoveableDoors()
{
	// With neither parent's door the furniture stays as it is. The removal further down therefore
	// concerns a room that has just one of the two.
	if (!m_FathersDoor && !m_MothersDoor)
		return;
	// Loops over a copy, because RemoveFurniture may change the room's own list.
	for (FurnitureObject* pItem : std::vector(m_Room.GetFurniture())) {
		auto* pMoveable = dynamic_cast<MoveableDoor*>(pItem);
		if (!pMoveable)
			continue;
		int iKind = pMoveable->GetDoorType();
		if (iKind != MoveableDoor::kiMoveableDoorTypeFather &&
			iKind != MoveableDoor::kiMoveableDoorTypeMother)
			Trace(
				"Room.InitialiseMoveableDoors() : Trying to initialize a moveable door with wrong door type");
		else if (Door* pDoor =
					 iKind == MoveableDoor::kiMoveableDoorTypeFather ? m_FathersDoor : m_MothersDoor)
			pMoveable->SetDoor(pDoor);
		else {
			// The item stands for the parent whose door this room lacks, so it goes from the room
			// and from the server.
			m_Room.RemoveFurniture(pItem);
			FurnitureManager::Instance()->DeleteFurnitureObjectFromServer(pItem);
		}
	}
}

void RoomDoors::DoorClicked(Door* pDoor)
{
	GameMain::Instance()->ResetTimeSinceActivity();
	Character* pPlayer = m_Room.GetPlayerCharacter();
	// The tutorial holds the player in place, and still wants doors walked through.
	if (pPlayer && pPlayer->GetAIController()->IsLocked() && !Tutorial::Instance()->Running())
		return;
	if (pDoor->GetConnectingRoom()->IsBuilt())
		WalkToDoor(pDoor, pDoor->GetConnectingRoom());
}

void RoomDoors::ConnectedRoomClicked(Door* pDoor, Room* pRoom)
{
	// Stricter than DoorClicked: a locked player is refused even while the tutorial runs.
	GameMain::Instance()->ResetTimeSinceActivity();
	Character* pPlayer = m_Room.GetPlayerCharacter();
	if (pPlayer && pPlayer->GetAIController()->IsLocked())
		return;
	if (pRoom->m_iBuildState == Room::kiBuildStateComplete)
		WalkToDoor(pDoor, pRoom);
}

void RoomDoors::WalkToDoor(Door* pDoor, Room* pDestination)
{
	Character* pPlayer = m_Room.GetPlayerCharacter();
	if (!pPlayer) {
		TheHouse().TraverseToRoom(pDestination);
		return;
	}
	// This cancels a walk to another door, and is over at once for a player who stands at this one.
	pPlayer->GetAIController()->StartPlayerWalkToDestBehaviour(
		pDoor->GetDoorEntryPos(),
		Bind(&m_Room, &RoomDoors::PlayerGoToDoorComplete, Weak<Door>(pDoor), Weak<Room>(pDestination)),
		Bind(&m_Room, &RoomDoors::PlayerGoToDoorCancelled));
	// The walk may complete inside the call above. PlayerGoToDoorComplete has then already cleared
	// m_PlayerExitDoor, and setting it here would leave a stale door behind.
	if (m_Room.IsExiting())
		return;
	// Set only after the new walk has started, because cancelling an earlier one runs
	// PlayerGoToDoorCancelled, which would wipe the new door.
	m_PlayerExitDoor = pDoor;
	m_Room.StartTrackingPlayer();
}

// Weak handles, so that a walk in progress does not keep a door or room alive that is removed
// meanwhile.
void RoomDoors::PlayerGoToDoorComplete(Weak<Door> door, Weak<Room> destination)
{
	SoundManager::PlayOneOfThree("CharsEnterOrLeaveRoom");
	TheHouse().TraverseToRoom(destination, m_Room.GetPlayerPerson(), {.pCaveDoor = door});
	m_PlayerExitDoor = nullptr;
}

void RoomDoors::PlayerGoToDoorCancelled() { m_PlayerExitDoor = nullptr; }
