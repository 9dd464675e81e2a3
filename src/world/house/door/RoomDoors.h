#pragma once

#include "engine/utility/Rect.h"
#include "engine/utility/Vec2F.h"

class ColouredPoly;
class Door;
class Room;

struct AddDoorOptions
{
	bool bInvisible = false;
	int iWallPos = -1;
	std::string sTexture = {};
	int iOffsetY = 0;
};

// The door side of a room: the doors on its walls, the order in which they stand, the width that the room has
// for them, and the player's walk to one of them and through it.
class RoomDoors
{
public:
	static constexpr int kiWallNone = -1, kiWallLeft = 0, kiWallRear = 1, kiWallRight = 2, kiWallFront = 3;
	static constexpr int kiWallLeftOrRight = 4;	 // an answer of the wall choice; no door stands on it
	static constexpr int kiWallGardenCentre = 5; // in the middle of an outdoor floor
	static int GetOppositeWall(int iWall)
	{
		return iWall < kiWallLeft || iWall > kiWallFront ? kiWallNone : (iWall + 2) % 4;
	}

	// A wall position other than -1 is kept for good. Without a texture the wall and the two rooms choose
	// one; an invisible door is painted in the room's background.
	Door* AddDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation,
				  const AddDoorOptions& options = {});
	void RemoveDoor(Door* pDoor);
	// All of them; the room keeps its width.
	void RemoveDoors();

	// A room has one door for each relation: asked for again, it is the same door.
	Door* AddSiblingsDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation);
	Door* AddChildrenDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation);
	Door* AddPartnersDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation);
	Door* AddMothersDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation);
	Door* AddFathersDoor(int iType, int iWall, Room* pConnectingRoom, int iRelation);
	Door* GetSiblingsDoor() const { return m_SiblingsDoor; }
	Door* GetChildrenDoor() const { return m_ChildrenDoor; }
	Door* GetPartnersDoor() const { return m_PartnersDoor; }
	Door* GetMothersDoor() const { return m_MothersDoor; }
	Door* GetFathersDoor() const { return m_FathersDoor; }

	// In the order in which they were added, by which others address the built-in ones.
	const std::vector<Ref<Door>>& GetAllDoors() const { return m_aDoors; }
	int GetNumDoors() const { return int(m_aDoors.size()); }
	int GetNumDoorsOnWall(int iWall) const;
	Door* GetFirstDoor() const;
	Door* GetDoorToRoom(const Room* pRoom) const;
	// The door that the player is walking to.
	Door* GetExitDoor() const { return m_PlayerExitDoor; }

	int GetWallPosOfDoor(int iWall, int iIndex) const;
	int GetWallPosOfNewDoor(int iWall) const { return GetWallPosOfDoor(iWall, GetNumDoorsOnWall(iWall)); }
	// Puts the door's picture where its wall and its place on the wall say.
	virtual void SetDoorGfxPos(Door* pDoor);
	void RepositionDoorsOnWall(int iWall);
	// Below 0 when `a` stands before `b`.
	int DoorSortFunction(const Door* a, const Door* b) const;

	int GetRoomMinWidth() const;
	int GetRoomWidth() const { return m_RoomWidth; }
	// x and y of eight points: the corners of the picture, then those of the rear wall, each clockwise from
	// the upper left.
	const std::vector<double>& GetRoomVerts() const { return m_aRoomVerts; }
	// Works the width out anew from the room's type, level and doors. A room does so when it is constructed.
	void ResizeRoom();

	// Where a new partner's or sibling's door can go, and where it goes when either side wall would do.
	int GetPossibleWallsForPartners() const;
	int GetProbableWallsForPartners() const;
	int GetPossibleWallsForSiblings() const;
	int GetProbableWallsForSiblings() const;

	void LockDoors(bool bLocked);
	// Doors to a room whose building has just finished look like plain boarded ones from now on.
	void ChangeDoorTexture();
	void RedrawAllInteriorDoors(bool bUpload = false);

	// Red areas over the parents' doors, which keep wall furniture off them.
	void AddDoorMarkers();
	void RemoveDoorMarkers();
	// x2 and y2 are the width and the height.
	std::vector<Rect> GetRoomMarkerRectList() const;
	// Ties the furniture that stands for the parents' doors to those doors.
	void InitialiseMoveableDoors();

	// The player walks to the door and goes through it; in a room without the player the view goes at once.
	void DoorClicked(Door* pDoor);
	// The same for one of several rooms behind a door.
	void ConnectedRoomClicked(Door* pDoor, Room* pRoom);

protected:
	explicit RoomDoors(Room& room);
	virtual ~RoomDoors();

	std::vector<Ref<Door>> m_aDoors;
	int m_RoomWidth = 0;

private:
	Door* AddRelationDoor(Weak<Door>& slot, int iType, int iWall, Room* pConnectingRoom, int iRelation);
	void Discard(Door* pDoor);
	int WidthForLevel() const;
	int PossibleWall(const Room* pCorridor, const Room* pFirstRelativesRoom) const;
	int ProbableWall(int iPossible, int iForMen) const;
	void WalkToDoor(Door* pDoor, Room* pDestination);
	void PlayerGoToDoorComplete(Weak<Door> door, Weak<Room> destination);
	void PlayerGoToDoorCancelled();

	Room& m_Room;
	Weak<Door> m_SiblingsDoor, m_ChildrenDoor, m_PartnersDoor, m_MothersDoor, m_FathersDoor;
	Weak<Door> m_PlayerExitDoor;
	std::vector<Ref<ColouredPoly>> m_doorEditorRectangleList;
	std::vector<double> m_aRoomVerts;
};
