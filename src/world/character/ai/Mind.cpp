/*
 * Drives one person through a frame and guards the change from one goal to the next. Tick lets
 * Walking bring them to the goal, and runs the action only in frames in which they are there. A
 * new goal goes through ForceGoal, with SetGoal in front of it to refuse for the ill. StayIn moves
 * the current goal instead of replacing it.
 */
#include "world/character/ai/Mind.h"

#include "game/play/GameMain.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/character/ai/PathFinding.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"

Mind::Mind(Person& person, Character& character, AnimFsm& animFSM)
	: m_Person(person), m_Character(character), m_AnimFSM(animFSM)
{
	// The first goal names no room, so it is acted out where they stand, for this long.
	m_Goal.m_fActionTime = Idling::AWhile();
}

Mind* Mind::Of(const Person* pPerson)
{
	Character* pCharacter = pPerson ? pPerson->GetCharacter() : nullptr;
	return pCharacter ? pCharacter->GetAIController()->m_pMind.get() : nullptr;
}

void Mind::Tick(double fSeconds)
{
	// Seat, bath and pool come before the return below, so they go on while a dialog holds the
	// person. The lock's timer and the walk stand still meanwhile.
	m_Sitting.Tick(fSeconds);
	m_Bathroom.Tick(fSeconds);
	if (IsEnjoyingThemself())
		m_Character.GetFacialAnimator()->SetBaseEmotion(FacialAnimator::kiEmotionVeryHappy);
	if (m_iAIMode == kiAIModeSwimming)
		m_Swimming.Tick(fSeconds);
	if (FamilyManager::Instance()->GetHouseStructureModified())
		m_Walking.InvalidateRoutePath();
	// Somebody ill who stands in a menu goes back to bed only afterwards.
	if (IsHeldByDialog() || (Does(kiActionIll) && m_iAIControl == kiAIControlAvatarEditor))
		return;

	// A timer below 0 is a lock without a time and is not counted. One at 0.01 falls to -0.006 in
	// a frame of 0.016 seconds, and the lock opens.
	if (m_fPositionLockTimer >= 0 && (m_fPositionLockTimer -= fSeconds) < 0)
		UnlockPosition();
	if (m_Walking.Approach(fSeconds))
		m_Actions.TickGoalAction(fSeconds);
}

bool Mind::IsEnjoyingThemself() const
{
	const Room* pRoom = m_Person.GetLocation();
	return m_iAIMode == kiAIModeHallwayLineUp || m_iAIMode == kiAIModeSwimming ||
		   (pRoom && pRoom->GetRoomID() == House::m_iBallRoomID);
}

bool Mind::IsHeldByDialog() const
{
	return GameMain::Instance()->GetCurrentGameState() == GameMain::kiGameStateDialog &&
		   m_iAIControl != kiAIControlAvatarEditor && !Does(kiActionWelcomeWave);
}

bool Mind::SetGoal(AIGoal goal)
{
	// A refused goal is dropped, and neither of its callbacks is called.
	if (Does(kiActionIll))
		return false;
	ForceGoal(std::move(goal));
	return true;
}

void Mind::ForceGoal(AIGoal goal)
{
	// The callback is taken out before the call, so it comes only once even if it sets a goal
	// itself. Leave must still see the old action to give up what that holds, so the new goal goes
	// in only afterwards.
	if (auto onCancelled = std::exchange(m_Goal.m_OnCancelled, nullptr))
		onCancelled();
	m_Actions.Leave();
	m_Goal = std::move(goal);
	PathFinding::MakePositionValidDestForCharacter(m_Goal.m_vRoomPos, m_Goal.m_Room, !m_Goal.m_bOffWalkBand);
	// Leave has set the stage to left, which counts as started. Without this the new action would
	// never start.
	m_Actions.Reset();
	m_Walking.ResetRouteFinding();
	m_AnimFSM.AddInput(AnimFsm::kiAnimInputStopWalk);
}

void Mind::StayIn(Room* pRoom)
{
	if (m_Bathroom.IsInCubicle())
		m_Bathroom.LeaveCubicle();
	// Only the place changes; action, time and callbacks go on. As the goal now names the new
	// room, Walking does not take it for one left behind.
	m_Goal.m_Room = pRoom;
	m_Goal.m_vRoomPos = m_Character.GetPosition();
	PathFinding::MakePositionValidDestForCharacter(m_Goal.m_vRoomPos, pRoom);
}

void Mind::CancelCurrentAction(bool bCancelPartner)
{
	m_Character.SetVisible(true);
	// Idling that has not begun yet is already what this would bring about.
	if (Does(kiActionIdle) && !m_Actions.HasStarted())
		return;
	// The other may have finished first, and be at something else by now.
	Mind* pPartner = bCancelPartner ? Of(m_Goal.m_Partner) : nullptr;
	// The partner's goal names this person in turn, so with true the two would call each other
	// without end.
	if (pPartner && pPartner->m_Goal.m_Partner == &m_Person)
		pPartner->CancelCurrentAction(false);
	m_Idling.StartIdleBehaviour(true);
}

void Mind::ResetAI(bool bRestartIdle)
{
	if (Does(kiActionIll))
		return;
	// Cleared before the idling goal is set, which would otherwise call m_OnCancelled.
	m_Goal.m_OnComplete = m_Goal.m_OnCancelled = nullptr;
	m_Wandering.Forget();
	if (bRestartIdle)
		return m_Idling.StartIdleBehaviour(true);
	// The goal itself stays, and is walked to and started from the beginning.
	m_Walking.ResetRouteFinding();
	m_Actions.Reset();
}

void Mind::SetAIMode(int iMode, bool bRestartIdle)
{
	// This comes first because it lets the partner go and the old goal's giver be told. ResetAI
	// does neither.
	CancelCurrentAction();
	m_iAIMode = iMode;
	ResetAI(bRestartIdle);
}

void Mind::Withdrawn(int iAction)
{
	if (!Does(iAction))
		return;
	// Those who choose nothing must not be left with an action that they cannot do.
	m_Idling.StartIdleBehaviour(false);
	m_Choosing.PickAIBehaviour();
}

void Mind::LockPosition(double fSeconds, bool bCancelAction)
{
	// Only the call that closes the lock cancels the action. Somebody locked already keeps theirs,
	// though a time above 0 sets the timer anew.
	if (!std::exchange(m_bPositionLocked, true) && bCancelAction)
		CancelCurrentAction();
	if (fSeconds > 0)
		m_fPositionLockTimer = fSeconds;
}
