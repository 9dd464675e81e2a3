#pragma once

#include "engine/graphics/BitmapData.h"
#include "platform/classic/Bitmap.h"
#include "platform/display/Container.h"
#include "platform/display/Image.h"

struct BitmapOptions
{
	bool bCreateTexture = true;
	bool bCreateEmptyTexture = false;
	std::string sName{};
};

// Shows one picture, through the texture that all who show that file share. It keeps the same pixels as a
// classic bitmap, from which portraits are drawn.
class Bitmap : public display::Container
{
public:
	// Without a texture it only holds the classic picture, and takes no touches. The empty texture is a
	// placeholder until the picture has arrived.
	explicit Bitmap(BitmapData* pData = nullptr, const BitmapOptions& options = {});

	void SetTexture(display::Texture* pTexture);
	void SetBitmapData(BitmapData* pData, bool bCreateTexture = false);
	void CreateTexture();
	// Gives the texture back and disposes the bitmap, unless the texture is permanent.
	void FreeTexture();

	// Those of the picture, whatever its scale.
	double width() const override { return bitmapData ? bitmapData->width() : Container::width(); }
	double height() const override { return bitmapData ? bitmapData->height() : Container::height(); }

	Ref<classic::Bitmap> bitmap;
	Ref<BitmapData> bitmapData, m_data;
	Ref<display::Image> m_image;

private:
	void Show(BitmapData* pData);
};
