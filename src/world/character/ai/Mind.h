#pragma once

#include "world/character/ai/AIGoal.h"
#include "world/character/ai/GoalActions.h"
#include "world/character/ai/Walking.h"
#include "world/character/ai/behaviours/Bathroom.h"
#include "world/character/ai/behaviours/Choosing.h"
#include "world/character/ai/behaviours/Commands.h"
#include "world/character/ai/behaviours/FetchingBabies.h"
#include "world/character/ai/behaviours/FurnitureExcitement.h"
#include "world/character/ai/behaviours/Idling.h"
#include "world/character/ai/behaviours/Sitting.h"
#include "world/character/ai/behaviours/Sleeping.h"
#include "world/character/ai/behaviours/Socialising.h"
#include "world/character/ai/behaviours/Swimming.h"
#include "world/character/ai/behaviours/TendingNeeds.h"
#include "world/character/ai/behaviours/Wandering.h"

class AnimFsm;

// What lies behind a person's AIController. They have one goal at a time: Walking takes them there,
// GoalActions does what is to be done there, and then Choosing has one of the behaviours set the next.
class Mind : public AIConstants
{
public:
	Mind(Person& person, Character& character, AnimFsm& animFSM);
	// None for nobody, and for somebody without a body.
	static Mind* Of(const Person* pPerson);

	void Tick(double fSeconds);

	// The one way to a new goal. Whoever gave the old one is told, the walk to it stops, and its seat, bed,
	// bath or hug is given up. The ill refuse, and the answer is false.
	bool SetGoal(AIGoal goal);
	// The same for orders that even the ill obey.
	void ForceGoal(AIGoal goal);
	// They have been put into that room, and go back to no place in the one before.
	void StayIn(Room* pRoom);
	void CancelCurrentAction(bool bCancelPartner = true);
	void ResetAI(bool bRestartIdle);
	void SetAIMode(int iMode, bool bRestartIdle = true);
	// The piece of furniture that this action needs is no longer the person's.
	void Withdrawn(int iAction);

	void LockPosition(double fSeconds, bool bCancelAction);
	void UnlockPosition() { m_bPositionLocked = false, m_fPositionLockTimer = -1; }
	bool IsLocked() const { return m_bPositionLocked || m_Bathroom.IsInCubicle(); }
	bool IsBusy() const { return IsLocked() || m_Actions.IsBusy(); }
	bool IsIdle() const { return Does(kiActionIdle) || Does(kiActionIdleWithWave); }
	bool Does(int iAction) const { return m_Goal.m_iAction == iAction; }

	Person& m_Person;
	Character& m_Character;
	AnimFsm& m_AnimFSM;
	int m_iAIControl = kiAIControlNone, m_iAIMode = kiAIModeWandering;
	AIGoal m_Goal{.m_iAction = kiActionIdleWithWave};

	Walking m_Walking{*this};
	GoalActions m_Actions{*this};
	Choosing m_Choosing{*this};
	Wandering m_Wandering{*this};
	Idling m_Idling{*this};
	Socialising m_Socialising{*this};
	Sitting m_Sitting{*this};
	Sleeping m_Sleeping{*this};
	TendingNeeds m_Needs{*this};
	Bathroom m_Bathroom{*this};
	FurnitureExcitement m_Excitement{*this};
	FetchingBabies m_Babies{*this};
	Swimming m_Swimming{*this};
	Commands m_Commands{*this};

private:
	bool IsEnjoyingThemself() const;
	bool IsHeldByDialog() const;

	bool m_bPositionLocked = false;
	double m_fPositionLockTimer = -1;
};
