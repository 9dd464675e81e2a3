#pragma once

#include "world/services/RewardStream.h"

class Character;
class Room;

// The house sitter's round: off to the living room, a cloud of dust, back to the hall, and the pay pours out
// above their head. The owner waits all the while.
class SitterErrand : public Object
{
public:
	// For the dirt that lies in the house now.
	static Reward ForCleaning();

	// Rent and experience are those that were offered; what comes meanwhile goes unpaid.
	SitterErrand(Room& hall, Character& sitter);

	void Update(double fSeconds);
	bool IsOver() const { return m_eStep == Step::Paying && !m_Pay.IsRunning(); }

private:
	enum class Step
	{
		Leaving,
		Working,
		Returning,
		Paying,
	};

	void Begin(Step eStep);
	void WalkTo(Room* pRoom, const Vec2F& vSpot);
	void Arrived(Step eWalk);
	void Gather();
	Vec2F PayPoint() const;

	Room& m_Hall;
	Weak<Character> m_pSitter;
	Reward m_Offered;
	RewardStream m_Pay;
	Step m_eStep = Step::Leaving;
	double m_fStepLeft = 0;
};
