#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct Drawing;

// Where something lies in a picture, in pixels.
struct Area
{
	int x = 0, y = 0, iWidth = 0, iHeight = 0;
};

// Pixels, their colours already multiplied by their opacity.
class Image
{
public:
	// Raised whenever the same drawing comes out differently, so that all pictures are made again.
	static constexpr const char* ksVersion = "1";

	Image() = default;
	Image(int iWidth, int iHeight) : m_iWidth(iWidth), m_iHeight(iHeight), m_aPixels(size_t(iWidth) * iHeight)
	{}
	// The drawing, pressed together a little where so many pixels shall stay free at its foot.
	Image(const Drawing& drawing, double fScale, bool bFlip, double fFreeAtFoot = 0);
	// The drawing as large as it is drawn, and so much of what lies beyond its page on each side.
	static Image WithMargin(const Drawing& drawing, int iMargin);

	int Width() const { return m_iWidth; }
	int Height() const { return m_iHeight; }
	uint32_t& At(int x, int y) { return m_aPixels[size_t(y) * m_iWidth + x]; }
	bool operator==(const Image&) const = default;
	uint32_t At(int x, int y) const { return m_aPixels[size_t(y) * m_iWidth + x]; }

	// The smallest area outside which everything is transparent; a single pixel of a picture that is all so.
	Area Inked() const;
	void Put(const Image& from, const Area& area, int x, int y);

	// The bytes of a PNG or, with white for what is transparent, a JPEG file.
	std::string Png() const;
	std::string Jpeg() const;

	// The pixels as cairo has them, for as long as this image stands.
	struct _cairo_surface* Canvas();

private:
	// Nothing but the picture's own edges cuts what the drawing has beyond its page.
	void Draw(const Drawing& drawing, const Area& area, double fHigh = 1);

	int m_iWidth = 0, m_iHeight = 0;
	std::vector<uint32_t> m_aPixels;
};
