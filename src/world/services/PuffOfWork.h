#pragma once

#include "engine/utility/Vec2F.h"

class Room;

// Dust billows at that point for a while: somebody is hard at work next door.
void PuffOfWork(Room& room, const Vec2F& vPoint, double fSeconds);
