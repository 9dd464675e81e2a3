#pragma once

#include "engine/sprite/Sprite.h"

// The one picture behind everything in a room.
class RoomBackground : public Sprite
{
public:
	// How the picture goes on beyond its two ends, on a screen that is wider.
	enum class Margins
	{
		Indoors,	// plain wall in the shade
		OpenAir,	// mirrored
		WallOnLeft, // in the open air too, but the house or hedge at its left end runs on to the edge
	};

	// In place of the one before.
	void Show(const Ref<Pixels>& picture, Margins eMargins);
	// It takes all touches itself, so that none is lost when the picture is missing or changes under the
	// finger.
	display::Node* hitTest(double x, double y, bool bForTouch = false) override { return this; }

private:
	void FillMargins(const display::Texture& picture, Margins eMargins);
};
