#pragma once

#include "engine/sprite/Sprite.h"

// The one picture behind everything in a room.
class RoomBackground : public Sprite
{
public:
	// How the picture goes on beyond one of its ends, on a screen that is wider. So many pixels may be
	// mirrored before a door or a roof would be seen twice; from there on the last ones are drawn out. A
	// hedge, from its top down, goes on with the same bush again.
	struct Margin
	{
		double fMirrored = 0, fHedgeTop = 0;
	};
	struct Margins
	{
		Margin left{}, right{};
		Ref<Pixels> beside{}; // instead of all this: what lies left of the picture, and mirrored on its right
	};

	// In place of the one before.
	void Show(const Ref<Pixels>& picture, const Margins& margins);
	// It takes all touches itself, so that none is lost when the picture is missing or changes under the
	// finger.
	display::Node* hitTest(double x, double y, bool bForTouch = false) override { return this; }

private:
	class End;
	void ShowBeside(const Ref<Pixels>& picture, double fRoomWidth, double fMargin);
};
