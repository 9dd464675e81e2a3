#pragma once

#include "platform/base/ValueFwd.h"

// The ways out of the player's own house and back. A neighbour's house is loaded in place of it; a second
// home is two rooms that every house has, dressed for the occasion.
namespace trips {
void ToOwnSecondHome(int iHome);
// With a neighbour's record; VisitHomeDialog::kiMainResidence is their house.
void ToNeighbour(const Value& neighbour, int iHome);
void Home();
// The player is leaving for any other room. Without such a trip it does nothing.
void EndInSecondHome();
} // namespace trips
