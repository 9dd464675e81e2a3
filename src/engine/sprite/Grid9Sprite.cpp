/*
 * Makes a stretchable image from a sheet's picture or from a bitmap in memory and keeps it as the
 * lowest child. Both ways end in Show, which replaces the image before and sizes the new one;
 * later size changes go straight to that image.
 */
#include "engine/sprite/Grid9Sprite.h"

#include "engine/asset/BitmapManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/Tools.h"
#include "platform/base/MissingAssets.h"

Grid9Sprite::Grid9Sprite(const std::string& sSheet, const std::string& sImage, double fWidth, double fHeight,
						 double fCentreX, double fCentreY, const std::string& sBitmapPath)
{
	if (sBitmapPath.empty())
		SetImage(sSheet, sImage, fWidth, fHeight, fCentreX, fCentreY);
	else if (Ref<BitmapData> data = BitmapManager::Instance()->RequestBitmap(sBitmapPath))
		Show(Tools::GenerateGrid9Sprite(data, {fCentreX, fCentreY, 2, 2}), fWidth, fHeight);
	else
		MissingAssets::Report(sBitmapPath + ", which is not in memory");
}

void Grid9Sprite::SetImage(const std::string& sSheet, const std::string& sImage, double fWidth,
						   double fHeight, double fCentreX, double fCentreY)
{
	Ref<display::Texture> texture = SpriteSheetManager::Instance()->GetSpriteAsTexture(sSheet, sImage);
	// Without a texture the image shown so far stays.
	if (!texture)
		return;
	// A texture 64 wide gives 31, so the centre, 2 wide, covers 31 to 33. One 65 wide gives 31
	// too, as the fraction is cut off.
	if (fCentreX == 0)
		fCentreX = std::trunc(texture->width() / 2 - 1);
	if (fCentreY == 0)
		fCentreY = std::trunc(texture->height() / 2 - 1);
	Show(New<display::NineSlice>(texture, display::Rectangle{fCentreX, fCentreY, 2, 2}), fWidth, fHeight);
}

void Grid9Sprite::Show(Ref<display::NineSlice> image, double fWidth, double fHeight)
{
	if (m_grid9Sprite)
		m_grid9Sprite->dispose();
	m_grid9Sprite = std::move(image);
	if (fWidth != 0)
		m_grid9Sprite->setWidth(fWidth);
	if (fHeight != 0)
		m_grid9Sprite->setHeight(fHeight);
	addChildAt(m_grid9Sprite, 0);
}

void Grid9Sprite::SetWidth(double fWidth)
{
	// A width set while there is no image is not kept for a later one.
	if (m_grid9Sprite)
		m_grid9Sprite->setWidth(fWidth);
}

void Grid9Sprite::SetHeight(double fHeight)
{
	if (m_grid9Sprite)
		m_grid9Sprite->setHeight(fHeight);
}
