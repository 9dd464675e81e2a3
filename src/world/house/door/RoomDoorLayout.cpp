// Where a room's doors stand, and how wide the room is for them.

#include <strings.h>

#include "world/family/Person.h"
#include "world/house/HouseRooms.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

namespace {
constexpr int kiSideWall = Room::kiRoomWallInnerStepX;
// Centres a side door in the strip that the side wall takes up: a strip 91 wide would leave 10 on
// either side of the 71.
constexpr int kiSideDoorMargin = (kiSideWall - Door::kiSideDoorWidth) / 2;

// The door must have a connecting room, as this follows it unchecked. The result is null for a
// room that belongs to nobody.
const Person* OwnerBehind(const Door* pDoor) { return pDoor->GetConnectingRoom()->GetOwner(); }

bool LeadsToWoman(const Door* pDoor)
{
	return OwnerBehind(pDoor) && OwnerBehind(pDoor)->GetGender() == Person::kiGenderFemale;
}

bool LeadToPartners(const Door* a, const Door* b)
{
	// The test looks in the partners of a's owner, so a is the door already placed and b the
	// candidate to stand beside it.
	if (!OwnerBehind(a))
		return false;
	return std::ranges::count(OwnerBehind(a)->GetPartners(), OwnerBehind(b)) > 0;
}

// Those without a date of birth count as the youngest.
int BirthOrder(const Person& person)
{
	const std::optional<FamilyDate>& date = person.GetDateOfBirth();
	// The factor 32 exceeds any day of a month, so dates keep their order. Day 15 of month 3 in
	// 1950 gives (1950 * 12 + 3) * 32 + 15 = 748911, and day 1 of month 4 gives 748929.
	return date && date->valid() ? (date->year() * 12 + date->month()) * 32 + date->date() : INT32_MAX;
}

const Room* RoomOfFirst(const Person::People& aPeople)
{
	return aPeople.empty() ? nullptr : aPeople.front()->GetRoom();
}
} // namespace

int RoomDoors::GetWallPosOfDoor(int iWall, int iIndex) const
{
	constexpr int kiFrontStep = Door::kiFrontDoorWidth + Door::kiFrontDoorStepX;
	// Rear positions count from the inner edge of the left side wall and lie 209 apart: 4, 213,
	// 422.
	if (iWall == kiWallRear)
		return iIndex * (Door::kiRearDoorWidth + Door::kiRearDoorStepX) + Door::kiRearDoorStepX / 2;
	if (iWall != kiWallFront)
		return 0;
	// The stairs down to the hall have the right end to themselves.
	auto first = std::ranges::find(m_aDoors, iWall, &Door::GetDoorWall);
	// If the first front door leads to the hall, index 0 takes the right end, at 1440 - 365 - 36 =
	// 1039 in a room 1440 wide. The decrement moves the others up one place, so index 1 gets x =
	// 36 and index 2 gets 405. The decrement has to stay last in the condition, or rooms without
	// those stairs would be shifted too.
	if (first != m_aDoors.end() &&
		(*first)->GetConnectingRoom()->GetRoomID() == HouseRooms::m_iEntranceHallRoomID && iIndex-- == 0)
		return m_RoomWidth - Door::kiFrontDoorWidth - Door::kiFrontDoorX;
	return Door::kiFrontDoorX + iIndex * kiFrontStep;
}

void RoomDoors::SetDoorGfxPos(Door* pDoor)
{
	int y = pDoor->GetDoorYPos();
	// Rear positions have the side wall's width added, while front ones count from the room's left
	// edge. The garden's centre door has one fixed place and ignores both its wall position and y.
	switch (pDoor->GetDoorWall()) {
	case kiWallLeft:
		return pDoor->setPosition(kiSideDoorMargin, y);
	case kiWallRear:
		return pDoor->setPosition(kiSideWall + pDoor->GetDoorWallPos(), y);
	case kiWallRight:
		return pDoor->setPosition(m_RoomWidth - kiSideWall + kiSideDoorMargin, y);
	case kiWallFront:
		return pDoor->setPosition(pDoor->GetDoorWallPos(), y);
	case kiWallGardenCentre:
		return pDoor->setPosition(1600, 460);
	}
}

int RoomDoors::DoorSortFunction(const Door* a, const Door* b) const
{
	// Doors to nobody's room, then those to this room's owner, then the eldest first.
	auto Rank = [&](const Person* p) {
		return !p ? std::pair(0, 0) : p == m_Room.GetOwner() ? std::pair(1, 0) : std::pair(2, BirthOrder(*p));
	};
	const Person *pA = OwnerBehind(a), *pB = OwnerBehind(b);
	// Equal ranks mean that both doors have an owner or neither has, so testing pA below covers pB
	// as well. People of the same birth date, or without one, are ordered by name regardless of
	// case.
	if (Rank(pA) != Rank(pB))
		return Rank(pA) < Rank(pB) ? -1 : 1;
	return pA ? strcasecmp(pA->GetFullName().c_str(), pB->GetFullName().c_str()) : 0;
}

void RoomDoors::RepositionDoorsOnWall(int iWall)
{
	std::vector<Door*> aDoors;
	// Doors with a place of their own are left out entirely, so they neither move nor use up an
	// index.
	for (Door* pDoor : m_aDoors)
		if (pDoor->GetDoorWall() == iWall && !pDoor->hasCustomPos())
			aDoors.push_back(pDoor);
	std::ranges::stable_sort(aDoors,
							 [&](const Door* a, const Door* b) { return DoorSortFunction(a, b) < 0; });

	// Each door draws those of its owner's partners to its side. Among parents the women come first.
	bool bWomenFirst = iWall == kiWallRear && m_Room.IsFamilyRoom();
	// Take men A and B and a woman C, partner of B, sorted as A, B, C on a family room's rear
	// wall. The rotation gives C, A, B; the partition then pulls B next to C, for C, B, A. The
	// loop goes on behind the whole group, so partners once placed are not moved again.
	for (auto next = aDoors.begin(); next != aDoors.end();) {
		if (auto woman = std::find_if(next, aDoors.end(), LeadsToWoman); bWomenFirst && woman != aDoors.end())
			std::rotate(next, woman, woman + 1);
		const Door* pPlaced = *next;
		next = std::stable_partition(next + 1, aDoors.end(),
									 [&](const Door* p) { return LeadToPartners(pPlaced, p); });
	}
	for (int i = 0; Door * pDoor : aDoors) {
		pDoor->SetDoorWallPos(GetWallPosOfDoor(iWall, i++));
		SetDoorGfxPos(pDoor);
	}
}

// The friends' room is never shown and has no width, which every new house remarks on once.
int RoomDoors::GetRoomMinWidth() const
{
	if (m_Room.GetRoomType() != Room::kiRoomTypeFriendRoom)
		return Room::kiRoomViewWidth;
	Trace("Room.GetRoomMinWidth() : Unhandled case in switch");
	return 0;
}

int RoomDoors::WidthForLevel() const
{
	// By upgrade level; 0 is the least that a room can be.
	static constexpr std::array kaFamilyWidths{0, 1440, 1824, 0, 0},
		kaFunctionalWidths{0, 1440, 2048, 1824, 1440};
	constexpr int kiCaveWidth = 1824;
	// A corridor grows with its doors: it ends where the next rear door would begin, plus the two
	// side walls.
	if (m_Room.IsCorridor())
		return GetWallPosOfNewDoor(kiWallRear) + 2 * kiSideWall;
	// A negative level turns into a huge size_t and fails the test, so it counts as level 0, just
	// like one beyond the tables.
	size_t iLevel = size_t(m_Room.m_iUpgradeLevel) < kaFamilyWidths.size() ? m_Room.m_iUpgradeLevel : 0;
	switch (m_Room.GetRoomType()) {
	case Room::kiRoomTypeFamilyRoom:
		return kaFamilyWidths[iLevel];
	case Room::kiRoomTypeFunctionalRoom:
		return kaFunctionalWidths[iLevel];
	case Room::kiRoomTypeCaveRoom:
		return kiCaveWidth;
	default:
		return 0;
	}
}

void RoomDoors::ResizeRoom()
{
	// A table width of 0 gives way to the minimum here. The new width must be stored before any
	// door is placed, since the right wall and the hall's stairs are measured from it.
	m_RoomWidth = std::max(GetRoomMinWidth(), WidthForLevel());
	double w = m_RoomWidth, h = Room::kiRoomHeight, fLeft = kiSideWall, fRight = w - kiSideWall,
		   fFoot = Room::kiRearWallFootY;
	// These are x and y pairs: the four corners of the room, then the four of the rear wall, each
	// clockwise from the top left.
	m_aRoomVerts = {0, 0, w, 0, w, h, 0, h, fLeft, 0, fRight, 0, fRight, fFoot, fLeft, fFoot};

	for (Door* pDoor : m_aDoors)
		if (pDoor->GetDoorWall() == kiWallRight)
			SetDoorGfxPos(pDoor);
	RepositionDoorsOnWall(kiWallFront);
	RepositionDoorsOnWall(kiWallRear);
	if (m_Room.IsDisplayed())
		m_Room.redraw();
}

// Partners share one side wall, and siblings the other.
int RoomDoors::PossibleWall(const Room* pCorridor, const Room* pFirstRelativesRoom) const
{
	// The first side wall that has a door decides, the left one before the right. If its doors
	// lead to the corridor or the first relative's room, that is the wall; otherwise these
	// relatives belong on the opposite one.
	for (int iWall : {kiWallLeft, kiWallRight}) {
		if (GetNumDoorsOnWall(iWall) == 0)
			continue;
		bool bTheirs = std::ranges::any_of(m_aDoors, [&](const Door* pDoor) {
			const Room* pBehind = pDoor->GetConnectingRoom();
			return pDoor->GetDoorWall() == iWall && (pBehind == pCorridor || pBehind == pFirstRelativesRoom);
		});
		return bTheirs ? iWall : GetOppositeWall(iWall);
	}
	return kiWallLeftOrRight;
}

int RoomDoors::ProbableWall(int iPossible, int iForMen) const
{
	// Past this point the owner is used unchecked. That holds because both callers' walls come out
	// as kiWallRear when there is no owner, which returns here.
	if (iPossible != kiWallLeftOrRight)
		return iPossible;
	return m_Room.GetOwner()->GetGender() == Person::kiGenderMale ? iForMen : GetOppositeWall(iForMen);
}

int RoomDoors::GetPossibleWallsForPartners() const
{
	const Person* pOwner = m_Room.GetOwner();
	return pOwner ? PossibleWall(m_Room.GetPartnerCorridor(), RoomOfFirst(pOwner->GetPartners()))
				  : kiWallRear;
}

int RoomDoors::GetPossibleWallsForSiblings() const
{
	const Person* pOwner = m_Room.GetOwner();
	return pOwner ? PossibleWall(m_Room.GetSiblingCorridor(), RoomOfFirst(pOwner->GetSiblings()))
				  : kiWallRear;
}

int RoomDoors::GetProbableWallsForPartners() const
{
	// With both side walls still empty, a male owner's partners go left and his siblings right,
	// and for other owners it is the reverse. The two groups thus never aim for the same wall.
	return ProbableWall(GetPossibleWallsForPartners(), kiWallLeft);
}

int RoomDoors::GetProbableWallsForSiblings() const
{
	return ProbableWall(GetPossibleWallsForSiblings(), kiWallRight);
}
