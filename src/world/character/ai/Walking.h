#pragma once

#include "world/character/ai/Behaviour.h"

class Door;

// Takes a person to their goal: from door to door, then across its room, round whatever is in the way.
class Walking : public Behaviour
{
public:
	using Behaviour::Behaviour;

	// A frame of the way. True once they are there, even if a seat or a bed moves them afterwards.
	bool Approach(double fSeconds);
	bool IsMoving() const { return !m_aLocalRoute.empty(); }
	bool HasArrived() const { return m_bIsAtGoalPosition; }
	// Wherever they stand counts as the goal's position.
	void StayPut() { m_bIsAtGoalPosition = true; }

	void ResetRouteFinding();
	// The way through the rooms is planned anew at the next door.
	void InvalidateRoutePath() { m_aGlobalRoute.clear(); }

	// The floor is seen from the side, so a way towards the back or the front takes twice as long.
	static double DirectionFactor(const Vec2F& vWay);

private:
	void NoticeBeingCarriedOff();
	void HeadForNextDoor(double fSeconds);
	void StartLocalMoveToDest(Vec2F& vDest);
	void TickWalkToDest(double fSeconds);
	void GoThroughDoor(Door& door);

	std::vector<Weak<Room>> m_aGlobalRoute; // the rooms still to enter
	std::vector<Vec2F> m_aLocalRoute;		// the points still to reach in this one
	Weak<Door> m_ExitDoor;					// where those lead, if not to the goal
	Weak<Room> m_LastKnownRoom;
	double m_fTimeWithoutRoute = 0;
	bool m_bIsAtGoalPosition = false;
};
