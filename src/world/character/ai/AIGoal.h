#pragma once

#include "engine/utility/Vec2F.h"
#include "world/character/ai/AIConstants.h"

class Person;
class Room;

// Where a person is going, and what they will do there for how long.
struct AIGoal
{
	Weak<Room> m_Room{}; // none: wherever they stand
	Vec2F m_vRoomPos{};
	bool m_bOffWalkBand = false; // the position may lie where people don't usually walk
	int m_iAction = AIConstants::kiActionNone;
	int m_iSecondaryAction = AIConstants::kiSecondaryActionNone;
	double m_fWaitTime = 0;	  // at the position, before the action starts
	double m_fActionTime = 0; // from its start
	Weak<Person> m_Partner{};
	bool m_bInControl = false; // this side leads the two
	bool m_bGenerateRewards = false;
	std::function<void()> m_OnComplete{}, m_OnCancelled{};
};
