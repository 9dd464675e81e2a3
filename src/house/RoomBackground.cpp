/*
 * Draws a room's picture and fills the space beside it with mirrored strips of its own edges,
 * darkened unless the room is in the open air.
 */
#include "house/RoomBackground.h"

#include "game/QMR.h"

// An opaque one is written without blending: nothing else in a frame covers as many pixels.
void RoomBackground::Show(const Ref<Pixels>& picture, bool bOpenAir)
{
	static constexpr uint32_t kuiShadow = 0x909090, kuiDaylight = 0xFFFFFF;
	graphics.clear();
	removeChildren();
	FillMargins(*graphics.FillFromBitmapData(picture, true, 0, !picture->transparent())->texture(),
				bOpenAir ? kuiDaylight : kuiShadow);
}

void RoomBackground::FillMargins(const display::Texture& picture, uint32_t uiShade)
{
	double fMargin = std::min(std::ceil((QMR::kiScreenWidth - picture.width()) / 2), picture.width());
	if (fMargin <= 0)
		return;
	for (double fEnd : {0.0, picture.width()}) {
		display::Rectangle strip{std::max(0.0, fEnd - fMargin), 0, fMargin, picture.height()};
		Ref<display::Image> margin = New<display::Image>(New<display::Texture>(picture, strip));
		margin->setColour(uiShade);
		margin->setScaleX(-1);
		// A flipped image extends to the left of its x. With a picture 1000 wide and margins of
		// 100, the right strip starts at 900, so x is 1100 and it covers 1000 to 1100.
		margin->setX(2 * fEnd - strip.x);
		addChild(margin);
	}
}
