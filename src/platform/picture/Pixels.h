#pragma once

#include <cstdint>
#include <cstdlib>
#include <memory>
#include <string>
#include <string_view>

#include "platform/base/Object.h"

typedef struct _cairo_surface cairo_surface_t;

// A buffer of 32-bit pixels, 0xAARRGGBB with the colours already multiplied by the alpha, as cairo and the
// renderer take them.
class Pixels : public Object
{
public:
	// Larger pictures are refused wherever they come from.
	static constexpr int kiSizeMax = 8192;

	// The colour is not multiplied yet: 0x80FF0000 is a half transparent red.
	Pixels(int iWidth, int iHeight, bool bTransparent = true, uint32_t uiColour = 0);

	int width() const { return m_iWidth; }
	int height() const { return m_iHeight; }
	bool transparent() const { return m_bTransparent; }
	uint32_t* data() { return m_aData.get(); }
	const uint32_t* data() const { return m_aData.get(); }
	// The colour at a place, not multiplied; 0 outside.
	uint32_t getPixel(int x, int y) const;
	void fill(uint32_t uiColour);

	// A cairo surface over these same pixels, for drawing into them; drawings keep it no longer than their
	// call.
	cairo_surface_t* CreateSurface();

private:
	int m_iWidth, m_iHeight;
	bool m_bTransparent;
	// From calloc: the system hands out large blocks clear, and clearing them again is a large part of a
	// load.
	std::unique_ptr<uint32_t[], decltype(&std::free)> m_aData;
};

// Encoded pictures in and out. Both answer nothing for what is no picture, or one of a lying or absurd size.
Ref<Pixels> DecodePicture(const void* pData, size_t iSize);
std::string EncodePNG(const Pixels& pixels);
std::string EncodeJPEG(const Pixels& pixels, int iQuality);

// The size of a PNG by its first kiMeasuredBytes; 0 by 0 for anything else.
struct PictureSize
{
	int iWidth = 0, iHeight = 0;
};
constexpr size_t kiMeasuredBytes = 24;
PictureSize MeasurePicture(std::string_view sStart);
