/*
 * Acts on the stage as touch 0 and scrolls rooms by a distance.
 */
#include "debug/Finger.h"

#include "platform/Loop.h"
#include "platform/display/Stage.h"
#include "world/house/room/Room.h"

void Finger::Tap(const display::Point& place, double fSeconds)
{
	for (display::Phase ePhase : {display::Phase::Began, display::Phase::Ended}) {
		display::Stage::Instance()->touch(0, ePhase, place.x, place.y);
		Loop::Advance(fSeconds);
	}
}

void Finger::ScrollTo(Room& room, double x)
{
	room.StopTrackingPlayer();
	// With the view centred on 600 and x at 400, the distance is 200.
	room.ScrollRoomX(room.GetRoomViewCentreX() - x, true);
}
