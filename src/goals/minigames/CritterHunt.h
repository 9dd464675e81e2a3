#pragma once

class Room;

// Lets mice and moths loose for the player to catch.
// Not built yet: none comes.
class CritterHunt : public Single<CritterHunt>
{
public:
	void Update(double fSeconds) {}
	void OnEnterRoom(Room* pRoom) {}
	void OnExitRoom() {}
	bool Click(double x, double y) { return false; }
};
