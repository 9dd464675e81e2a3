#pragma once

#include "world/character/ai/Behaviour.h"

struct DanceOptions;

// What the player, rooms, parties and games tell people to do. No order is refused: it ends whatever the
// person was doing. Those that set a mode keep the person until they are handed back.
class Commands : public Behaviour
{
public:
	using Behaviour::Behaviour;

	void WalkTo(const Vec2F& vGoal, std::function<void()> onReached, std::function<void()> onCancelled);
	void GoToRoom(Room* pRoom, const Vec2F& vPosition, std::function<void(Character*)> onArrival);
	void ReachedRoom();
	// To live on there. Without a room they do so where they are.
	void SendToRoom(Room* pRoom);
	void SendToOwnRoom();

	void Dance(double fSeconds, const DanceOptions& options);
	void KeepDancing();
	void StartDancing();

	// For the line-up, the pool and the car, where nobody shows their needs.
	void Borrow(int iMode, Room* pRoom, const Vec2F& vPosition, int iAction);
	void HandBack();
	void BeginLineUp(int iSlot, std::optional<Vec2F> vPoint);
	void EndLineUp();
	void EnterCar(const Vec2F& vPoint);
	void ReachedCar();

	void Hide();

	void SetSittingInCinema();
	void SetGymAnim(int iInput);
	void LeaveCinema();

private:
	std::function<void(Character*)> m_SpecialReachedDestCallback;
};
