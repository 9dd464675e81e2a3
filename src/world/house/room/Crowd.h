#pragma once

#include "world/house/room/Room.h"

// Who may choose looks for another room: a larger crowd would hide the doors, and their thoughts would take
// the taps that are meant for them.
inline bool IsCrowded(const Room& room)
{
	constexpr size_t kuiCrowd = 12;
	return room.GetPeoplePresent().size() >= kuiCrowd;
}
