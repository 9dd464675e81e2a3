#include "world/house/room/look/RoomBackground.h"

#include "game/QMR.h"

// An opaque one is written without blending: nothing else in a frame covers as many pixels.
void RoomBackground::Show(const Ref<Pixels>& picture, Margins eMargins)
{
	graphics.clear();
	removeChildren();
	FillMargins(*graphics.FillFromBitmapData(picture, {.bOpaque = !picture->transparent()})->texture(),
				eMargins);
}

void RoomBackground::FillMargins(const display::Texture& picture, Margins eMargins)
{
	constexpr uint32_t kuiShade = 0xA0A0A0, kuiDaylight = 0xFFFFFF;
	double fMargin = std::min(std::ceil((QMR::kiScreenWidth - picture.width()) / 2), picture.width());
	if (fMargin <= 0)
		return;
	for (bool bLeft : {true, false}) {
		// Of a wall only the outermost pixels are drawn out, or its door would be seen twice.
		const bool bWall = eMargins == Margins::Indoors || (bLeft && eMargins == Margins::WallOnLeft);
		const double fTaken = bWall ? 1 : fMargin;
		display::Rectangle strip{bLeft ? 0 : picture.width() - fTaken, 0, fTaken, picture.height()};
		Ref<display::Image> margin = New<display::Image>(New<display::Texture>(picture, strip));
		margin->setColour(eMargins == Margins::Indoors ? kuiShade : kuiDaylight);
		margin->setScaleX(-fMargin / fTaken);
		margin->setX(bLeft ? 0 : picture.width() + fMargin);
		addChild(margin);
	}
}
