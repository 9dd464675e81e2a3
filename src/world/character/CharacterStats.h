#pragma once

// How well a person's needs are met.
// Not built yet: nobody is in want of anything.
class CharacterStats
{
public:
	void EnableForBuiltRooms() {}
	bool HasPriorityNeed(int iNeed) const { return false; }
	// The share of the room's rent that the person pays, from 0 to 1.
	double GetRentalStrength() const { return 1; }
};
