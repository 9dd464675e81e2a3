#pragma once

#include "world/house/door/DoorPicture.h"

class Room;

// Which pictures a new door gets: they depend on its wall, the two rooms and who lives behind it.
namespace DoorLooks {
// `sGiven` is the picture that the door's maker wants, if any.
DoorLook Choose(const Room& room, const Room& behind, int iType, int iWall, int iRelation,
				const std::string& sGiven);
// For a door that the room's background shows.
DoorLook Painted(const Room& room);
bool IsPartner(int iRelation);
} // namespace DoorLooks
