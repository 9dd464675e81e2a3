#pragma once

#include "world/character/ai/Behaviour.h"

class Door;

// The day of somebody who is left to themself: a list of whims, of which the first that fits is followed.
class Wandering : public Behaviour
{
public:
	using Behaviour::Behaviour;

	void StartWanderBehaviour();
	// The same with a roll from 0 to kiRollMax that is given.
	void FollowWhim(int iRoll);
	static constexpr int kiRollMax = 1100;
	// To some spot of the room. It is all that staff do.
	void StrollAbout();

	// Nobody turns straight back, or does the same thing twice in a row.
	void CameInBy(Door* pDoor);
	void HasSat() { m_bJustSat = true; }
	void HasWaved() { m_bJustWavedAtPlayer = true; }
	void Forget();

private:
	// Each is true when it has taken the choice.
	bool LeaveTheLineUp();
	bool TakeBath();
	bool UseToilet();
	bool WatchTV();
	bool AdmireNewFurniture();
	bool TakeNap();
	bool ResentOwnerInBed();
	bool ComplainOfRoom();
	bool TendNeed();
	bool StandAbout();
	bool TryAnotherRoom();
	bool WaveToPlayer();
	bool MeetSomebody();
	bool SitDown();

	Door* PickDoor() const;
	void GoThrough(const Door& door);

	Weak<Door> m_LastEntryDoor;
	int m_iRoll = 0;
	bool m_bJustSat = false, m_bJustWavedAtPlayer = false;
};
