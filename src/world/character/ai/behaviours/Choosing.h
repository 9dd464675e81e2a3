#pragma once

#include "world/character/ai/Behaviour.h"

// Somebody has nothing left to do. What comes next depends on who controls them, and in which mode.
class Choosing : public Behaviour
{
public:
	using Behaviour::Behaviour;

	// It may set no goal: the person then holds still, and is asked again in the next frame.
	void PickAIBehaviour();

private:
	void PickForResident();
	void StartHomeBehaviour();
	void StartFollowBehaviour(const Person& leader);
	bool IsWithin(double fDistance, const Person& person) const;
};
