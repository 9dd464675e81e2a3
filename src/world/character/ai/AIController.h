#pragma once

#include "engine/utility/Vec2F.h"

class AnimFsm;
class Bed;
class Character;
class Person;
class Room;
class Sofa;

// What a person does next, on their own or as the player tells them.
// Not built yet: people stay where they are put.
class AIController : public Object
{
public:
	static constexpr int kiAIModeHome = 0, kiAIModeWandering = 1, kiAIModeFollowing = 2;
	static constexpr int kiAIControlNone = 0, kiAIControlPlayerControl = 1, kiAIControlAvatarEditor = 2, kiAIControlAIControl = 3, kiAIControlStayInRoom = 4, kiAIControlNPC = 5, kiAIControlSwimming = 6;
	static constexpr int kiActionNone = 0, kiActionDance = 1;

	AIController(Person* pPerson, Character* pCharacter, AnimFsm* pAnimFSM) {}
	void Tick(double fSeconds) {}
	int GetCurrentGoalAction() const { return kiActionNone; }
	bool GetGoalGeneratesRewards() const { return false; }
	bool IsDoingWelcomeWave() const { return false; }
	void JustWave() {}
	void Clicked() {}
	void SendToBed() {}
	void SetNotIll() {}
	void RefreshBedPos() {}
	void EnterPool(const Vec2F& vPoint) {}
	void SwimTo(const Vec2F& vPoint) {}
	void EnterCar(const Vec2F& vPoint) {}
	void ExitCar() {}

	int GetAIMode() const { return m_iMode; }
	void SetAIMode(int iMode) { m_iMode = iMode; }
	int GetAIControl() const { return m_iControl; }
	void SetAIControl(int iControl, bool bRestartIdle = true) { m_iControl = iControl; }
	bool IsLocked() const { return m_bLocked; }
	void LockPosition(double fSeconds = -1, bool bCancelAction = true) { m_bLocked = true; }
	void UnlockPosition() { m_bLocked = false; }

	void CancelCurrentAction(bool bForce = false) {}
	void StartIdleBehaviour(bool bForce = false) {}
	void InvalidateCurrentGoal() {}
	// Nobody walks, so whoever waits for the walk hears at once that it is over.
	void StartPlayerWalkToDestBehaviour(const Vec2F& vGoal, std::function<void()> onReached = {},
										std::function<void()> onCancelled = {})
	{
		if (onReached)
			onReached();
	}
	void GoToToilet(const std::function<void()>& onReached) { onReached(); }
	void ResetAI() {}
	void SetInRoom(Room* pRoom) {}
	bool MovingToRoom(const Room* pRoom) const { return false; }
	void BeginLineUp(int iSlot) {}
	void EndLineUp() {}
	void EndSit() {}
	void EndRomanticHug() {}
	bool PlayerSleep(Bed* pBed) { return false; }
	Bed* GetBed() const { return nullptr; }
	Sofa* GetSofa() const { return nullptr; }

private:
	int m_iMode = kiAIModeHome, m_iControl = kiAIControlNone;
	bool m_bLocked = false;
};
