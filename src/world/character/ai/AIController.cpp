/*
 * Passes orders and questions on to Mind and its parts, such as walking, sitting, sleeping and
 * needs, so that callers needn't know which part is in charge. The state that is read and set here
 * lives in Mind. Where a seat, a bed or a bath is given up, the part ends its own side first, and
 * its answer decides whether Mind hears of it through Withdrawn(). A few calls take two steps, and
 * there the order matters.
 */
#include "world/character/ai/AIController.h"

#include "world/character/Character.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

// The three pointers are dereferenced here, so none of them may be null.
AIController::AIController(Person* pPerson, Character* pCharacter, AnimFsm* pAnimFSM)
	: m_pMind(std::make_unique<Mind>(*pPerson, *pCharacter, *pAnimFSM))
{}
// Defined here, where Mind is a complete type, because unique_ptr needs that to delete it.
AIController::~AIController() = default;

// Gives null for no person and for one without a character, so callers have to test the result.
AIController* AIController::Of(const Person* pPerson)
{
	return pPerson && pPerson->GetCharacter() ? pPerson->GetCharacter()->GetAIController() : nullptr;
}

void AIController::Tick(double fSeconds) { m_pMind->Tick(fSeconds); }

// ---- Who decides

int AIController::GetAIControl() const { return m_pMind->m_iAIControl; }
void AIController::SetAIControl(int iControl, bool bRestartIdle)
{
	// Set before the reset, so that ResetAI() already runs under the new control.
	m_pMind->m_iAIControl = iControl;
	m_pMind->ResetAI(bRestartIdle);
}
int AIController::GetAIMode() const { return m_pMind->m_iAIMode; }
void AIController::SetAIMode(int iMode, bool bRestartIdle) { m_pMind->SetAIMode(iMode, bRestartIdle); }
void AIController::ResetAI(bool bRestartIdle) { m_pMind->ResetAI(bRestartIdle); }
void AIController::CancelCurrentAction(bool bCancelPartner) { m_pMind->CancelCurrentAction(bCancelPartner); }
// Doesn't just drop the goal: the choosing part is asked for a new behaviour in the same call.
void AIController::InvalidateCurrentGoal() { m_pMind->m_Choosing.PickAIBehaviour(); }
void AIController::InvalidateRoutePath() { m_pMind->m_Walking.InvalidateRoutePath(); }
void AIController::SetInRoom(Room* pRoom) { m_pMind->StayIn(pRoom); }

void AIController::LockPosition(double fSeconds, bool bCancelAction)
{
	m_pMind->LockPosition(fSeconds, bCancelAction);
}
void AIController::UnlockPosition() { m_pMind->UnlockPosition(); }
bool AIController::IsLocked() const { return m_pMind->IsLocked(); }

// ---- What they are doing

int AIController::GetCurrentGoalAction() const { return m_pMind->m_Goal.m_iAction; }
bool AIController::GetGoalGeneratesRewards() const { return m_pMind->m_Goal.m_bGenerateRewards; }
bool AIController::GetIsInGoalPosition() const { return m_pMind->m_Walking.HasArrived(); }
bool AIController::IsIdle() const { return m_pMind->IsIdle(); }
bool AIController::IsBusy() const { return m_pMind->IsBusy(); }
bool AIController::IsMoving() const { return m_pMind->m_Walking.IsMoving(); }
// Compares with the room of the current goal, so a null pRoom matches a goal that has no room.
bool AIController::MovingToRoom(const Room* pRoom) const { return m_pMind->m_Goal.m_Room == pRoom; }

// ---- Walking, standing and waving

void AIController::StartPlayerWalkToDestBehaviour(const Vec2F& vGoal, Callback onReached,
												  Callback onCancelled)
{
	m_pMind->m_Commands.WalkTo(vGoal, std::move(onReached), std::move(onCancelled));
}
void AIController::StartIdleBehaviour(bool bWave) { m_pMind->m_Idling.StartIdleBehaviour(bWave); }
void AIController::StartWelcomeWaveBehaviour() { m_pMind->m_Idling.StartWelcomeWaveBehaviour(); }
void AIController::JustWave(int iSeconds) { m_pMind->m_Idling.JustWave(iSeconds); }
void AIController::PlacedNewFurnitureInRoom(FurnitureObject* pPiece, uint32_t uiMilliseconds)
{
	m_pMind->m_Excitement.PlacedNewFurnitureInRoom(pPiece, uiMilliseconds);
}

// ---- Company

void AIController::Clicked()
{
	// The current action has to end before the hug is forced, or the cancelling would hit the hug
	// itself.
	m_pMind->CancelCurrentAction();
	m_pMind->m_Socialising.ForceHug();
}
bool AIController::TryToStartInteraction() { return m_pMind->m_Socialising.TryToStartInteraction(); }

// ---- Seats and beds

bool AIController::PlayerSit(Sofa* pSeat) { return m_pMind->m_Sitting.PlayerSit(pSeat); }
void AIController::RefreshSit() { m_pMind->m_Sitting.RefreshSit(); }
void AIController::EndSit(bool bRelease)
{
	// Mind is told that the sitting is over only when the part answers true. EndSleep() and
	// EndBath() work the same way, each with its own action.
	if (m_pMind->m_Sitting.EndSit(bRelease))
		m_pMind->Withdrawn(kiActionSit);
}
void AIController::SeatReservationCancelled() { EndSit(false); }
Sofa* AIController::GetSofa() const { return m_pMind->m_Sitting.GetSofa(); }

bool AIController::PlayerSleep(Bed* pBed) { return m_pMind->m_Sleeping.PlayerSleep(pBed); }
void AIController::SendToBed() { m_pMind->m_Sleeping.SendToBed(); }
void AIController::SetNotIll() { m_pMind->m_Sleeping.SetNotIll(); }
void AIController::RefreshBedPos() { m_pMind->m_Sleeping.RefreshBedPos(); }
void AIController::EndSleep(bool bRelease)
{
	if (m_pMind->m_Sleeping.EndSleep(bRelease))
		m_pMind->Withdrawn(kiActionSleep);
}
void AIController::BedReservationCancelled()
{
	// Unlike a seat, a bed is given up here only if the person's action is sleep; otherwise the
	// call does nothing.
	if (m_pMind->Does(kiActionSleep))
		EndSleep(false);
}
Bed* AIController::GetBed() const { return m_pMind->m_Sleeping.GetBed(); }

void AIController::PlayerPickUpBaby(Character* pBaby, const Vec2F& vPoint, FurnitureObject* pPiece)
{
	m_pMind->m_Babies.PlayerPickUpBaby(pBaby, vPoint, pPiece);
}

// ---- Needs and the bathroom

void AIController::TendToNeed(int iNeed) { m_pMind->m_Needs.TendToNeed(iNeed); }
void AIController::ForceBath() { m_pMind->m_Bathroom.ForceBath(); }
void AIController::EndBath()
{
	if (m_pMind->m_Bathroom.EndBath())
		m_pMind->Withdrawn(kiActionBath);
}
// A bath has no bRelease to choose, so a cancelled reservation takes the same path as an ordinary
// end.
void AIController::BathReservationCancelled() { EndBath(); }
void AIController::GoToToilet() { m_pMind->m_Bathroom.GoToToilet(); }

// ---- Rooms, parties and games

void AIController::GoToRoom(Room* pRoom, double x, double y, std::function<void(Character*)> onArrival)
{
	// The two coordinates travel on as one Vec2F. The callback was taken by value and isn't needed
	// here again, so it is moved.
	m_pMind->m_Commands.GoToRoom(pRoom, {x, y}, std::move(onArrival));
}
void AIController::SendToRoom(Room* pRoom) { m_pMind->m_Commands.SendToRoom(pRoom); }
void AIController::SendToOwnRoom() { m_pMind->m_Commands.SendToOwnRoom(); }
void AIController::Dance(double fSeconds, const DanceOptions& options)
{
	m_pMind->m_Commands.Dance(fSeconds, options);
}
void AIController::KeepDancing() { m_pMind->m_Commands.KeepDancing(); }

void AIController::BeginLineUp(int iSlot, std::optional<Vec2F> vPoint)
{
	m_pMind->m_Commands.BeginLineUp(iSlot, vPoint);
}
void AIController::EndLineUp() { m_pMind->m_Commands.EndLineUp(); }
void AIController::EnterPool(const Vec2F& vPoint) { m_pMind->m_Swimming.EnterPool(vPoint); }
void AIController::SwimTo(const Vec2F& vPoint) { m_pMind->m_Swimming.SwimTo(vPoint); }
void AIController::ExitPool() { m_pMind->m_Swimming.ExitPool(); }
void AIController::EnterCar(const Vec2F& vPoint) { m_pMind->m_Commands.EnterCar(vPoint); }
// Getting out has no command of its own; HandBack() does the work.
void AIController::ExitCar() { m_pMind->m_Commands.HandBack(); }
void AIController::Hide() { m_pMind->m_Commands.Hide(); }
// Sets the mode directly, where Hide() goes through the commands. The hiding flag belongs to the
// Character and isn't touched here: RandomTask::Found() clears it just before it calls this.
void AIController::EndHide() { m_pMind->SetAIMode(kiAIModeWandering); }
void AIController::SetSittingInCinema() { m_pMind->m_Commands.SetSittingInCinema(); }
void AIController::SetGymAnim(int iAnimInput) { m_pMind->m_Commands.SetGymAnim(iAnimInput); }
void AIController::LeaveCinema() { m_pMind->m_Commands.LeaveCinema(); }
