#pragma once

#include "engine/utility/Vec2F.h"
#include "world/character/ai/AIConstants.h"

class AnimFsm;
class Bed;
class Character;
class FurnitureObject;
class Mind;
class Person;
class Room;
class Sofa;

struct DanceOptions
{
	bool bRewards = true; // experience and coins, every few seconds
};

// What a person does next, on their own or as the player, a room or a game tells them. This is all that the
// rest of the game may ask; each request goes to one of the small behaviours of the person's Mind.
class AIController : public Object, public AIConstants
{
public:
	using Callback = std::function<void()>;

	// The body need not be finished yet: nothing is asked of it before the first Tick or order.
	AIController(Person* pPerson, Character* pCharacter, AnimFsm* pAnimFSM);
	// None for nobody, and for somebody without a body.
	static AIController* Of(const Person* pPerson);
	// Every frame, whether the person's room is shown or not.
	void Tick(double fSeconds);

	// ---- Who decides

	int GetAIControl() const;
	void SetAIControl(int iControl, bool bRestartIdle = true);
	int GetAIMode() const;
	void SetAIMode(int iMode, bool bRestartIdle = true);
	// Drops the goal without a word to whoever gave it. The ill stay in bed.
	void ResetAI(bool bRestartIdle = true);
	// Ends what the person does, gives up seat, bed or bath, and lets them idle.
	void CancelCurrentAction(bool bCancelPartner = true);
	// The person chooses anew at once.
	void InvalidateCurrentGoal();
	void InvalidateRoutePath();
	void SetInRoom(Room* pRoom);

	// Who is locked counts as busy and chooses only to idle. Without a time it holds until it is opened.
	void LockPosition(double fSeconds = -1, bool bCancelAction = false);
	void UnlockPosition();
	bool IsLocked() const;

	// ---- What they are doing

	int GetCurrentGoalAction() const;
	bool GetGoalGeneratesRewards() const;
	bool GetIsInGoalPosition() const;
	bool IsIdle() const;
	bool IsBusy() const;
	bool IsMoving() const;
	// Also true of somebody who is there already.
	bool MovingToRoom(const Room* pRoom) const;
	bool IsDoingWelcomeWave() const { return GetCurrentGoalAction() == kiActionWelcomeWave; }

	// ---- Walking, standing and waving

	// Within the room. One of the two callbacks comes, unless the controller is reset.
	void StartPlayerWalkToDestBehaviour(const Vec2F& vGoal, Callback onReached = {},
										Callback onCancelled = {});
	void StartIdleBehaviour(bool bWave = false);
	void StartWelcomeWaveBehaviour();
	void JustWave(int iSeconds = 1);
	void PlacedNewFurnitureInRoom(FurnitureObject* pPiece, uint32_t uiMilliseconds = 10000);

	// ---- Company

	// The player has tapped this person, who hugs the house owner.
	void Clicked();
	// A hug, a talk or a greeting with somebody in the room; false when nobody is free.
	bool TryToStartInteraction();

	// ---- Seats and beds. The ...Cancelled are for the piece that takes its place back.

	// True when the house owner is on the way.
	bool PlayerSit(Sofa* pSeat);
	void RefreshSit();
	void EndSit(bool bRelease = true);
	void SeatReservationCancelled();
	Sofa* GetSofa() const;

	bool PlayerSleep(Bed* pBed);
	// Ill, until SetNotIll.
	void SendToBed();
	void SetNotIll();
	void RefreshBedPos();
	void EndSleep(bool bRelease = true);
	void BedReservationCancelled();
	Bed* GetBed() const;

	// The house owner takes the baby out of the cot or pram, or lays the one they carry into it.
	void PlayerPickUpBaby(Character* pBaby, const Vec2F& vPoint, FurnitureObject* pPiece);

	// ---- Needs and the bathroom

	void TendToNeed(int iNeed);
	void ForceBath();
	void EndBath();
	void BathReservationCancelled();
	void GoToToilet();

	// ---- Rooms, parties and games borrow people, and hand them back

	void GoToRoom(Room* pRoom, double x, double y, std::function<void(Character*)> onArrival = {});
	void SendToRoom(Room* pRoom);
	void SendToOwnRoom();
	// Where they stand.
	void Dance(double fSeconds, const DanceOptions& options = {});
	void KeepDancing();

	void BeginLineUp(int iSlot, std::optional<Vec2F> vPoint = {});
	void EndLineUp();
	void EnterPool(const Vec2F& vPoint);
	void SwimTo(const Vec2F& vPoint);
	void ExitPool();
	void EnterCar(const Vec2F& vPoint);
	void ExitCar();
	void Hide();
	void EndHide();
	void SetSittingInCinema();
	void SetGymAnim(int iAnimInput);
	void LeaveCinema();

private:
	friend class Mind;
	~AIController() override;

	std::unique_ptr<Mind> m_pMind;
};
