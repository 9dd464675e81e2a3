// What a pet does of its own accord: it works through the routines of its species, one state after another.

#include <ranges>

#include "engine/skeletal/SkeletalSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/pets/Pet.h"
#include "world/pets/species/PetSpecies.h"

template <class T> static int AnyPlaceIn(const std::vector<T>& aChoices)
{
	return aChoices.size() > 1 ? MathsHelper::RandomPlaceIn(aChoices) : 0;
}

void Pet::Activate()
{
	m_bDeactivate = false;
	if (m_iState == kiStateDormant)
		SetupNextState();
}

void Pet::Deactivate()
{
	m_bDeactivate = !IsNPC();
	m_pBody->StopParticles();
}

void Pet::Tick(double fSeconds)
{
	m_pReward->Tick(fSeconds);
	if (IsSeen())
		m_pBody->Tick(fSeconds);
	if (m_pRoutine)
		TickRoutine(fSeconds);
	else if (IsCalled())
		TickService(fSeconds);
	else
		DormantTryToLeaveRoom(fSeconds);
}

// ---- From state to state

void Pet::SetupNextState()
{
	if (std::exchange(m_bDeactivate, false))
		return TurnDormant();
	if (IsOwnerElsewhere())
		return SetState(kiStateChangeRoom);
	if (m_iState != kiStateWalk && m_Walk.IsBehindStairs())
		return SetState(kiStateWalk);
	auto others =
		m_Species.mainStates | std::views::filter([this](int iState) { return iState != m_iState; });
	SetState(*std::next(others.begin(), MathsHelper::RandomInt(0, int(std::ranges::distance(others)) - 1)));
}

void Pet::SetState(int iState)
{
	if (iState == m_iState)
		return;
	if (iState != kiStateEating)
		LeaveBowl();
	if (iState != kiStateBathing)
		LeaveBath();
	m_iState = iState;
	m_bPlayerTouched = false;
	m_fStateTimer = 0;
	m_Walk.Stop();
	m_pBody->SetSnoring(false);
	m_pBody->GetSkeleton().PauseAnim(false);

	const auto routine = std::ranges::find(m_Species.routines, iState, &PetRoutine::iState);
	m_pRoutine = routine != m_Species.routines.end() ? &*routine : nullptr;
	if (!SetOff())
		SetState(kiStateIdle);
	else if (m_pRoutine)
		BeginStep(0);
}

// Starts the walk of a state that is one. False when there is nowhere to go.
bool Pet::SetOff()
{
	switch (m_iState) {
	case kiStateWalk:
		m_Walk.StartToAnywhere();
		return true;
	case kiStateChangeRoom:
		return m_Walk.FindExitDoor();
	case kiWalkToPlayer: {
		const Person* pPerson = m_Species.bComesToItsOwner && GetOwner() ? GetOwner() : HouseOwner();
		if (!pPerson || !pPerson->GetCharacter() || pPerson->GetLocation() != GetLocation())
			return false;
		m_Walk.StartToSideOf(pPerson->GetCharacter()->GetPosition());
		return true;
	}
	default:
		return true;
	}
}

// ---- From step to step

void Pet::BeginStep(size_t iStep)
{
	const PetStep& step = m_pRoutine->steps[m_iStep = iStep];
	SkeletalSprite& skeleton = m_pBody->GetSkeleton();
	const int iAnimation = AnyPlaceIn(step.animations);
	if (!step.animations.empty() && !skeleton.IsAnimation(step.sUnlessPlaying))
		skeleton.SetAnimation(step.animations[iAnimation]);
	skeleton.PauseAnim(step.bStill);
	if (!step.faces.empty())
		if (int iFace = step.faces[step.bFaceGoesWithAnimation ? iAnimation : AnyPlaceIn(step.faces)];
			iFace != PetStep::kiSameFace)
			m_pBody->SetFaceState(iFace);
	m_pBody->SetSnoring(step.bSnores && IsSeen());
	m_fStateTimer = MathsHelper::RandomFloat(step.seconds.fLeast, step.seconds.fMost);
}

// True when it is over. Out of sight no animation plays, and none is waited for: a dog that was sitting down
// as the player left still comes after them.
bool Pet::TickStep(const PetStep& step, double fSeconds)
{
	if (step.seconds.fMost > 0)
		return (m_fStateTimer -= fSeconds) < 0;
	if (m_Walk.IsUnderWay())
		return m_Walk.TickWalkToDest(fSeconds);
	return !IsSeen() || m_pBody->GetSkeleton().AnimationFinished();
}

void Pet::TickRoutine(double fSeconds)
{
	const PetRoutine& routine = *m_pRoutine;
	if (!TickStep(routine.steps[m_iStep], fSeconds))
		return;
	if (m_iStep + 1 < routine.steps.size())
		return BeginStep(m_iStep + 1);
	if (m_iState == kiStateChangeRoom)
		m_Walk.LeaveRoom();
	routine.iThen == PetRoutine::kiAnyMainState ? SetupNextState() : SetState(routine.iThen);
}

// ---- Out of sight

// It is keenest to follow the player.
void Pet::TurnDormant()
{
	SetState(kiStateDormant);
	if (!IsOwnerElsewhere())
		m_fDormantInterval = DORMANT_LEAVE_ROOM_INTERVAL;
	else
		m_fDormantInterval = GetOwner()->GetIsHouseOwner() ? 0.1 : DORMANT_LEAVE_ROOM_INTERVAL / 8;
}

void Pet::DormantTryToLeaveRoom(double fSeconds)
{
	if ((m_fStateTimer += fSeconds) <= m_fDormantInterval)
		return;
	m_fStateTimer = 0;
	if (MathsHelper::RandomBool() && m_Walk.FindExitDoor())
		m_Walk.LeaveRoom();
}
