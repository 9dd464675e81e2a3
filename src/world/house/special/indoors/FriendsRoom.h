#pragma once

#include "world/house/special/SpecialRoom.h"

// What lies behind the friends' door. It is built like any room but never shown: its door opens the list of
// friends.
class FriendsRoom : public SpecialRoom
{
public:
	using SpecialRoom::SpecialRoom;
};
