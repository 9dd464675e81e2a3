/*
 * Scatters rubbish over a room's floor and walls, up to a fixed number of pieces, and takes it
 * away again. New pieces come from RubbishManager and pass through Keep, which places, layers and
 * lists them. A piece that has been dealt with is marked by m_bDestroy, and UpdateRubbish sweeps
 * it out on the next update. That sweep is also what may lead to the reward for a clean house.
 */
#include "world/house/room/contents/RoomRubbish.h"

#include "data/player/PlayerStats.h"
#include "engine/utility/ForEach.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "world/collectable/CollectableManager.h"
#include "world/house/room/Room.h"
#include "world/house/room/contents/RubbishPlaces.h"
#include "world/object/Rubbish.h"
#include "world/object/RubbishManager.h"

static constexpr int kiFurnitureCell = 32;
static constexpr int kiLevelForCleanHouse = 6, kiCleanHouseCoins = 100;

RoomRubbish::RoomRubbish(Room& room) : m_Room(room) {}
RoomRubbish::~RoomRubbish() = default;

void RoomRubbish::SpawnRubbish()
{
	if (m_aRubbish.size() >= kiRubbishMax)
		return;
	std::optional<Vec2F> vOnFloor, vOnWall;
	// Chance decides whether the floor is tried first. If it is not, or has no place, the wall is
	// tried, and then the floor once more. Failing all, the piece goes into the corner and counts
	// as one on the wall.
	if (MathsHelper::RandomBool())
		vOnFloor = FindValidRandomFloorPositionForObject();
	if (!vOnFloor)
		vOnWall = FindValidRandomWallPositionForObject(nullptr);
	if (!vOnFloor && !vOnWall)
		vOnFloor = FindValidRandomFloorPositionForObject();
	const Vec2F vCorner(Room::kiRoomWallInnerStepX, kiFurnitureCell); // of a room that is all full
	Keep(RubbishManager::Instance()->AllocRubbish(-1, vOnFloor.has_value()),
		 vOnFloor ? *vOnFloor : vOnWall.value_or(vCorner));
}

void RoomRubbish::SetupRubbish(int iPieces)
{
	for (int i = 0; i < std::min(iPieces, kiRubbishMax); ++i)
		SpawnRubbish();
}

void RoomRubbish::SpawnRubbishGrid(int iCellX, int iCellY, int iKind)
{
	// Cells are 32 pixels wide and high: cell (3, 2) is at (96, 64). In a full room the call does
	// nothing.
	if (m_aRubbish.size() < kiRubbishMax)
		Keep(RubbishManager::Instance()->AllocRubbish(iKind), Vec2F(iCellX, iCellY).Scale(kiFurnitureCell));
}

void RoomRubbish::Keep(Rubbish* pPiece, const Vec2F& vPosition)
{
	pPiece->SetPosition(int(vPosition.x), int(vPosition.y));
	m_Room.AddToRoomLayer(pPiece, Room::kiRoomLayerRear);
	m_aRubbish.push_back(pPiece);
	if (m_Room.IsDisplayed())
		pPiece->Enter();
}

std::optional<Vec2F> RoomRubbish::FindValidRandomWallPositionForObject(const Rubbish*) const
{
	return RubbishPlaces::OnWall(m_Room);
}

std::optional<Vec2F> RoomRubbish::FindValidRandomFloorPositionForObject() const
{
	return RubbishPlaces::OnFloor(m_Room);
}

void RoomRubbish::BringOutFrom(const FurnitureObject& piece)
{
	// The loop runs over a copy, because the erase and SpawnRubbish both change the list. The copy
	// also keeps each piece alive to the end, and new pieces are not looked at.
	for (const Ref<Rubbish>& dirt : std::vector(m_aRubbish))
		if (!dirt->IsBeingCleaned() && RubbishPlaces::IsBehind(*dirt, piece)) {
			dirt->RemoveFromRoom();
			RubbishManager::Instance()->DestroyRubbish(dirt);
			// Erased before the next spawn, so that a full room has a place for the substitute.
			std::erase(m_aRubbish, dirt);
			SpawnRubbish();
		}
}

void RoomRubbish::DeleteExistingRubbish()
{
	for (Rubbish* pPiece : std::exchange(m_aRubbish, {})) {
		pPiece->RemoveFromRoom();
		RubbishManager::Instance()->DestroyRubbish(pPiece);
	}
}

void RoomRubbish::ClearRubbish()
{
	// The list is emptied first, so UpdateRubbish finds nothing to sweep and gives no reward for
	// these. The manager is told once, after the last piece has been marked.
	for (Rubbish* pPiece : std::exchange(m_aRubbish, {})) {
		pPiece->m_bDestroy = true;
		pPiece->RemoveFromRoom();
	}
	RubbishManager::Instance()->NotifyRubbishDestroyed();
}

// One more than the count is stored: a clean room gives 1, and four pieces give 5. Whoever reads
// it has to take one off.
void RoomRubbish::StoreRubbishFlag() { m_Room.StoreSavedValue("DustNumber", int(m_aRubbish.size()) + 1); }

bool RoomRubbish::CheckTouchRubbish(const Vec2F& vPoint)
{
	return !Quests().isRandomQuestActive() && UntilTrue(m_aRubbish, &Rubbish::Touched, vPoint);
}

void RoomRubbish::WobbleRubbish()
{
	if (HasRubbish())
		MathsHelper::AnyOf(m_aRubbish)->Wobble();
}

void RoomRubbish::UpdateRubbish(double fSeconds)
{
	ForEach(m_aRubbish, &Rubbish::Update, fSeconds);
	// Swept after the updates, so the list does not change while it is walked. The reward is
	// considered only when a piece has just gone, not on each frame in a clean house.
	if (std::erase_if(m_aRubbish, [](Rubbish* pPiece) { return pPiece->m_bDestroy; }))
		RewardCleanHouse();
}

void RoomRubbish::RewardCleanHouse()
{
	if (Tutorial::Instance()->Running() || PlayerStats::Instance()->GetLevel() < kiLevelForCleanHouse ||
		QMR::AwayFromHome() || !RubbishManager::Instance()->IsHouseClean())
		return;
	// The text names the sum in kiCleanHouseCoins, so the two must change together. The coins
	// appear only when the popup is dismissed.
	ShowPopup("You managed to clean the whole house!\nIt's sparkling. It will probably "
			  "need to be cleaned again soon.\nYou've earned 100 extra coins!",
			  false, Bind(&m_Room, &RoomRubbish::HouseCleanDismissCallback));
	SaveGame();
	if (MayNow(Want::GhostsNews))
		Ghost::Instance()->ShowText("If you're short of time, you can buy a handy robot to do the cleaning "
									"for you!\nCheck out the store!");
}

void RoomRubbish::HouseCleanDismissCallback()
{
	CollectableManager::Instance()->SpawnCoins(QMR::kiScreenWidth / 2 + 100, 200, kiCleanHouseCoins);
}
