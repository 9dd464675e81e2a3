#pragma once

class Door;
class Room;

// Which part of a room is on the screen. Offset 0 shows its left end; the further right, the more negative.
class RoomScroll
{
public:
	// True when clamping changed it.
	bool SetRoomOffsetX(double fOffset, bool bClamp);
	void SetRoomOffsetY(double fOffset, bool bReset);
	// True when the step brought the room back to where it may rest.
	bool ScrollRoomX(double fStep, bool bClamp);
	bool ScrollRoomY(double fStep, bool bReset);
	// The door in the middle of the view; the left end without one.
	void SetRoomOffsetXFromDoor(Door* pDoor);

	double GetRoomOffsetX() const { return m_RoomOffsetX; }
	double GetRoomOffsetY() const { return m_RoomOffsetY; }
	double GetRoomViewCentreX() const;

	// From now on the view follows the player, until it is dragged. Not during the tutorial.
	void StartTrackingPlayer();
	void StopTrackingPlayer() { m_bCamModeTrackPlayer = false; }
	bool IsTrackingPlayer() const { return m_bCamModeTrackPlayer; }

protected:
	explicit RoomScroll(Room& room) : m_Room(room) {}
	~RoomScroll() = default;

	void UpdateCamera(double fSeconds);

private:
	Room& m_Room;
	double m_RoomOffsetX = 0, m_RoomOffsetY = 0;
	bool m_bCamModeTrackPlayer = false;
};
