#pragma once

#include "sprite/Sprite.h"

// The one picture behind everything in a room.
class RoomBackground : public Sprite
{
public:
	// In place of the one before.
	void Show(const Ref<Pixels>& picture);
	// It takes all touches itself, so that none is lost when the picture is missing or changes under the
	// finger.
	display::Node* hitTest(double x, double y, bool bForTouch = false) override { return this; }

private:
	void FillMargins(const display::Texture& picture);
};
