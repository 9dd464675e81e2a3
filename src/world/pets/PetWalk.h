#pragma once

#include <optional>

#include "engine/utility/Vec2F.h"

class Door;
class Pet;
class Room;

// How a pet gets about: across its room, and through a door, after its owner or just anywhere.
class PetWalk
{
public:
	explicit PetWalk(Pet& pet);
	~PetWalk();

	void StartLocalMoveToDest(Vec2F vDest);
	void StartToAnywhere();
	// To the side of somebody who stands there, to look at them.
	void StartToSideOf(const Vec2F& vPerson);
	void Stop() { m_aLocalRoute.clear(); }
	bool IsUnderWay() const { return !m_aLocalRoute.empty(); }
	// True on arrival.
	bool TickWalkToDest(double fSeconds);
	// Where the player would hardly find it.
	bool IsBehindStairs() const;

	// Chooses a door and sets off for it. False when the pet had better stay.
	bool FindExitDoor();
	// Through that door. A pet that follows its owner comes out in the owner's room, however far that is.
	void LeaveRoom();
	// At once; without a door, anywhere in it.
	void MoveToRoom(Room& room, Door* pEntry);

	bool m_bCanLeaveRoom = true;

private:
	bool FindExitDoorToOwner();
	bool FindAnyExitDoor();
	void HeadFor(Door& door, Room& room);

	Pet& m_Pet;
	std::vector<Vec2F> m_aLocalRoute;
	std::optional<double> m_fLookTowards; // an x, on arrival
	Weak<Door> m_TargetDoor;
	Weak<Room> m_TargetRoom;
};
