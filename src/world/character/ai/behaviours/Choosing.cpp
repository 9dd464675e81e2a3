/*
 * Picks the next thing to do for somebody without a task. PickAIBehaviour sorts by who controls
 * them, PickForResident by their mode, and the goal itself mostly comes from m_Idling,
 * m_Wandering, m_Sleeping or a stroll. Home and following can switch the mode to wandering, which
 * then governs later picks.
 */
#include "world/character/ai/behaviours/Choosing.h"

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/Mind.h"
#include "world/family/FamilyManager.h"
#include "world/house/room/Room.h"

void Choosing::PickAIBehaviour()
{
	if (m_Mind.Does(kiActionIll))
		return;
	m_Mind.m_Actions.Leave();
	Face().SetTalkState(FacialAnimator::kiTalkStateNone);
	// The editor is the one place where people act without a room; the other branches need Here().
	if (!Here() && m_Mind.m_iAIControl != kiAIControlAvatarEditor)
		return;

	switch (m_Mind.m_iAIControl) {
	case kiAIControlNone:
	case kiAIControlSwimming:
		return;
	case kiAIControlAvatarEditor:
		return m_Mind.m_Idling.StartIdleBehaviour(true);
	case kiAIControlPlayerControl:
		return m_Mind.m_Idling.StartIdleBehaviour(false);
	case kiAIControlNPC:
		return m_Mind.m_Wandering.StrollAbout();
	case kiAIControlAIControl:
	case kiAIControlStayInRoom:
		return PickForResident();
	default:
		Trace("AIController.PickAIBehaviour() : Missing case in switch.");
	}
}

void Choosing::PickForResident()
{
	const int iMode = m_Mind.m_iAIMode;
	if (iMode == kiAIModeSittingCinema || iMode == kiAIModeSittingCar)
		return;
	// An order has got them out of their sickbed.
	if (Body().GetIsIll() && m_Mind.m_Sleeping.SendToBed())
		return;
	// A baby in its cot would only reserve things that it never gets to.
	if (m_Mind.IsLocked() || Body().isMovementLocked() || m_Mind.Does(kiActionJustWave))
		return m_Mind.m_Idling.StartIdleBehaviour(false);

	// Modes not named here, such as kiAIModeHiding, get no goal.
	if (iMode == kiAIModeWandering)
		m_Mind.m_Wandering.StartWanderBehaviour();
	else if (iMode == kiAIModeHome && RoamsFreely())
		StartHomeBehaviour();
	else if (iMode == kiAIModeFollowing && RoamsFreely() && HouseOwner())
		StartFollowBehaviour(*HouseOwner());
	else if (iMode == kiAIModeSwimming)
		Trace("AIController.PickAIBehaviour() : Unhandled case in switch.");
}

void Choosing::StartHomeBehaviour()
{
	Room* pHome = Self().GetRoom();
	if (!pHome)
		return m_Mind.SetAIMode(kiAIModeWandering);

	const bool bVisited = IsHouseOwnerIn(pHome);
	if (Here() == pHome) {
		// A draw from 0 to 1000 has to be 100 or less, so they try to sleep about one time in ten.
		// Both calls have set a goal when they return true.
		if (m_Mind.m_Sleeping.TryToSleep(MathsHelper::RandomInt(0, 1000), 100) ||
			m_Mind.m_Idling.DontStandTooCloseToOthers())
			return;
		// bVisited comes first because there may be no house owner to measure from.
		if (Chance(600) || (bVisited && IsWithin(200, *HouseOwner())))
			return m_Mind.m_Idling.StartIdleBehaviour(false);
	}
	StrollTo(pHome, bVisited ? PickPositionCloseToPerson(*HouseOwner()) : PickRandomPositionInRoom(*pHome));
}

void Choosing::StartFollowBehaviour(const Person& leader)
{
	const bool bLineUp = FamilyManager::Instance()->IsInLineUpMode();
	if (bLineUp)
		m_Mind.SetAIMode(kiAIModeWandering);
	// In line-up mode the leader's room is near enough. Otherwise the distance counts too: at 180
	// they stand about, at 181 they walk up.
	if (leader.GetLocation() != Here() || (!bLineUp && !IsWithin(180, leader)))
		StrollTo(leader.GetLocation(), PickPositionCloseToPerson(leader));
	else
		m_Mind.m_Idling.StandAbout();
}

bool Choosing::IsWithin(double fDistance, const Person& person) const
{
	// Positions are those within a room, so both callers make sure of the same room first.
	return Body().GetPosition().DistanceFrom(person.GetCharacter()->GetPosition()) <= fDistance;
}
