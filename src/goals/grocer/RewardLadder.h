#pragma once

#include "goals/grocer/OrderDescription.h"

// The nine rewards that a list's points earn, one after the other and then from the start. Points and steps
// are kept in the inventory.
class RewardLadder
{
public:
	explicit RewardLadder(const OrderDescription& list) : m_List(list) {}

	int GetPoints() const;
	void AddPoints(int iPoints) const;
	// The first that isn't earned.
	int GetStep() const;
	int GetTarget() const { return 50 + 25 * GetStep(); }
	// Its reward is due.
	bool HasReachedStep() const { return GetPoints() >= GetTarget(); }
	// Takes the target's points, pays the step and saves; points beyond the target carry over.
	void EarnStep() const;
	void StartAgainIfClimbed() const;

private:
	const OrderDescription& m_List;
};
