/*
 * Holds what stands in a room by counted references and ties each thing to the room as it comes
 * in. Functional objects and balloon parts go onto a display layer at once, while a game object
 * just has its layer noted and a hidden object just learns its room. Balloons are put on display
 * but not kept in a list here. TellObjects passes one call on to both lists.
 */
#include "world/house/room/contents/RoomObjects.h"

#include "engine/utility/ForEach.h"
#include "world/birthday/Balloon.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/house/room/Room.h"
#include "world/object/HiddenObject.h"

RoomObjects::RoomObjects(Room& room) : m_Room(room) {}
RoomObjects::~RoomObjects() = default;

GameObject* RoomObjects::AddGameObject(GameObject* pObject, int iLayer)
{
	if (ContainsGameObject(pObject)) {
		Trace("WARNING, trying to add same game object to room twice in Room.AddGameObject()");
		return nullptr;
	}
	m_pGameObjects.push_back(pObject);
	pObject->SetRoom(&m_Room);
	pObject->SetRoomRenderLayer(iLayer);
	return pObject;
}

bool RoomObjects::ContainsGameObject(const GameObject* pObject) const
{
	return ListHolds(m_pGameObjects, pObject);
}

void RoomObjects::RemoveGameObject(GameObject* pObject, bool bDispose)
{
	// The list may hold the last reference. This one keeps the object alive through the calls that
	// follow the erase.
	Ref<GameObject> held = pObject;
	if (!std::erase(m_pGameObjects, held))
		return;
	pObject->removeFromParent();
	if (bDispose)
		pObject->dispose();
}

void RoomObjects::AddFunctionalObject(FunctionalObject* pObject, int iLayer)
{
	m_aFunctionalObjects.push_back(pObject);
	pObject->SetRoom(&m_Room);
	m_Room.AddToRoomLayer(pObject, iLayer);
	if (m_Room.IsDisplayed())
		pObject->EnterBeforeFade();
}

void RoomObjects::ChangeFunctionalObjectLayer(FunctionalObject* pObject, int iLayer)
{
	m_Room.AddToRoomLayer(pObject, iLayer);
}

bool RoomObjects::HasFunctionalObject(const FunctionalObject* pObject) const
{
	return ListHolds(m_aFunctionalObjects, pObject);
}

void RoomObjects::AddHiddenObject(HiddenObject* pObject)
{
	m_pHiddenObject = pObject;
	pObject->SetRoom(&m_Room);
}

void RoomObjects::RemoveHiddenObject(HiddenObject*)
{
	// The argument is ignored, as there is one hidden object at most. With none, nothing happens.
	if (Ref<HiddenObject> hidden = std::exchange(m_pHiddenObject, nullptr))
		hidden->removeFromParent();
}

void RoomObjects::AddBalloons(const std::vector<Ref<Balloon>>& aBalloons)
{
	for (Balloon* pBalloon : aBalloons)
		for (Sprite* pPart : {pBalloon->GetSprite(), pBalloon->GetDebrisLayer(), pBalloon->GetPopSprite()})
			m_Room.AddToRoomLayer(pPart, Room::kiRoomLayerFore);
}

void RoomObjects::TellObjects(void (GameObject::*pNews)())
{
	ForEach(m_pGameObjects, pNews);
	ForEach(m_aFunctionalObjects, pNews);
}
