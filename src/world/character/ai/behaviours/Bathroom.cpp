/*
 * Takes a person to the bath or the toilet cubicle and gets them out again. A visit starts as a
 * reservation and a goal on m_Mind; GetIntoBath and EnterCubicle then carry it out, and EndBath
 * and LeaveCubicle undo it. Two countdowns keep visits apart, while m_bHoldsBath and m_bInCubicle
 * record what there is to undo.
 */
#include "world/character/ai/behaviours/Bathroom.h"

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/ai/Mind.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/appliances/Toilet.h"
#include "world/house/House.h"
#include "world/house/door/RoomlessDoor.h"
#include "world/house/special/indoors/BathRoom.h"

static constexpr double kfBetweenBathroomVisits = 120;

// None until the bathroom is set up.
static Toilet* TheBath()
{
	// The cast also gives null when the object found is not a Toilet. ReserveBath doesn't test for
	// null, so its callers do.
	return dynamic_cast<Toilet*>(FunctionalObjectManager::Instance()->GetFunctionalObject(
		FunctionalObjectManager::kiFunctionalObjectToilet));
}
static bool IsBathStocked() { return TheBath() && TheBath()->HasConsumables(); }

void Bathroom::Tick(double fSeconds)
{
	m_UsedBathTimer = std::max(0.0, m_UsedBathTimer - fSeconds);
	m_UsedToiletTimer = std::max(0.0, m_UsedToiletTimer - fSeconds);
}

// ---- The bath

bool Bathroom::ShouldUseBath()
{
	if (m_UsedBathTimer > 0 || !MaySettleDown() || !IsBathStocked())
		return false;
	// Already on the spot, they skip the walk, and the answer is that of the reservation.
	if (Here() == TheHouse().GetBathroom())
		return TryToBath();
	// Nothing is reserved for the length of the walk. OnEnterBathroom does that on arrival, and
	// asks about timer and supplies again.
	if (!IsBathroomFree() || !TheBath()->CanReserve(&Self()))
		return false;
	m_Mind.m_Commands.GoToRoom(TheHouse().GetBathroom(), {400, 400},
							   [this](Character*) { OnEnterBathroom(); });
	return true;
}

// Nobody minds the house owner.
bool Bathroom::IsBathroomFree() const
{
	Room* pRoom = TheHouse().GetBathroom();
	// An empty room passes all_of, so it is free unless somebody is heading there.
	return std::ranges::all_of(pRoom->GetPeoplePresent(), [](Person* p) { return p->GetIsHouseOwner(); }) &&
		   !FamilyManager::Instance()->PersonGoingToRoom(pRoom);
}

// The toilet is the more pressing.
void Bathroom::OnEnterBathroom()
{
	if (!TryToUseToilet() && IsBathStocked())
		TryToBath();
}

bool Bathroom::TryToBath() { return m_UsedBathTimer <= 0 && MaySettleDown() && ReserveBath(); }

void Bathroom::ForceBath()
{
	// Neither the timer nor MaySettleDown counts here, unlike in TryToBath. A tap by the person
	// who already has the bath shows no message.
	if (TheBath() && !ReserveBath() && TheBath()->GetPerson() != &Self())
		Ghost::Instance()->ShowMessage(Ghost::kiMessageBathInUse);
}

bool Bathroom::ReserveBath()
{
	if (!TheBath()->Reserve(&Self(), m_vBathPosition))
		return false;
	m_Mind.SetGoal({.m_Room = Here(),
					.m_vRoomPos = m_vBathPosition,
					.m_iAction = kiActionBath,
					.m_fActionTime = MathsHelper::RandomFloat(50, 60)});
	return m_bHoldsBath = true;
}

void Bathroom::GetIntoBath()
{
	if (Body().isMovementLocked())
		return m_Mind.CancelCurrentAction(false);
	Body().SetIsBathing(true, m_vBathPosition);
	// Starts on getting in, not on reserving, so a walk that is broken off costs no wait.
	m_UsedBathTimer = kfBetweenBathroomVisits;
}

bool Bathroom::EndBath()
{
	// The flag is cleared before anything else, so a second call finds nothing to end.
	if (!std::exchange(m_bHoldsBath, false))
		return false;
	// Somebody who had reserved but not got in keeps their position and only loses the
	// reservation.
	if (Body().GetIsBathing()) {
		Body().SetIsBathing(false);
		Body().SetPosition(Goal().m_vRoomPos);
		Animate(AnimFsm::kiAnimInputStand);
	}
	if (TheBath())
		TheBath()->CancelReservation(&Self());
	return true;
}

// ---- The cubicle

static RoomlessDoor& Cubicle() { return *TheHouse().GetBathroom()->GetToiletDoor(); }

bool Bathroom::ShouldUseToilet()
{
	return TheHouse().GetBathroom()->IsBuilt() && !Cubicle().IsReserved() && TryToUseToilet();
}

bool Bathroom::TryToUseToilet()
{
	if (m_UsedToiletTimer > 0 || !MaySettleDown())
		return false;
	// Success is read from the action that is current afterwards, which GoToToilet sets.
	Cubicle().UseDoor(&Body());
	return m_Mind.Does(kiActionUseToilet);
}

void Bathroom::GoToToilet()
{
	m_Mind.CancelCurrentAction();
	m_Mind.ForceGoal({.m_Room = TheHouse().GetBathroom(),
					  .m_vRoomPos = Cubicle().GetDestination(),
					  .m_bOffWalkBand = true,
					  .m_iAction = kiActionUseToilet,
					  .m_fActionTime = RoomlessDoor::kfVisitSeconds});
	// Reserved last, so that nothing the cancelling gives up can be this reservation.
	Cubicle().Reserve(&Body());
}

void Bathroom::EnterCubicle()
{
	// Set before the door answers: somebody turned away also waits the two minutes instead of
	// trying again at once.
	m_UsedToiletTimer = kfBetweenBathroomVisits;
	if (!Cubicle().EnterDoor(&Body()))
		return m_Mind.CancelCurrentAction(false);
	m_bInCubicle = true;
	Body().SetVisible(false);
}

void Bathroom::LeaveCubicle()
{
	Cubicle().LeaveDoor(&Body());
	// Only somebody whom EnterCubicle hid is shown again.
	if (std::exchange(m_bInCubicle, false))
		Body().SetVisible(true);
}
