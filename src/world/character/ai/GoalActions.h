#pragma once

#include "world/character/ai/Behaviour.h"

// What a person does at their goal: the action starts once, runs its time and is left, and the next is
// chosen.
class GoalActions : public Behaviour
{
public:
	using Behaviour::Behaviour;

	void TickGoalAction(double fSeconds);
	// Gives up what the action holds or has reserved, whether it has started or not.
	void Leave();
	// The goal's action has not started.
	void Reset() { m_iStage = Waiting, ++m_uiRun; }
	// It counts as started, with so many seconds to go.
	void RunFor(double fSeconds) { m_iStage = Running, m_fGoalTimer = fSeconds; }
	// The goal goes on with another action, which starts after a wait.
	void ContinueWith(int iAction, double fWaitTime = 0);

	bool HasStarted() const { return m_iStage != Waiting; }
	bool IsBusy() const;

private:
	bool WaitIsOver(double fSeconds);
	bool IsOpenEnded() const;
	void Complete();

	enum Stage
	{
		Waiting,
		Running,
		Left,
	} m_iStage = Waiting;
	double m_fGoalTimer = 0;
	uint32_t m_uiRun = 0; // shows whether a callback has set another goal
};
