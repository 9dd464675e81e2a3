/*
 * Brings the person to the room and position of their goal, a step each frame, and Approach
 * answers true when they are there or have nowhere to go. The global route holds the rooms still
 * to enter, the local route the points still to pass in this one, and m_ExitDoor is set while the
 * local one leads to a door. When the local route is used up, they go through that door or have
 * arrived, and the next frame carries on from there.
 */
#include "world/character/ai/Walking.h"

#include "game/play/InPlay.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/ai/Mind.h"
#include "world/character/ai/PathFinding.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

static constexpr double kfNearEnough = 2;
// For the door to a new room to be put in.
static constexpr double kfPatienceWithoutRoute = 2;

bool Walking::Approach(double fSeconds)
{
	// GoThroughDoor keeps m_LastKnownRoom up to date, so a difference here means that something
	// else has moved them.
	if (Here() != m_LastKnownRoom)
		NoticeBeingCarriedOff();
	if (!Goal().m_Room || !Here())
		return true;

	// The order counts: a walk under way is finished before anything new is planned. Once they
	// have arrived the flag holds until the next reset, so somebody whom an action shifts within
	// the room is not walked back.
	if (IsMoving())
		TickWalkToDest(fSeconds);
	else if (Here() != Goal().m_Room)
		HeadForNextDoor(fSeconds);
	else if (!m_bIsAtGoalPosition && Body().GetPosition().DistanceFrom(Goal().m_vRoomPos) > kfNearEnough)
		StartLocalMoveToDest(Goal().m_vRoomPos);
	else
		return m_bIsAtGoalPosition = true;
	return false;
}

void Walking::ResetRouteFinding()
{
	m_aGlobalRoute.clear();
	m_aLocalRoute.clear();
	m_ExitDoor = nullptr;
	m_LastKnownRoom = Here();
	m_fTimeWithoutRoute = 0;
	m_bIsAtGoalPosition = false;
}

// Menus and parties put people into other rooms. They don't go back for what they were doing in the old one.
void Walking::NoticeBeingCarriedOff()
{
	// Asked before the reset, which overwrites m_LastKnownRoom. A goal in a third room is kept,
	// and the way to it is planned anew.
	const bool bGoalLeftBehind = Goal().m_Room && Goal().m_Room == m_LastKnownRoom;
	ResetRouteFinding();
	if (bGoalLeftBehind)
		m_Mind.m_Idling.StartIdleBehaviour(false);
}

void Walking::HeadForNextDoor(double fSeconds)
{
	if (m_aGlobalRoute.empty())
		for (Room* pRoom : PathFinding::FindRouteToRoom(Here(), Goal().m_Room))
			m_aGlobalRoute.push_back(pRoom);
	// The search is repeated each frame until the time is up. In frames of half a second, the
	// fourth without a route brings it to 2 and the goal is given up.
	if (m_aGlobalRoute.empty() && (m_fTimeWithoutRoute += fSeconds) < kfPatienceWithoutRoute)
		return;

	m_ExitDoor = m_aGlobalRoute.empty() ? nullptr : Here()->GetDoorToRoom(m_aGlobalRoute.front());
	if (!m_ExitDoor) {
		Trace("AIController.TickGoal() : AI routefind error");
		ResetRouteFinding();
		return m_Mind.m_Idling.StartIdleBehaviour(true);
	}
	// A variable of its own, because the destination is corrected in place. For the goal it is the
	// goal's own position that is corrected, so that Approach measures to the spot where they
	// really stop.
	Vec2F vDoor = m_ExitDoor->GetDoorEntryPos();
	StartLocalMoveToDest(vDoor);
}

void Walking::StartLocalMoveToDest(Vec2F& vDest)
{
	// A baby's position is not on the floor.
	m_aLocalRoute = PathFinding::GetRouteToRoomPosition(Here(), Body().GetPosition(), vDest,
														!Body().GetIsBaby(), std::move(m_aLocalRoute));
}

double Walking::DirectionFactor(const Vec2F& vWay)
{
	const double fLength = vWay.Magnitude(), fAcross = fLength > 0 ? vWay.x / fLength : 1;
	// From 1 straight across down to a half straight up or down. A way of (3, 4) has length 5 and
	// 0.6 across, which gives (1 + 0.36) / 2 = 0.68. No length counts as across, so nothing is
	// divided by 0.
	return (1 + fAcross * fAcross) / 2;
}

void Walking::TickWalkToDest(double fSeconds)
{
	if (Body().isMovementLocked()) {
		ResetRouteFinding();
		return m_Mind.m_Choosing.PickAIBehaviour();
	}
	const Vec2F vWay = m_aLocalRoute.front().Subtract(Body().GetPosition());
	const double fStep = fSeconds * (IsPlayer() ? kiPlayerWalkSpeed : kiNPCWalkSpeed) * DirectionFactor(vWay);
	// A step that would reach or pass the point ends exactly on it below, and what is left of the
	// step is lost. This also keeps a length of 0 out of the division.
	if (fStep < vWay.Magnitude()) {
		Body().SetPosition(Body().GetPosition().Add(vWay.Scale(fStep / vWay.Magnitude())),
						   {.bAllowBaby = true});
		return Animate(vWay.x < 0 ? AnimFsm::kiAnimInputWalkLeft : AnimFsm::kiAnimInputWalkRight);
	}

	Body().SetPosition(m_aLocalRoute.front(), {.bAllowBaby = true});
	m_aLocalRoute.erase(m_aLocalRoute.begin());
	if (IsMoving())
		return;
	Animate(AnimFsm::kiAnimInputStopWalk);
	// The door is taken out first, so that it does not count for the walk in the next room.
	// Without one, this was the goal position.
	if (Door* pDoor = std::exchange(m_ExitDoor, nullptr))
		GoThroughDoor(*pDoor);
}

void Walking::GoThroughDoor(Door& door)
{
	// The house has changed under their feet, and the way is planned anew from here.
	if (m_aGlobalRoute.empty() || !m_aGlobalRoute.front())
		return InvalidateRoutePath();
	Room* pNext = m_aGlobalRoute.front();
	m_aGlobalRoute.erase(m_aGlobalRoute.begin());

	// Asked for while Here() is still the old room.
	Door* pEntry = TheHouse().GetEntryDoor(&door, Here(), pNext);
	m_Mind.m_Wandering.CameInBy(pEntry);
	// Set along with the change of room, or Approach would take it for being carried off and throw
	// away the rest of the route.
	m_LastKnownRoom = pNext;
	Here()->RemovePersonFromRoom(&Self());
	pNext->AddPersonToRoom(&Self(), pEntry);
	// Or all who pass through unseen would be found on one spot.
	if (pEntry && pNext != Goal().m_Room && !pNext->IsDisplayed()) {
		// The random offset may end in an obstruction, so the spot is made valid before they are
		// put there.
		Vec2F vInside = pEntry->GetDoorEntryPosWithRandomOffset();
		PathFinding::MakePositionValidDestForCharacter(vInside, pNext);
		Body().SetPosition(vInside);
	}
}
