#pragma once

#include "goals/minigames/caves/CaveMaze.h"

class Door;
struct Treasure;

struct InCavesOptions
{
	bool bKeepPosition = false; // on leaving, the owner is not taken to the orchard
};

// The maze of chambers below the orchard as the player explores it: where they are, which chambers they have
// blasted open, and what is left to be found there. All that is saved of it is in the inventory.
class CrystalCaves : public Single<CrystalCaves>
{
public:
	static constexpr int NUM_CAVE_ROOMS = CaveMaze::NUM_CAVE_ROOMS, kiNoRoom = -1;

	void GenerateRooms() { m_caveRooms = CaveMaze::Generate(); }
	CaveRoomProperties* GetRoomWithID(int iChamber);

	// ---- Where the player is

	bool PlayerInCaves() const { return m_bPlayerInCaves; }
	// The HUD changes with it. The next way in begins at the ladder.
	void SetInCaves(bool bInCaves, const InCavesOptions& options = {});
	// A house has been loaded, and the player is somewhere above ground.
	void ForgetWhereabouts();
	CaveRoomProperties* GetCurrentRoom() { return GetRoomWithID(m_iCurrentRoomID); }
	int GetCurrentRoomID() const { return m_iCurrentRoomID; }
	void MoveToRoom(const Door* pDoor);
	// From MoveToRoom until the next chamber is set up.
	bool IsBetweenRooms() const { return m_bBetweenRooms; }
	// In front of the door that leads back.
	std::optional<Vec2F> GetEntranceDoorToNewRoom();

	// ---- Which chambers are open

	bool IsRoomLockedByID(int iChamber) const;
	bool IsRoomLocked(const Door* pDoor);
	// It gets its chest.
	void UnlockRoomByID(int iChamber);
	void UnlockRoom(const Door* pDoor);
	// Opens what the inventory knows of, and locks nothing.
	void RestoreFromInventory();
	// Another player has signed in.
	void LockAllRooms() { m_roomsUnlocked = {true}; }
	// A door that is still shut, at the end of the open chambers behind this one.
	const CaveRoomDoor* FindLockedDoorBeyond(const CaveRoomDoor& door);

	// ---- What is in them

	void GenerateRewardForRoom(int iChamber);
	// None when the chamber is locked or its chest emptied.
	const Treasure* GetTreasure(int iChamber) const;
	bool RoomHasChest() const { return GetTreasure(m_iCurrentRoomID); }
	bool RoomHasMetal() { return GetCurrentRoom()->GetMetalType() != CaveRoomProperties::ELEMENT_NONE; }
	// The first open chamber with a full chest, and with ore that is not mined out.
	int GetNextTreasureRoom() const;
	int GetNextMetal() const;
	// False when the popup does not open.
	bool ShowReward(int iChamber, std::function<void()> onCollected = {});
	void AwardGift(int iChamber);

private:
	const CaveRoomDoor* SearchSubRooms(int iChamber, std::vector<bool>& aSeen);
	void Leave(const InCavesOptions& options);

	std::vector<CaveRoomProperties> m_caveRooms;
	std::array<bool, NUM_CAVE_ROOMS> m_roomsUnlocked = {true};
	int m_iCurrentRoomID = 0, m_iPreviousRoomID = 0;
	bool m_bPlayerInCaves = false, m_bBetweenRooms = false;
};
