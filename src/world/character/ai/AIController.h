#pragma once

#include "engine/utility/Vec2F.h"

class Bed;
class Room;
class Sofa;

// What a person does next, on their own or as the player tells them.
// Not built yet: people stay where they are put.
class AIController : public Object
{
public:
	static constexpr int kiAIModeHome = 0, kiAIModeWandering = 1;
	static constexpr int kiAIControlNone = 0, kiAIControlPlayerControl = 1, kiAIControlAvatarEditor = 2;

	int GetAIMode() const { return m_iMode; }
	void SetAIMode(int iMode) { m_iMode = iMode; }
	int GetAIControl() const { return m_iControl; }
	void SetAIControl(int iControl) { m_iControl = iControl; }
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
