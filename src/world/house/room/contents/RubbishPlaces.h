#pragma once

#include "engine/utility/Vec2F.h"

class FurnitureObject;
class Room;
class Rubbish;

// Where in a room a piece of dirt can be seen and tapped: clear of the furniture, the appliances and the
// stairs. The answers are upper left corners, drawn by chance.
namespace RubbishPlaces {
// None when all of it is taken.
std::optional<Vec2F> OnWall(const Room& room);
std::optional<Vec2F> OnFloor(const Room& room);
// Whether the piece hides it.
bool IsBehind(const Rubbish& dirt, const FurnitureObject& piece);
} // namespace RubbishPlaces
