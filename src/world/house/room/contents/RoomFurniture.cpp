/*
 * Keeps the list of furniture that belongs to a room and answers questions about it. Pieces enter
 * through AddFurniture, which ties them to the room and its rear layer, and leave through
 * RemoveFurniture, which destroys them. A stored piece stays in the list with m_bStored set, so
 * each search decides for itself whether such pieces count.
 */
#include "world/house/room/contents/RoomFurniture.h"

#include "engine/utility/ForEach.h"
#include "platform/base/Value.h"
#include "world/furniture/Bed.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/Sofa.h"
#include "world/house/room/Room.h"

static constexpr int kiPramGridX = 14, kiPramGridY = 5;

RoomFurniture::RoomFurniture(Room& room) : m_Room(room) {}
RoomFurniture::~RoomFurniture() = default;

// Gives the first match in list order, or null. The list goes on owning the piece.
template <class Test>
static FurnitureObject* First(const std::vector<Ref<FurnitureObject>>& aItems, Test test)
{
	auto i = std::ranges::find_if(aItems, test);
	return i != aItems.end() ? i->get() : nullptr;
}

void RoomFurniture::AddFurniture(FurnitureObject* pItem, bool bLoadImage)
{
	// A piece already listed isn't listed twice, but its layer and room are set again.
	if (!ListHolds(m_aFurniture, pItem))
		m_aFurniture.push_back(pItem);
	if (bLoadImage)
		pItem->LoadImage();
	pItem->SetRoomLayer(Room::kiRoomLayerRear);
	pItem->SetRoom(&m_Room, false);
}

void RoomFurniture::RemoveFurniture(FurnitureObject* pItem)
{
	// The list may hold the last reference, so this one keeps the piece alive until Destroy has
	// run.
	Ref<FurnitureObject> held = pItem;
	if (std::erase(m_aFurniture, held))
		pItem->removeFromParent();
	pItem->Destroy();
}

void RoomFurniture::UpdateFurnitureLayer(FurnitureObject* pItem, int iLayer)
{
	// A piece without a parent isn't in the picture yet: it only remembers its layer.
	if (pItem->parent())
		m_Room.AddToRoomLayer(pItem, iLayer);
	pItem->SetRoomLayer(iLayer);
	if (!m_Room.IsDisplayed())
		return;
	for (int i = 0; i < Room::kiNumRoomLayers; ++i)
		m_Room.DepthSortPeopleInLayer(i);
}

void RoomFurniture::DrawFurniture()
{
	for (FurnitureObject* pItem : m_aFurniture)
		if (!pItem->m_bStored)
			pItem->Draw();
}

void RoomFurniture::removeUpgradeButtons() { ForEach(m_aFurniture, &FurnitureObject::removeUpgradeButton); }

FurnitureObject* RoomFurniture::GetFurnitureByID(int iID) const
{
	// IDs are unsigned, so -1 is looked up as 4294967295.
	return First(m_aFurniture, [=](FurnitureObject* p) { return p->GetFurnitureID() == uint32_t(iID); });
}

int RoomFurniture::GetNumFurnitureInRoom() const
{
	return int(std::ranges::count_if(
		m_aFurniture, [](FurnitureObject* p) { return !p->m_bStored && p->GetCategory() != "Doors"; }));
}

bool RoomFurniture::CanPlaceFurniture() const { return m_Room.IsFamilyRoom() || m_bCanPlaceFurniture; }

Value RoomFurniture::GetAllFurnitureAsServerList() const
{
	Value records = Value::array();
	for (FurnitureObject* pItem : m_aFurniture)
		records.push_back(pItem->GetAsServerDataObject());
	return records;
}

bool RoomFurniture::CheckForFurnitureOverDoors()
{
	if (m_aFurniture.empty())
		return false;
	bool bStoredAny = false;
	// The markers stand in the room only for this test. They have to be there before the first
	// collision check and be taken away after the last.
	m_Room.AddDoorMarkers();
	ForEach(m_aFurniture, [&](FurnitureObject& item) {
		// Floor coverings may lie across a doorway, and what is stored can't block one.
		if (item.m_bStored || item.GetObjectType() == FurnitureObject::kiObjectFloor ||
			!item.CollidesWithRoomMarkers())
			return;
		item.Store(false);
		bStoredAny = true;
	});
	m_Room.RemoveDoorMarkers();
	return bStoredAny;
}

Sofa* RoomFurniture::GetSofa() const
{
	// Only the first seat that isn't stored is looked at; the cast gives null if there is none.
	return dynamic_cast<Sofa*>(
		First(m_aFurniture, [](FurnitureObject* p) { return !p->m_bStored && p->IsSeat(); }));
}

Bed* RoomFurniture::GetBed() const
{
	return dynamic_cast<Bed*>(
		First(m_aFurniture, [](FurnitureObject* p) { return !p->m_bStored && p->GetCategory() == "Beds"; }));
}

void RoomFurniture::RemoveAllPeopleFromFurniture(Person* pPerson)
{
	// Stored pieces are included, so no reservation by this person lingers on one.
	ForEach(m_aFurniture, [=](FurnitureObject& item) {
		if (auto* pBed = dynamic_cast<Bed*>(&item))
			pBed->ForceCancelReservation(pPerson);
		else if (auto* pSeat = dynamic_cast<Sofa*>(&item))
			pSeat->CancelAllReservations(true, pPerson);
	});
}

FurnitureObject* RoomFurniture::GetPram() const
{
	// Unlike GetSofa and GetBed, this also finds a stored one.
	return First(m_aFurniture, [](FurnitureObject* p) { return p->GetCategory() == "Buggies"; });
}

FurnitureObject* RoomFurniture::CreatePram(int iPramNumber)
{
	FurnitureManager* pManager = FurnitureManager::Instance();
	// Pram numbers count from 1 but the index from 0, so pram 1 is made from index 0.
	Ref<FurnitureObject> pram = pManager->CreateFurnitureObject(
		kiPramGridX, kiPramGridY, iPramNumber - 1, pManager->AllocateIDForNewFurnitureObject(), "Buggies");
	// Checked before the server list and the room hear of it, so a failure leaves both unchanged.
	if (!pram)
		return nullptr;
	pManager->AddFurnitureObjectToServerList(pram);
	AddFurniture(pram);
	return pram;
}
