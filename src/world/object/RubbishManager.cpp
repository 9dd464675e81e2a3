/*
 * Holds a reference to each piece that the rooms ask for and lets go of it when it is cleaned,
 * destroyed or the house changes. Floods and robot cleanings work through the rooms that are
 * built, not under construction and able to get dirty, and then store the result. A separate timer
 * makes the current room's dirt wobble.
 */
#include "world/object/RubbishManager.h"

#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "world/house/House.h"
#include "world/object/Rubbish.h"

static constexpr double kfWobbleInterval = 5;

RubbishManager::RubbishManager() = default;
RubbishManager::~RubbishManager() = default;

void RubbishManager::SetHouse(House* pHouse)
{
	m_House = pHouse;
	m_aRubbish.clear();
}

void RubbishManager::Update(double fSeconds)
{
	// The timer runs only once enabled. It restarts even if there is no room to wobble.
	if (!m_bEnabled || (m_rubbishWobbleTimer += fSeconds) <= kfWobbleInterval)
		return;
	m_rubbishWobbleTimer = 0;
	if (m_House && m_House->GetCurrentRoom())
		m_House->GetCurrentRoom()->WobbleRubbish();
}

Rubbish* RubbishManager::AllocRubbish(int iType, bool bOnFloor)
{
	// The list keeps the reference; the caller gets a plain pointer.
	return m_aRubbish.emplace_back(New<Rubbish>(iType, bOnFloor));
}

void RubbishManager::DestroyRubbish(const Rubbish* pPiece) { std::erase(m_aRubbish, pPiece); }

void RubbishManager::NotifyRubbishDestroyed()
{
	size_t iCleaned = std::erase_if(m_aRubbish, [](Rubbish* pPiece) { return pPiece->m_bDestroy; });
	if (!QMR::m_bVisitingMode)
		m_iNumCleaned += uint32_t(iCleaned);
}

std::vector<Room*> RubbishManager::RoomsThatGetDirty() const
{
	std::vector<Room*> aRooms;
	if (m_House)
		for (Room* pRoom : m_House->GetRooms())
			if (pRoom->IsBuilt() && !pRoom->m_bBuilding && pRoom->CanSpawnRubbish())
				aRooms.push_back(pRoom);
	return aRooms;
}

// The save says it of all rooms in one word, so no room says it in its own record.
void RubbishManager::FloodHouseWithRubbish(bool bOwnHouse)
{
	std::vector<Room*> aRooms = RoomsThatGetDirty();
	for (Room* pRoom : aRooms) {
		// Old dirt goes first, so a flood replaces it and does not add to it.
		pRoom->DeleteExistingRubbish();
		pRoom->SetupRubbish(bOwnHouse ? Room::kiRubbishMax : 1);
		pRoom->StoreRubbishFlag();
	}
	if (bOwnHouse && !aRooms.empty())
		GameMain::Instance()->SaveAllRubbishFlags(Room::kiRubbishMax);
}

int RubbishManager::CollectAllRubbish(bool)
{
	// Counted before the loop empties the rooms.
	int iPieces = numRubbishInUnlockedRooms();
	for (Room* pRoom : RoomsThatGetDirty()) {
		pRoom->DeleteExistingRubbish();
		pRoom->StoreRubbishFlag();
	}
	m_iNumCleaned += iPieces;
	GameMain::Instance()->SaveAllRubbishFlags(0);
	return iPieces;
}

void RubbishManager::SpawnStartingRubbish()
{
	if (Room* pLivingRoom = m_House ? m_House->GetLivingRoom() : nullptr)
		for (auto [iCellX, iCellY] : {std::pair(12, 5), {20, 3}, {26, 1}})
			pLivingRoom->SpawnRubbishGrid(iCellX, iCellY);
}

void RubbishManager::SpawnSecondStartingRubbish()
{
	for (int i = 0; m_House && i < m_House->NumFunctionalRooms(); ++i)
		if (Room* pRoom = m_House->GetFunctionalRoom(i); pRoom->CanSpawnRubbish())
			pRoom->SpawnInitialRubbish();
}

int RubbishManager::numRubbishInUnlockedRooms() const
{
	int iPieces = 0;
	for (Room* pRoom : RoomsThatGetDirty())
		iPieces += int(pRoom->GetRubbish().size());
	return iPieces;
}

int RubbishManager::CalcMissedRubbishXP(int iExtraDays) const
{
	// The first extra day adds nothing, later ones add one piece a room: 7 pieces, 4 rooms and 3
	// extra days give 7 + 2 * 4 = 15.
	return numRubbishInUnlockedRooms() + std::max(iExtraDays - 1, 0) * int(RoomsThatGetDirty().size());
}
