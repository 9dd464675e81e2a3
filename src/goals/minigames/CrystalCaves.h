#pragma once

#include "engine/utility/Vec2F.h"

class Door;

struct InCavesOptions
{
	bool bKeepPosition = false; // on leaving, the owner is not taken to the orchard
};

// The maze of chambers below the orchard.
// Not built yet: the caves are one chamber.
class CrystalCaves : public Single<CrystalCaves>
{
public:
	void GenerateRooms() {}
	void RestoreFromInventory() {}
	void GenerateRewardForRoom(int iChamber) {}

	bool PlayerInCaves() const { return m_bInCaves; }
	void SetInCaves(bool bInCaves, const InCavesOptions& options = {}) { m_bInCaves = bInCaves; }
	bool IsRoomLocked(const Door* pDoor) const { return true; }
	void UnlockRoom(const Door* pDoor) {}
	void MoveToRoom(const Door* pDoor) {}
	std::optional<Vec2F> GetEntranceDoorToNewRoom() const { return {}; }

private:
	bool m_bInCaves = false;
};
