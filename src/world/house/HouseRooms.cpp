/*
 * Keeps the rooms of a house in one list and finds them by scanning it, so the order of adding
 * decides which of two matching rooms is found. Rooms enter through AddRoomToHouse, which also
 * keeps the id counter ahead of the ids in use, and leave together through DestroyRooms. The rest
 * picks rooms and doors for people who move about, and turns rooms into records and back. When
 * restoring, a room must exist before its built, building and rubbish states can be set.
 */
#include "world/house/HouseRooms.h"

#include "engine/utility/MathsHelper.h"
#include "game/play/GameMain.h"
#include "platform/base/Members.h"
#include "world/family/FamilyManager.h"
#include "world/house/door/Door.h"
#include "world/house/room/RoomFlags.h"
#include "world/house/special/grounds/BeeRoom.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/house/special/grounds/PressingRoom.h"
#include "world/house/special/grounds/StablesRoom.h"
#include "world/house/special/indoors/BathRoom.h"
#include "world/house/special/indoors/FriendsRoom.h"
#include "world/house/special/indoors/Hall.h"
#include "world/house/special/indoors/SewingRoom.h"
#include "world/house/special/street/Exterior.h"
#include "world/house/special/street/Garage.h"
#include "world/house/special/street/SecondHome.h"
#include "world/house/special/street/SecondHomeExterior.h"

namespace {
// Rooms with ids from 1000 up have fixed numbers, so they are kept out of the reckoning of the
// next free id.
constexpr uint32_t kuiFirstFixedID = HouseRooms::m_iGardenID;

// Gives the first match in the order of adding, or null. All corridors share id 0, so a search for
// that id finds whichever was added first.
template <class Test> Room* FirstRoom(const std::vector<Ref<Room>>& aRooms, Test test)
{
	auto found = std::ranges::find_if(aRooms, test);
	return found == aRooms.end() ? nullptr : found->get();
}

// The test comes before the record is taken, because taking it moves the room's baseline and a
// room outside the list must keep its own. Empty records are left out.
template <class Test> Value RecordsOf(const std::vector<Ref<Room>>& aRooms, Test test)
{
	Value records = Value::array();
	for (Room* pRoom : aRooms)
		if (test(pRoom))
			if (Value record = pRoom->GetAsServerDataObject(); !record.empty())
				records.push_back(std::move(record));
	return records;
}
} // namespace

HouseRooms::HouseRooms() = default;

HouseRooms::~HouseRooms() = default;

void HouseRooms::AddRoomToHouse(Room* pRoom)
{
	m_aRooms.push_back(pRoom);
	// A room restored with id 12 while the counter stands at 8 moves it to 13, so
	// AllocateIDForNewRoom cannot hand out 12 again. If the garden's 1000 counted too, the next
	// new room would get 1001, which is the orchard's.
	if (pRoom->GetRoomID() < kuiFirstFixedID)
		m_uiNextFreeRoomID = std::max(m_uiNextFreeRoomID, pRoom->GetRoomID() + 1);
	FamilyManager::Instance()->SetHouseStructureModified();
	pRoom->SetupBackgroundNames();
}

void HouseRooms::DestroyRooms()
{
	for (Room* pRoom : m_aRooms)
		pRoom->Destroy();
	// These are plain pointers to rooms that m_aRooms keeps alive, so they go before the
	// references do.
	m_aFunctionalRooms.clear();
	m_aRooms.clear();
	m_uiNextFreeRoomID = 1;
	m_iNumFamilyRooms = 0;
}

Room* HouseRooms::GetRoomByID(uint32_t uiID) const
{
	return FirstRoom(m_aRooms, [&](const Room* p) { return p->GetRoomID() == uiID; });
}

Room* HouseRooms::GetRoomByName(const std::string& sStoredName) const
{
	Room* pRoom = FirstRoom(m_aRooms, [&](const Room* p) {
		// An empty name would match the rooms that have no stored name, so it matches nothing and
		// ends as null with an error in the trace.
		return !sStoredName.empty() && p->GetStoredRoomName() == sStoredName;
	});
	if (!pRoom)
		Trace("ERROR - incorrect room name: " + sStoredName);
	return pRoom;
}

bool HouseRooms::IsRoomUnlocked(const std::string& sName) const
{
	// An unknown name counts as locked, and where two rooms show the same name the first one added
	// decides.
	const Room* pRoom = FirstRoom(m_aRooms, [&](const Room* p) { return p->GetRoomName() == sName; });
	return pRoom && pRoom->IsBuilt();
}

// Null both when no room has the id and when the room that has it is of another class.
template <class T> T* HouseRooms::Get(int iID) const { return dynamic_cast<T*>(GetRoomByID(iID)); }

Exterior* HouseRooms::GetExterior() const { return Get<Exterior>(m_iExteriorRoomID); }
Hall* HouseRooms::GetEntranceHall() const { return Get<Hall>(m_iEntranceHallRoomID); }
BathRoom* HouseRooms::GetBathroom() const { return Get<BathRoom>(m_iBathroomID); }
Garden* HouseRooms::GetGarden() const { return Get<Garden>(m_iGardenID); }
Orchard* HouseRooms::GetOrchard() const { return Get<Orchard>(m_iOrchardID); }
PressingRoom* HouseRooms::GetPressRoom() const { return Get<PressingRoom>(m_iPressingRoomID); }
BeeRoom* HouseRooms::GetBeeRoom() const { return Get<BeeRoom>(m_iBeeRoomID); }
FriendsRoom* HouseRooms::GetFriendRoom() const { return Get<FriendsRoom>(m_iFriendsRoomID); }
CavesRoom* HouseRooms::GetCavesRoom() const { return Get<CavesRoom>(m_iCavesRoomID); }
SewingRoom* HouseRooms::GetSewingRoom() const { return Get<SewingRoom>(m_iSewingRoomID); }
SecondHome* HouseRooms::GetSecondHome() const { return Get<SecondHome>(m_iSecondHomeID); }
SecondHomeExterior* HouseRooms::GetSecondHomeExt() const
{
	return Get<SecondHomeExterior>(m_iSecondHomeExteriorID);
}
Garage* HouseRooms::GetGarage() const { return Get<Garage>(m_iGarageID); }
StablesRoom* HouseRooms::GetStables() const { return Get<StablesRoom>(m_iStablesID); }

std::vector<Room*> HouseRooms::GetFamilyRoomsList() const
{
	std::vector<Room*> aRooms;
	std::ranges::copy_if(m_aRooms, std::back_inserter(aRooms), &Room::IsFamilyRoom);
	return aRooms;
}

int HouseRooms::GetNumConstructedFamilyRooms(bool bIncludeBuilding) const
{
	int iRooms = int(std::ranges::count_if(m_aRooms, [&](const Room* p) {
		return p->IsFamilyRoom() && (p->m_bBuilt || (bIncludeBuilding && p->m_bBuilding));
	}));
	// The owner's room is among those counted and is taken off here: three built and one under
	// construction give 3, or 2 without bIncludeBuilding. With no room counted, the floor gives 0
	// instead of -1.
	return std::max(0, iRooms - 1);
}

Room* HouseRooms::GetRandomRoom(const Room* pAvoid, bool bRubbishOnly) const
{
	std::vector<Room*> aRooms;
	std::ranges::copy_if(m_aRooms, std::back_inserter(aRooms), [&](const Room* p) {
		return p != pAvoid && p->m_bBuilt && p->GetRoomID() != m_iPhotoRoomID &&
			   p->GetRoomID() != m_iFriendsRoomID && (!bRubbishOnly || p->CanSpawnRubbish());
	});
	// Null when no room qualifies, for instance when the one built room is pAvoid.
	return aRooms.empty() ? nullptr : MathsHelper::AnyOf(aRooms);
}

// Tries the direct link first and then the ways round: a door straight back, the living room's
// shared door, a door to the room of pFrom's owner, and a door to a corridor that leads to that
// room. Null means that none was found.
Door* HouseRooms::GetEntryDoor(const Door* pExitDoor, const Room* pFrom, const Room* pTo) const
{
	// Without an exit door the search ends here, even when there is no door back.
	if (Door* pDoorBack = pTo->GetDoorToRoom(pFrom); pDoorBack || !pExitDoor)
		return pDoorBack;
	// Friends' rooms have stairs down to the living room, which has one door for all of them.
	if (pTo == GetLivingRoom())
		return pTo->GetDoorToRoom(GetFriendRoom());
	const Room* pOwnRoom = pFrom->GetOwner() ? pFrom->GetOwner()->GetRoom() : nullptr;
	if (Door* pDoor = pTo->GetDoorToRoom(pOwnRoom))
		return pDoor;
	// The corridor is asked whether it reaches the owner's room, but the door returned is the one
	// in pTo that opens on the corridor.
	for (const Room* pCorridor :
		 {pTo->GetChildCorridor(), pTo->GetPartnerCorridor(), pTo->GetSiblingCorridor()})
		if (pCorridor && pCorridor->GetDoorToRoom(pOwnRoom))
			return pTo->GetDoorToRoom(pCorridor);
	return nullptr;
}

Value HouseRooms::GetAllRoomsAsServerList()
{
	return RecordsOf(m_aRooms, [](Room* p) { return p->ShouldSave(); });
}

Value HouseRooms::GetAllFamilyRoomsAsServerList()
{
	return RecordsOf(m_aRooms, [](Room* p) { return p->IsFamilyRoom(); });
}

Value HouseRooms::GetGardenAsServerList()
{
	return RecordsOf(m_aRooms,
					 [](Room* p) { return p->GetRoomID() == m_iGardenID || p->GetRoomID() == m_iOrchardID; });
}

void HouseRooms::AddRoomFromServerDataObject(const Value& record)
{
	uint32_t uiID = IntOf(record, "RoomID"), uiFlags = IntOf(record, "RoomFlags");
	RoomDecorFlags flags = RoomDecorFlags::Unpack(uiFlags);
	// Held by a Ref so that a room made below stays alive until the list has its own hold on it.
	Ref<Room> pRoom = GetRoomByID(uiID);
	// A record that has lost its flags reads as a family room's, and must not double a room that is there.
	if (!pRoom && flags.iRoomType == Room::kiRoomTypeFamilyRoom) {
		pRoom = New<Room>(uiID, "", flags.iRoomType, uiFlags, IntOf(record, "RoomFlags2"));
		AddRoomToHouse(pRoom);
	} else if (pRoom && flags.iRoomType != Room::kiRoomTypeFamilyRoom)
		pRoom->ChangeWallpaper(flags.iWallpaper, {.bRedraw = false});
}

void HouseRooms::RestoreBuiltStates(const Value& record)
{
	// A record whose room does not exist is passed over.
	if (Room* pRoom = GetRoomByID(IntOf(record, "RoomID")))
		pRoom->SetupBuilt(IntOf(record, "RoomFlags3"));
}

void HouseRooms::RestoreBuildingStates(const Value& record)
{
	if (Room* pRoom = GetRoomByID(IntOf(record, "RoomID")))
		pRoom->SetupBuilding(IntOf(record, "RoomFlags3"), IntOf(record, "BuildTimeStamp"));
}

// A record holds one more than the number of pieces, so that those of the time before rubbish read as 0.
void HouseRooms::RestoreRubbish(const Value& record)
{
	Room* pRoom = GetRoomByID(IntOf(record, "RoomID"));
	if (!pRoom || !pRoom->CanSpawnRubbish())
		return;
	const int iDustNumber = IntOf(record, "DustNumber");
	// A stored 1 gives 0 pieces and a stored 5 gives 4; a negative number also gives 0. A stored 0
	// carries no count, so the room starts with the full amount.
	pRoom->SetupRubbish(iDustNumber == 0 ? Room::kiRubbishMax : std::max(iDustNumber, 1) - 1);
	if (iDustNumber == 0)
		GameMain::Instance()->SaveAllRubbishFlags(Room::kiRubbishMax);
}
