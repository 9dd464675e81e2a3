#pragma once

#include "engine/utility/Vec2F.h"

// Moves, stores and sells the furniture of a room.
// Not built yet: it never runs.
class RoomEditor : public Single<RoomEditor>
{
public:
	bool HasPickedObject() const { return false; }
	void MouseMoveHandler(const Vec2F& vPoint) {}
	void Exit() {}

	bool m_bRunning = false;
};
