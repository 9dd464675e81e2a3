#pragma once

#include "platform/display/Node.h"

class Room;

// What the verbs of plays do with the player's finger.
namespace Finger {
constexpr double kfFrame = 1.0 / 60;

// A real touch on a place of the stage. So many seconds pass while the finger is down, and as many after.
void Tap(const display::Point& place, double fSeconds = kfFrame);
// The room stops following the player, and has that place as near the middle of the screen as it goes.
void ScrollTo(Room& room, double x);
} // namespace Finger
