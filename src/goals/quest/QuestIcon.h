#pragma once

// Who gives a quest.
struct QuestIcon
{
	static constexpr int kiIconTypeRandomRelative = 0, kiIconTypeGhost = 1, kiIconTypeRandomFemale = 2,
						 kiIconTypeRandomMale = 3;
};
