/*
 * Helpers with little in common: a trace of the display tree, stretchable frames cut by a
 * nine-part grid, and rough texts and sums for waiting times. The frames come from a bitmap, from
 * a sheet's region or as a classic sprite, depending on who is to draw them.
 */
#include "engine/utility/Tools.h"

#include "engine/asset/TextureManager.h"
#include "engine/graphics/BitmapData.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Number.h"
#include "platform/classic/Sprite.h"
#include "platform/display/Container.h"

using display::NineSlice;

void Tools::showChildren(const display::Container* pContainer, int iDepth)
{
	std::string sIndent(iDepth, '\t');
	Trace(sIndent + "container " + pContainer->name() + " : " + std::to_string(pContainer->numChildren()));
	for (int i = 0; i < pContainer->numChildren(); ++i)
		if (auto* pInner = dynamic_cast<display::Container*>(pContainer->getChildAt(i)))
			showChildren(pInner, iDepth + 1);
		else
			Trace(sIndent + "\t" + pContainer->getChildAt(i)->name());
}

Ref<NineSlice> Tools::GenerateGrid9Sprite(BitmapData* pData, const display::Rectangle& centre)
{
	return New<NineSlice>(TextureManager::Instance()->GetTexture(pData), centre);
}

Ref<display::Node> Tools::GenerateGrid9SpriteFromSpriteSheet(const std::string& sSheet,
															 const std::string& sImage,
															 const display::Rectangle& centre)
{
	Ref<display::Texture> texture = SpriteSheetManager::Instance()->GetSpriteAsTexture(sSheet, sImage);
	// While the sheet is not uploaded the caller gets an empty container instead of null, so it
	// can be placed like any other node.
	if (!texture)
		return New<display::Container>();
	return New<NineSlice>(texture, centre);
}

Ref<classic::Sprite> Tools::GenerateGrid9SpriteFlash(BitmapData* pData, const display::Rectangle& centre)
{
	Ref<classic::Sprite> frame = New<classic::Sprite>();
	frame->graphics.beginBitmapFill(pData->m_BitmapData);
	frame->graphics.drawRect(0, 0, pData->width(), pData->height());
	frame->graphics.endFill();
	frame->setScale9Grid(centre);
	return frame;
}

static std::string Count(int i, const char* pUnit) { return std::to_string(i) + pUnit + (i <= 1 ? "" : "s"); }

std::string Tools::GetTimeLeftString(int iMinutes, bool bAllowDays)
{
	// Whole hours, rounded down: 119 minutes read "1 Hour", while 60 still read "60 Minutes". 1500
	// are "1 Day", or "25 Hours" without days.
	int iHours = iMinutes / 60;
	if (iMinutes <= 60)
		return Count(iMinutes, " Minute");
	if (bAllowDays && iHours >= 24)
		return Count(iHours / 24, " Day");
	return Count(iHours, " Hour");
}

int Tools::GetTimeDifferenceInMinutes(double fBegan, int iMinutes)
{
	// What is left of iMinutes, counting only full minutes as passed: 10 minutes begun 150 seconds
	// ago leave 10 - 2 = 8. Below zero once the time is over.
	return ToInt32(iMinutes - std::trunc((Clock::Now() - fBegan) / 60000));
}
