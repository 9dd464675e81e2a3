#pragma once

class Door;
class Plan;
class Room;

// Rooms: building, unlocking and enlarging them.
class Builder
{
public:
	explicit Builder(Plan& plan) : m_Plan(plan) {}

	// Every room that the level and the purse allow is begun, and every finished one opened and entered.
	void OpenRooms();
	// One step further.
	void Open(Room& room);
	void Upgrade(Room& room);
	// The garden or the orchard.
	void Extend(Room& room);
	void EnlargeBank(Room& room);

	// The template of new rooms is none, nor are the second homes.
	static bool IsARoomToOpen(const Room& room);

private:
	Door& DoorTo(Room& room);
	void OpenCaves();

	Plan& m_Plan;
};
