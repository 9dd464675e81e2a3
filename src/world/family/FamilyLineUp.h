#pragma once

#include "world/family/Person.h"

// Up to ten of the household, called to stand side by side in the photo room, each under a label that says
// why they stand where they do. It lasts until the player leaves the room.
class FamilyLineUp
{
public:
	enum LineUpKind : int
	{
		kiLineUpDOBOldest,
		kiLineUpDOBYoungest,
		kiLineUpDOBEarliest,
		kiLineUpMaternal,
		kiLineUpPaternal,
		kiLineUpImmediate,
		kiLineUpParents,
		kiLineUpChildless,
		kiLineUpWW2,
		kiNumLineUps,
	};
	static constexpr size_t kiMaxPeopleInLineUp = 10;

	// Gives the words that tell the player who is coming.
	std::string StartLineUp(int iKind);
	void EndLineUp();
	bool IsInLineUpMode() const { return m_bLineUpMode; }
	// From left to right.
	const std::vector<Weak<Person>>& GetLineUp() const { return m_aLineUpPeople; }

protected:
	void ForgetLineUp() { m_aLineUpPeople.clear(), m_bLineUpMode = false; }

private:
	std::vector<Weak<Person>> m_aLineUpPeople;
	bool m_bLineUpMode = false;
};
