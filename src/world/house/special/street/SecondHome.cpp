/*
 * Shows the inside of one holiday home from its table row. SetType picks the row, on which the
 * background and the generator depend, so it has to come before entry. Entering adds two
 * transparent seats and, given a row, the generator; leaving takes them away again, so that each
 * visit builds its own.
 */
#include "world/house/special/street/SecondHome.h"

#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/door/Door.h"
#include "world/object/SecondHomeXPObject.h"

SecondHome::SecondHome(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType)
{
	KeepLevel(4);
}

void SecondHome::SetType(int iHome)
{
	// A failed lookup also clears the earlier row: the default background returns and no generator
	// is made, while the old name stays.
	if ((m_Home = SecondHomeRow::Find(iHome)))
		m_RoomName = m_roomNameStore = m_Home->sName;
}

std::string SecondHome::GetFunctionalRoomBGName()
{
	return m_Home ? Background(m_Home->sImageName + "_INTERIOR") : SpecialRoom::GetFunctionalRoomBGName();
}

void SecondHome::SetDoorGfxPos(Door* pDoor)
{
	pDoor->setAlpha(0);
	SpecialRoom::SetDoorGfxPos(pDoor);
}

void SecondHome::EnterBeforeFade()
{
	SpecialRoom::EnterBeforeFade();
	AddSeat("Chairs", 7, 7, 2);
	AddSeat("Sofas", 0, 24, 3);
	if (m_Home)
		m_Generator = AddGameObject(New<SecondHomeXPObject>(*m_Home), kiRoomLayerRear);
}

// The seats go too, so that nothing finds them among the house's furniture.
void SecondHome::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	RemoveAllPeopleFromFurniture();
	while (!m_aFurniture.empty())
		RemoveFurniture(m_aFurniture.back());
	if (m_Generator)
		RemoveGameObject(m_Generator);
	m_Generator = nullptr;
}

void SecondHome::AddSeat(const std::string& sCategory, int iRow, int iGridX, int iGridY)
{
	constexpr uint32_t kuiSeatID = 10000;
	const Ref<FurnitureObject> seat =
		FurnitureManager::Instance()->CreateFurnitureObject(iGridX, iGridY, iRow, kuiSeatID, sCategory);
	if (!seat)
		return;
	seat->setAlpha(0);
	AddFurniture(seat);
	seat->RestorePosition();
	AddToRoomLayer(seat, kiRoomLayerRear);
}
