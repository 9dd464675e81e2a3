/*
 * Gives a room its owner and makes up its name and label lines. SetOwner takes the name, nickname
 * and years from the person, while SetupPersitantRoomNames names rooms from m_roomNameStore or by
 * their id. GetRoomLabels puts together whatever these have left.
 */
#include "world/house/room/RoomNames.h"

#include "game/play/InPlay.h"
#include "world/family/Person.h"
#include "world/house/House.h"

RoomNames::RoomNames(Room& room, std::string sName) : m_RoomName(std::move(sName)), m_Room(room) {}
RoomNames::~RoomNames() = default;

// What follows the owner's name; none for a room that keeps its own.
static const char* NameEnding(int iRoomType)
{
	switch (iRoomType) {
	case Room::kiRoomTypeFamilyRoom:
		return " Room";
	case Room::kiRoomTypeChildCorridor:
		return " Children";
	case Room::kiRoomTypeSiblingCorridor:
		return " Siblings";
	case Room::kiRoomTypePartnerCorridor:
		return " Partners";
	default:
		return nullptr;
	}
}

void RoomNames::SetOwner(Person* pPerson)
{
	// The bank comes before the checks, so a family room gets one even when the owner is then
	// refused or null.
	if (m_Room.IsFamilyRoom())
		m_Room.CreateBank();
	if (m_Room.GetRoomType() == Room::kiRoomTypeFunctionalRoom)
		return Trace("Room.SetOwner() : Room is functional room!");
	if (m_RoomOwner)
		return Trace("Room.SetOwner() : Room already has an owner!");
	// Null is accepted and leaves the room free for a later owner.
	m_RoomOwner = pPerson;
	if (!pPerson)
		return;
	// A possessive of "Ann's" makes "Ann's Room" for a family room. Types without an ending keep
	// their name.
	if (const char* sEnding = NameEnding(m_Room.GetRoomType()))
		m_RoomName = pPerson->GetPossesiveName() + sEnding;
	if (!m_Room.IsFamilyRoom())
		return;
	m_RoomDesc = pPerson->GetNickname();
	const std::optional<FamilyDate>&born = pPerson->GetDateOfBirth(), &died = pPerson->GetDateOfDeath();
	// Both dates must be known and valid, for a line such as "1901 - 1970".
	if (pPerson->IsDead() && born && born->valid() && died && died->valid())
		m_RoomDates = std::to_string(born->year()) + " - " + std::to_string(died->year());
}

bool RoomNames::IsHouseOwnersRoom() const { return m_RoomOwner && m_RoomOwner == HouseOwner(); }

std::string RoomNames::GetFunctionalRoomName() const
{
	std::string sFixed = GetChangedRoomOriginalName();
	return sFixed.empty() ? m_RoomName : sFixed;
}

void RoomNames::SetupPersitantRoomNames()
{
	// A stored name wins over the fixed ones, and a room that matches none keeps the name it has.
	if (!m_roomNameStore.empty())
		m_RoomName = m_roomNameStore;
	else if (m_Room.GetRoomID() == House::m_iEntranceHallRoomID)
		m_RoomName = "Entrance Hall";
	else if (m_Room.GetRoomID() == House::m_iExteriorRoomID)
		m_RoomName = "Exterior";
	else if (m_Room.GetRoomID() == House::m_iLivingRoomID)
		m_RoomName = "Living Room";
}

std::vector<std::string> RoomNames::GetRoomLabels() const
{
	if (m_bRoomLabelsDisabled)
		return {};
	// The name is the first line even when empty, but the other two are left out if they have no
	// text.
	std::vector<std::string> aLines{m_RoomName};
	for (const std::string& sLine : {m_RoomDesc, m_RoomDates})
		if (!sLine.empty())
			aLines.push_back(sLine);
	return aLines;
}
