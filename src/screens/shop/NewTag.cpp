/*
 * Draws a small rounded badge that reads NEW and rocks it on every frame.
 */
#include "screens/shop/NewTag.h"

#include <numbers>

#include "engine/graphics/TextField.h"
#include "platform/base/Clock.h"
#include "screens/hud/HudManager.h"

NewTag::NewTag(double x, double y) : newTag(New<Sprite>())
{
	newTag->graphics.lineStyle(2, 0x8A464C);
	newTag->graphics.beginFill(0xFEF2D1);
	newTag->graphics.drawRoundRect(0, 0, 40, 20, 5, 5);
	newTag->graphics.endFill();
	newTag->setTouchable(false);

	Ref<TextField> label = HudManager::CreateTextField("NEW", 40, 20, HudManager::Format(12, 0x8A464C));
	label->setY(1);
	newTag->addChild(label);

	// The pivot is the middle of the 40 by 20 box, so the badge turns in place.
	newTag->setPivotX(20), newTag->setPivotY(10);
	newTag->setPosition(x - 5, y + 5);
	addChild(newTag);
	// The angle stays within 8 degrees either way, and a full swing takes about 628 units of
	// Clock::Running().
	addFrameListener(Bind(this, &NewTag::Swing));
}

// All tags on the screen swing together.
void NewTag::Swing() { newTag->setRotation(std::sin(Clock::Running() / 100) * 8 * std::numbers::pi / 180); }
