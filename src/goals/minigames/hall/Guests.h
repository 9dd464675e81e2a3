#pragma once

#include "engine/utility/Vec2F.h"

class Person;

// What the radio and the housewarming have in common when they call the family together.
namespace Guests {

// Chance drops those who are too many.
std::vector<Person*> AtMost(int iPlaces, std::vector<Person*> aPeople);
// Somewhere on the floor, clear of the side doors.
Vec2F RandomSpot();

} // namespace Guests
