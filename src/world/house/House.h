#pragma once

#include "world/house/HouseRooms.h"
#include "world/house/HouseTransitions.h"
#include "world/house/HouseValue.h"
#include "world/house/room/Room.h"

// The house that is being played, the player's own or a neighbour's. It holds every room (HouseRooms), shows
// one of them at a time (HouseTransitions) and knows what it is worth (HouseValue).
class House : public Sprite, public HouseRooms, public HouseTransitions, public HouseValue
{
public:
	House();

	void CreateHouse();
	// The rooms and doors that every house has, before any saved record is applied.
	void InitPersistantRooms();
	// The orchard's hatch to the caves, once.
	void AddCavesDoor();
	// When the furniture is back in its place.
	void InitialsePersistantObjects();
	void PostLoadInit();

	// Play begins in that room, or in front of the house.
	void Enter(Room* pRoom = nullptr);
	void Update(double fSeconds);
	// Play is over; the house is not used again.
	void Exit();

	// For the room on the screen.
	void SetCurrentRoomIsActive(bool bActive);
	void SetCurrentRoomInputMode(int iMode);
	void redraw();
	bool InFunctionalRoom() const;

	// For every room.
	void RemovePeopleFromFurniture(Person* pPerson = nullptr);
	void UnlockAllDoors();
	// The player has agreed to go there, from wherever the owner sits or lies. Not with a baby in their arms.
	void TakeOwnerTo(Room* pRoom);
	void InitialiseMoveableDoors();
	void DepositAllBanks(double fSeconds, bool bHouseSitter = false);
	int GetAllMissedBankAmounts(int iDays);
	void ForgetMissedBankAmounts();
	// With the player's level as it is shown.
	void SetRoomsConstructible(int iLevel);
	// Building and upgrading catch up with the time that the game was closed.
	void ProgressBuilding();
	// True when furniture had to be moved.
	bool CheckForFurnitureOverDoors();

	// An appliance that the household needs has run out.
	bool NeedsStocked() const;
	// The flags that its callers change travel with the next save anyway.
	void SaveGameStateFlags() {}

protected:
	~House() override;

private:
	int m_iOrchardDoors = 0; // before the hatch
};
