#pragma once

#include "platform/base/ValueFwd.h"

class BathRoom;
class BeeRoom;
class CavesRoom;
class Door;
class Exterior;
class FriendsRoom;
class Garage;
class Garden;
class Hall;
class Orchard;
class PressingRoom;
class Room;
class SecondHome;
class SecondHomeExterior;
class SewingRoom;
class StablesRoom;

// The rooms of a house, in the order in which they were added, and the ways to find one. Saved records,
// quests and tables know a room by its id, so the ids never change.
class HouseRooms
{
public:
	static constexpr uint32_t kuiCorridorRoomID = 0; // all corridors share it
	static constexpr int m_iExteriorRoomID = 1, m_iEntranceHallRoomID = 2, m_iLivingRoomID = 3,
						 m_iKitchenID = 4, m_iUtilityRoomID = 5, m_iBathroomID = 6;
	static constexpr int m_iFamilyHallID = 7; // no room has it any more; the family's rooms come after it
	static constexpr int m_iGardenID = 1000, m_iOrchardID = 1001, m_iHubRoomID = 1002, m_iAtticID = 1003,
						 m_iPhotoRoomID = 1004, m_iPetRoomID = 1005, m_iPoolRoomID = 1006,
						 kiRoomTemplateID = 1007, m_iBallRoomID = 1008, m_iPressingRoomID = 1009,
						 m_iBeeRoomID = 1010, m_iFriendsRoomID = 1011, m_iCavesRoomID = 1012,
						 m_iSewingRoomID = 1014, m_iFarmRoomID = 1015, m_iSecondHomeID = 1016,
						 m_iSecondHomeExteriorID = 1017, m_iCinemaRoomID = 1018, m_iGymRoomID = 1019,
						 m_iGarageID = 1020, m_iStablesID = 1021;

	uint32_t AllocateIDForNewRoom() { return m_uiNextFreeRoomID++; }
	// The house keeps it from now on.
	void AddRoomToHouse(Room* pRoom);
	// Counts a family room; gives how many there were before it.
	int AddFamilyRoom() { return m_iNumFamilyRooms++; }
	void AddFunctionalRoom(Room* pRoom) { m_aFunctionalRooms.push_back(pRoom); }
	int NumFunctionalRooms() const { return int(m_aFunctionalRooms.size()); }
	Room* GetFunctionalRoom(int iIndex) const { return m_aFunctionalRooms.at(iIndex); }

	// The exterior comes first.
	const std::vector<Ref<Room>>& GetRooms() const { return m_aRooms; }
	Room* GetRoomByID(uint32_t uiID) const;
	// By its stored name, which the exterior, the hall and the living room lack.
	Room* GetRoomByName(const std::string& sStoredName) const;
	// By the name that it shows.
	bool IsRoomUnlocked(const std::string& sName) const;
	std::vector<Room*> GetFamilyRoomsList() const;
	// Not counting the house owner's.
	int GetNumConstructedFamilyRooms(bool bIncludeBuilding = true) const;
	// A built room that people can be in.
	Room* GetRandomRoom(const Room* pAvoid, bool bRubbishOnly = false) const;
	// The door of `pTo` by which somebody comes in who left `pFrom` through `pExitDoor`.
	Door* GetEntryDoor(const Door* pExitDoor, const Room* pFrom, const Room* pTo) const;

	Exterior* GetExterior() const;
	Hall* GetEntranceHall() const;
	Room* GetLivingRoom() const { return GetRoomByID(m_iLivingRoomID); }
	Room* GetKitchen() const { return GetRoomByID(m_iKitchenID); }
	Room* GetUtilityRoom() const { return GetRoomByID(m_iUtilityRoomID); }
	BathRoom* GetBathroom() const;
	Room* GetFamilyHall() const { return GetRoomByID(m_iFamilyHallID); }
	Garden* GetGarden() const;
	Orchard* GetOrchard() const;
	Room* GetHub() const { return GetRoomByID(m_iHubRoomID); }
	Room* GetAttic() const { return GetRoomByID(m_iAtticID); }
	Room* GetPhotoRoom() const { return GetRoomByID(m_iPhotoRoomID); }
	Room* GetPetRoom() const { return GetRoomByID(m_iPetRoomID); }
	Room* GetPoolRoom() const { return GetRoomByID(m_iPoolRoomID); }
	Room* GetBallRoom() const { return GetRoomByID(m_iBallRoomID); }
	PressingRoom* GetPressRoom() const;
	BeeRoom* GetBeeRoom() const;
	FriendsRoom* GetFriendRoom() const;
	CavesRoom* GetCavesRoom() const;
	SewingRoom* GetSewingRoom() const;
	Room* GetFarmRoom() const { return GetRoomByID(m_iFarmRoomID); }
	SecondHome* GetSecondHome() const;
	SecondHomeExterior* GetSecondHomeExt() const;
	Room* GetCinemaRoom() const { return GetRoomByID(m_iCinemaRoomID); }
	Room* GetGymRoom() const { return GetRoomByID(m_iGymRoomID); }
	Garage* GetGarage() const;
	StablesRoom* GetStables() const;

	// Room records to save. Taking one moves the room's baseline, so a list that was taken must be sent.
	Value GetAllRoomsAsServerList();
	Value GetAllFamilyRoomsAsServerList();
	Value GetGardenAsServerList();
	// A saved room record goes through these, in this order. The first makes a family room, or gives a
	// built-in one its background.
	void AddRoomFromServerDataObject(const Value& record);
	void RestoreBuiltStates(const Value& record);
	void RestoreBuildingStates(const Value& record);
	// Once the doors and the furniture are there, of which it keeps clear.
	void RestoreRubbish(const Value& record);

protected:
	HouseRooms();
	~HouseRooms();
	void DestroyRooms();

private:
	template <class T> T* Get(int iID) const;

	std::vector<Ref<Room>> m_aRooms;
	std::vector<Room*> m_aFunctionalRooms;
	uint32_t m_uiNextFreeRoomID = 1;
	int m_iNumFamilyRooms = 0;
};
