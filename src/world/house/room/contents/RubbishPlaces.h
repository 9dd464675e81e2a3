#pragma once

#include "engine/utility/Vec2F.h"

class Room;

// Where in a room a piece of dirt can be seen and tapped: clear of the furniture, the appliances and the
// stairs. The answers are upper left corners, drawn by chance.
namespace RubbishPlaces {
// On a wall that is all covered, it goes behind the furniture.
Vec2F OnWall(const Room& room);
// None when the whole floor is taken.
std::optional<Vec2F> OnFloor(const Room& room);
} // namespace RubbishPlaces
