/*
 * Holds which wall a door is on, its position there and the rooms it leads to, and works out from
 * the wall where the door is drawn and where a person coming through it stands. The entry position
 * builds on the door's own x and y, and the random variant builds on the entry position.
 */
#include "world/house/door/Door.h"

#include <numbers>

#include "engine/utility/MathsHelper.h"
#include "world/house/room/Room.h"

Door::Door(int iType, int iWall, int iWallPos, Room* pRoom, Room* pConnectingRoom, DoorLook look,
		   int iOffsetY)
	: DoorPicture(*this, std::move(look)),
	  DoorTap(*this),
	  m_iDoorType(iType),
	  m_iDoorWall(iWall),
	  m_iDoorWallPos(iWallPos),
	  m_iDoorYPos(iOffsetY),
	  m_Room(pRoom),
	  m_ConnectingRoom(pConnectingRoom),
	  m_ConnectedRooms{pConnectingRoom}
{}

Door::~Door() = default;

void Door::Destroy()
{
	ClearImage();
	SetIsDisplayed(false);
	m_ConnectingRoom = nullptr;
}

bool Door::IsOnSideWall() const
{
	return m_iDoorWall == Room::kiWallLeft || m_iDoorWall == Room::kiWallRight ||
		   m_iDoorWall == Room::kiWallLeftOrRight;
}

void Door::AddConnectedRoom(Room* pRoom) { m_ConnectedRooms.emplace_back(pRoom); }

bool Door::LeadsTo(const Room* pRoom) const
{
	// The null test keeps a door made without a connecting room from matching a null argument.
	return pRoom && std::ranges::any_of(m_ConnectedRooms, [&](const Room* p) { return p == pRoom; });
}

int Door::GetDoorYPos() const
{
	switch (m_iDoorWall) {
	case Room::kiWallLeft:
	case Room::kiWallRight:
		return kiSideDoorY + m_iDoorYPos;
	case Room::kiWallRear:
		return Room::kiRoomHeight - Room::kiRoomInnerStepBottomY - kiRearDoorHeight + m_iDoorYPos;
	case Room::kiWallFront:
		return Room::kiRoomHeight - kiFrontDoorHeight + m_iDoorYPos;
	case Room::kiWallGardenCentre:
		// Fixed, so the door's own y offset does not count here.
		return 400;
	default:
		return 0;
	}
}

Vec2F Door::GetDoorEntryPos() const
{
	Vec2F vStep = IsOnSideWall()					 ? Vec2F(60, 395)
				  : m_iDoorWall == Room::kiWallRear	 ? Vec2F(72, 228)
				  : m_iDoorWall == Room::kiWallFront ? Vec2F(182, 142)
													 : Vec2F(182, 80);
	return vStep.Add({x(), y()});
}

Vec2F Door::GetDoorEntryPosWithRandomOffset() const
{
	// Where the half circle of directions begins, in half turns: for the left, rear, right and front wall.
	constexpr double kaFrom[] = {0, 0.5, 1, -0.5};
	constexpr double kfNearest = 30, kfFurthest = 60;
	Vec2F vPosition = GetDoorEntryPos();
	// The wall is the index into kaFrom, so walls outside its four entries get the plain position.
	if (m_iDoorWall < Room::kiWallLeft || m_iDoorWall > Room::kiWallFront)
		return vPosition;
	// For the left wall the angle runs from 0 to pi, where the sine is not negative, so x moves
	// right; for the right wall it runs from pi to two pi, and x moves left.
	double fAngle = (kaFrom[m_iDoorWall] + MathsHelper::RandomFloat(0, 1)) * std::numbers::pi;
	vPosition.x += std::sin(fAngle) * MathsHelper::RandomFloat(kfNearest, kfFurthest);
	vPosition.y += std::cos(fAngle) * MathsHelper::RandomFloat(kfNearest, kfFurthest);
	return vPosition;
}
