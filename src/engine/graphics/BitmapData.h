#pragma once

#include "platform/picture/Pixels.h"

// Pixels with the file name by which the caches know the picture. Copies of a picture share its pixels.
class BitmapData : public Object
{
public:
	// The colour is 0xAARRGGBB. With pixels given it wraps those, and the rest is not looked at.
	BitmapData(double fWidth, double fHeight, bool bTransparent = true, uint32_t uiFillColour = 0xFFFFFFFF,
			   Ref<Pixels> pixels = nullptr)
		: m_BitmapData(pixels ? std::move(pixels)
							  : New<Pixels>(static_cast<int>(fWidth), static_cast<int>(fHeight), bTransparent,
											uiFillColour))
	{}
	explicit BitmapData(Ref<Pixels> pixels) : m_BitmapData(std::move(pixels)) {}

	int width() const { return m_BitmapData->width(); }
	int height() const { return m_BitmapData->height(); }
	bool transparent() const { return m_BitmapData->transparent(); }

	std::string m_fileName; // empty for what was made in memory
	Ref<Pixels> m_BitmapData;
};
