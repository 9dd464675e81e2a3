/*
 * Turns orders into goals on m_Mind. GoToRoom, Dance and EnterCar start something that
 * ReachedRoom, StartDancing and ReachedCar carry on once the person is in place. Borrow, Hide and
 * SetGymAnim put the person in a special mode; HandBack, EndLineUp and LeaveCinema return them to
 * wandering, without which PickForResident would not give them a normal life again.
 */
#include "world/character/ai/behaviours/Commands.h"

#include "game/play/InPlay.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/house/House.h"

void Commands::WalkTo(const Vec2F& vGoal, std::function<void()> onReached, std::function<void()> onCancelled)
{
	m_Mind.CancelCurrentAction();
	m_Mind.SetGoal({.m_Room = Here(),
					.m_vRoomPos = vGoal,
					.m_iAction = kiActionGenericWalk,
					.m_OnComplete = std::move(onReached),
					.m_OnCancelled = std::move(onCancelled)});
}

// ---- To another room

void Commands::GoToRoom(Room* pRoom, const Vec2F& vPosition, std::function<void(Character*)> onArrival)
{
	m_Mind.CancelCurrentAction();
	m_Mind.ForceGoal(
		{.m_Room = pRoom, .m_vRoomPos = vPosition, .m_iAction = kiActionGotoRoom, .m_fActionTime = 1});
	// Replaces what an earlier order left behind, so only the latest one is answered. It is stored
	// after the old action has been cancelled.
	m_SpecialReachedDestCallback = std::move(onArrival);
}

void Commands::ReachedRoom()
{
	// Idling comes before the callback, which may set a goal of its own, as the one for the bath
	// does, and that goal has to stand.
	m_Mind.m_Actions.ContinueWith(kiActionIdle);
	// Emptied before the call, because the callback may itself call GoToRoom and store a new one.
	if (auto onArrival = std::exchange(m_SpecialReachedDestCallback, nullptr))
		onArrival(&Body());
}

void Commands::SendToRoom(Room* pRoom)
{
	// Without a room this change of mode is all that happens.
	m_Mind.SetAIMode(kiAIModeWandering);
	if (pRoom)
		m_Mind.SetGoal(
			{.m_Room = pRoom, .m_vRoomPos = PickRandomPositionInRoom(*pRoom), .m_iAction = kiActionIdle});
}

void Commands::SendToOwnRoom() { SendToRoom(Self().GetRoom()); }

// ---- Dancing

void Commands::Dance(double fSeconds, const DanceOptions& options)
{
	m_Mind.CancelCurrentAction();
	// A negative number must not be converted to unsigned. FurnitureExcitement passes its time
	// less one second, so 500 ms arrives as -0.5 and becomes 0 here.
	Body().SetNeedsIconTempInvisible(uint32_t(std::max(0.0, fSeconds) * 1000));
	m_Mind.ForceGoal({.m_Room = Here(),
					  .m_vRoomPos = Body().GetPosition(),
					  .m_iAction = kiActionDance,
					  .m_fActionTime = fSeconds,
					  .m_bGenerateRewards = options.bRewards});
	// They dance where they are, so no walk to the goal is wanted.
	m_Mind.m_Walking.StayPut();
}

void Commands::KeepDancing()
{
	// Dances 30 seconds at a time, and leaves anybody alone who is doing something else.
	if (m_Mind.Does(kiActionIdle))
		Dance(30, {});
}

void Commands::StartDancing()
{
	AnimateAtOnce(AnimFsm::kiAnimInputDance);
	// The face lasts as long as the dance: 30 seconds make 30000 ms.
	Face().SetTemporaryEmotion(FacialAnimator::kiEmotionVeryHappy,
							   uint32_t(std::max(0.0, Goal().m_fActionTime) * 1000));
}

// ---- The line-up and the car

void Commands::Borrow(int iMode, Room* pRoom, const Vec2F& vPosition, int iAction)
{
	Body().m_bNeedsIconDisabled = true;
	m_Mind.SetAIMode(iMode);
	m_Mind.SetGoal({.m_Room = pRoom, .m_vRoomPos = vPosition, .m_bOffWalkBand = true, .m_iAction = iAction});
	Face().SetBaseEmotion(FacialAnimator::kiEmotionNeutral);
	Body().SetMovementLocked(false);
}

void Commands::HandBack()
{
	Body().m_bNeedsIconDisabled = false;
	Body().HideTaskIcon(false);
	m_Mind.SetAIMode(kiAIModeWandering);
}

void Commands::BeginLineUp(int iSlot, std::optional<Vec2F> vPoint)
{
	constexpr int kiMiddle = (Room::kiRoomCharacterMinY + Room::kiRoomCharacterMaxY) / 2;
	// Slot 0 stands at x = 140 and slot 3 at 140 + 75 * 3 = 365. Even slots have a y smaller by
	// 20, so neighbours are staggered. A given vPoint takes the place of all this.
	const Vec2F vSlot(140 + 75 * iSlot, iSlot % 2 == 0 ? kiMiddle - 20 : kiMiddle);
	Borrow(kiAIModeHallwayLineUp, TheHouse().GetPhotoRoom(), vPoint.value_or(vSlot), kiActionIdle);
}

void Commands::EndLineUp()
{
	Body().m_bNeedsIconDisabled = false;
	SendToOwnRoom();
}

void Commands::EnterCar(const Vec2F& vPoint)
{
	Borrow(kiAIModeSittingCar, TheHouse().GetRoomByID(House::m_iGarageID), vPoint, kiActionEnterCar);
}

void Commands::ReachedCar() { Body().SetInCar(); }

// ---- Hide-and-seek

void Commands::Hide()
{
	m_Mind.SetAIMode(kiAIModeHiding);
	Room* pRoom = TheHouse().GetRandomRoom(Here(), true);
	// When no room is offered they hide in the one they are in.
	if (!pRoom)
		pRoom = Here();
	m_Mind.SetGoal({.m_Room = pRoom,
					.m_vRoomPos = PickRandomPositionInRoom(*pRoom),
					.m_iAction = kiActionGoingToHide,
					.m_fActionTime = 1});
}

// ---- The cinema and the gym

void Commands::SetSittingInCinema()
{
	SetGymAnim(AnimFsm::kiAnimInputSitLeft);
	Body().SetIsSitting(true);
	m_Mind.m_Wandering.HasSat();
}

void Commands::SetGymAnim(int iInput)
{
	m_Mind.SetAIMode(kiAIModeSittingCinema, false);
	m_Mind.m_Walking.StayPut(); // the seat or the equipment puts them in place
	AnimateAtOnce(iInput);
	Face().SetTemporaryEmotion(FacialAnimator::kiEmotionVeryHappy, 40000);
}

void Commands::LeaveCinema()
{
	// No longer sitting before the new goal sends them off. SendToRoom also ends
	// kiAIModeSittingCinema, in which PickForResident does nothing.
	Body().SetIsSitting(false);
	SendToRoom(TheHouse().GetLivingRoom());
}
