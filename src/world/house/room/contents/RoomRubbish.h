#pragma once

#include "engine/utility/Vec2F.h"

class FurnitureObject;
class Room;
class Rubbish;

// The dirt on a room's wall and floor. Only the number of pieces is saved; where they lie is left to chance.
class RoomRubbish
{
public:
	static constexpr int kiRubbishMax = 6;

	bool CanSpawnRubbish() const { return m_spawnsRubbish; }
	void DisableRubbish() { m_spawnsRubbish = false; }

	const std::vector<Ref<Rubbish>>& GetRubbish() const { return m_aRubbish; }
	bool HasRubbish() const { return !m_aRubbish.empty(); }

	// One more piece somewhere, as long as there is room for it.
	void SpawnRubbish();
	void SetupRubbish(int iPieces);
	void SpawnInitialRubbish() { SetupRubbish(5); }
	// A piece on the wall, at a cell of the furniture grid. Kind -1: any.
	void SpawnRubbishGrid(int iCellX, int iCellY, int iKind = -1);
	// What the piece of furniture has come to hide lies somewhere else.
	void BringOutFrom(const FurnitureObject& piece);
	// Both take all of it away unpaid; only what is cleared counts as cleaned.
	void DeleteExistingRubbish();
	void ClearRubbish();
	// The number of pieces counts as saved.
	void StoreRubbishFlag();

	bool CheckTouchRubbish(const Vec2F& vPoint);
	void WobbleRubbish();

	// None when the whole wall or floor is taken.
	std::optional<Vec2F> FindValidRandomWallPositionForObject(const Rubbish* pPiece) const;
	std::optional<Vec2F> FindValidRandomFloorPositionForObject() const;

protected:
	explicit RoomRubbish(Room& room);
	~RoomRubbish();

	// Drops what has been cleaned, and rewards the last piece of the house.
	void UpdateRubbish(double fSeconds);

	bool m_spawnsRubbish = true;

private:
	void Keep(Rubbish* pPiece, const Vec2F& vPosition);
	void RewardCleanHouse();
	void HouseCleanDismissCallback();

	Room& m_Room;
	std::vector<Ref<Rubbish>> m_aRubbish; // the oldest first
};
