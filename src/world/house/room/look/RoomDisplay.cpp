/*
 * Puts the contents of a room on its layers when it comes on display and takes them off again.
 * SetIsDisplayed acts only on a change and also opens or closes the background; redraw rebuilds
 * the contents but leaves the background sprite alone. The layers are made once and reused, so
 * AddToDisplay and RemoveFromDisplay must undo each other.
 */
#include "world/house/room/look/RoomDisplay.h"

#include "world/furniture/FurnitureObject.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"
#include "world/object/HiddenObject.h"
#include "world/object/Rubbish.h"

// Whoever stands less than this above the room's lower edge is in front of the middle layer.
static constexpr double kiRoomMiddleFloorY = 100;

RoomDisplay::RoomDisplay(Room& room) : m_Room(room)
{
	for (Ref<Sprite>& layer : m_RoomLayers)
		layer = New<Sprite>();
}

RoomDisplay::~RoomDisplay() = default;

Sprite* RoomDisplay::GetLayer(int iLayer) const
{
	return iLayer >= 0 && iLayer < Room::kiNumRoomLayers ? m_RoomLayers[iLayer].get() : nullptr;
}

void RoomDisplay::AddToRoomLayer(display::Node* pObject, int iLayer)
{
	if (Sprite* pLayer = GetLayer(iLayer))
		pLayer->addChild(pObject);
}

int RoomDisplay::GetPersonRoomLayer(const Vec2F& vPosition)
{
	// y grows downwards. In a room 600 high, somebody at 501 would be in the fore layer and
	// somebody at exactly 500 still in the rear one.
	return vPosition.y > Room::kiRoomHeight - kiRoomMiddleFloorY ? Room::kiRoomLayerCharFore
																 : Room::kiRoomLayerCharRear;
}

void RoomDisplay::ToggleRoomLayers()
{
	for (Sprite* pLayer : m_RoomLayers)
		if (pLayer->parent())
			pLayer->removeFromParent();
		else
			m_Room.addChild(pLayer);
}

void RoomDisplay::SetIsDisplayed(bool bDisplayed)
{
	if (std::exchange(m_bIsDisplayed, bDisplayed) == bDisplayed)
		return;
	if (bDisplayed) {
		// Has to come first: AddToDisplay calls DrawRoom, which shows nothing without the
		// background sprite.
		m_Room.OpenBackground();
		AddToDisplay();
	} else {
		m_Room.CloseBackground();
		RemoveFromDisplay();
	}
}

// The old background stays until the new one is there, so that nothing flashes.
void RoomDisplay::redraw()
{
	if (!m_bIsDisplayed)
		return;
	RemoveFromDisplay();
	AddToDisplay();
}

void RoomDisplay::AddToDisplay()
{
	m_Room.SetRoomOffsetX(m_Room.GetRoomOffsetX(), true); // its width may have changed
	for (FurnitureObject* pItem : m_Room.m_aFurniture)
		if (!pItem->m_bStored)
			pItem->LoadImage();
	m_Room.DrawRoom(true);
	// Doors in the rear wall share a layer with the rubbish, so they are added before it and end
	// up underneath.
	ShowDoors();
	for (Rubbish* pPiece : m_Room.GetRubbish()) // behind a door it would be hard to find
		AddToRoomLayer(pPiece, Room::kiRoomLayerRear);
	DrawAfterDoors();
	m_Room.ShowOccupants();
	if (HiddenObject* pHidden = m_Room.GetHiddenObject())
		pHidden->SetRoomRenderLayer(GetPersonRoomLayer(pHidden->GetPosition()));
	for (int iLayer = 0; iLayer < Room::kiNumRoomLayers; ++iLayer) {
		m_Room.DepthSortPeopleInLayer(iLayer);
		m_Room.addChild(m_RoomLayers[iLayer]);
	}
	m_Room.SortLayers();
}

// The critter, the rubbish and the objects stay on their layers.
void RoomDisplay::RemoveFromDisplay()
{
	HideDoors();
	m_Room.HideOccupants();
	if (HiddenObject* pHidden = m_Room.GetHiddenObject())
		pHidden->SetRoomRenderLayer(Room::kiRoomLayerNone);
	// The furniture stays in the room's list and gives up only what it shows; AddToDisplay calls
	// LoadImage on it again.
	for (FurnitureObject* pItem : m_Room.m_aFurniture)
		if (!pItem->m_bStored && pItem->parent()) {
			pItem->removeFromParent();
			pItem->Destroy();
		}
	for (Sprite* pLayer : m_RoomLayers) {
		pLayer->graphics.clear();
		pLayer->removeFromParent();
	}
}

static int LayerOf(const Door& door)
{
	if (door.GetDoorWall() == Room::kiWallFront)
		return Room::kiRoomLayerFore;
	// A side door stands among the people of the rear layer, while one in the rear wall stays
	// behind them all.
	return door.IsOnSideWall() ? Room::kiRoomLayerCharRear : Room::kiRoomLayerRear;
}

void RoomDisplay::ShowDoors()
{
	for (Door* pDoor : m_Room.GetAllDoors()) {
		pDoor->SetIsDisplayed(true);
		AddToRoomLayer(pDoor, LayerOf(*pDoor));
	}
	// Only after the loop, when each door is marked as displayed and has its layer.
	m_Room.RedrawAllInteriorDoors(true);
}

void RoomDisplay::HideDoors()
{
	for (Door* pDoor : m_Room.GetAllDoors()) {
		pDoor->ClearImage();
		pDoor->SetIsDisplayed(false);
		pDoor->removeFromParent();
	}
}
