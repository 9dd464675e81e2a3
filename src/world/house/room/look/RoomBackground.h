#pragma once

#include "engine/sprite/Sprite.h"

// The one picture behind everything in a room.
class RoomBackground : public Sprite
{
public:
	// In place of the one before. On a screen that is wider than the picture its two ends go on: a garden's
	// mirrored, a room's as plain wall in the shade.
	void Show(const Ref<Pixels>& picture, bool bOpenAir);
	// It takes all touches itself, so that none is lost when the picture is missing or changes under the
	// finger.
	display::Node* hitTest(double x, double y, bool bForTouch = false) override { return this; }

private:
	void FillMargins(const display::Texture& picture, bool bOpenAir);
};
