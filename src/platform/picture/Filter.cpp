/*
 * Paints glows and shadows behind what a picture already holds, in premultiplied colours. For each
 * filter ApplyFilters takes the picture's alpha, shifted, as a mask, blurs it, and adds the colour
 * where a pixel isn't opaque. A later filter also sees what the earlier ones painted. The picture
 * doesn't grow, so anything beyond its edge is lost; Reach tells how much room is needed.
 */
#include "platform/picture/Filter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "platform/picture/Pixels.h"

// Added up, since each filter spreads what the ones before it painted. A blur of 6 and a distance
// of 4 need 3 + 4 + 1 = 8.
double Reach(const Filters& filters)
{
	double fReach = 0;
	for (const Filter& filter : filters)
		fReach += std::max(filter.blurX, filter.blurY) / 2 + std::abs(filter.distance) + 1;
	return fReach;
}

// Replaces every value by the mean of iWidth rows around it, for all columns at once.
static void BlurRows(std::vector<uint8_t>& aMask, int w, int h, int iWidth)
{
	// An even width reaches one row further down: 4 takes one row before, the row itself and two
	// after.
	int iBefore = (iWidth - 1) / 2, iAfter = iWidth - 1 - iBefore;
	uint32_t uiShare = 65536 / iWidth;
	std::vector<uint8_t> aFrom = aMask;
	// Starts at half a share's worth to round the mean. For a width of 3 that is 1, without which
	// three rows of 255 would give 254.
	std::vector<uint32_t> aSums(w, 32768 / uiShare);
	auto add = [&](int y, uint32_t uiSign) {
		// Rows outside count as zero, so the mask fades at the edge. The clamp only keeps the
		// pointer inside the data.
		if (const uint8_t* pRow = &aFrom[size_t(std::clamp(y, 0, h - 1)) * w]; y >= 0 && y < h)
			for (int x = 0; x < w; ++x)
				aSums[x] += pRow[x] * uiSign;
	};
	for (int y = 0; y < iAfter; ++y)
		add(y, 1);
	for (int y = 0; y < h; ++y) {
		add(y + iAfter, 1);
		uint8_t* pTo = &aMask[size_t(y) * w];
		for (int x = 0; x < w; ++x)
			pTo[x] = static_cast<uint8_t>(std::min(255u, aSums[x] * uiShare >> 16));
		add(y - iBefore, -1u);
	}
}

// Swaps rows and columns, so that BlurRows can blur sideways as well.
static void Turn(std::vector<uint8_t>& aMask, int w, int h)
{
	std::vector<uint8_t> aFrom = aMask;
	for (int y = 0; y < h; ++y)
		for (int x = 0; x < w; ++x)
			aMask[size_t(x) * h + y] = aFrom[size_t(y) * w + x];
}

// Two passes of half the width each make corners round.
static void Blur(std::vector<uint8_t>& aMask, int w, int h, double fBlurX, double fBlurY)
{
	auto rows = [&](double fBlur, int w, int h) {
		int iWidth = static_cast<int>(std::lround(fBlur));
		// A blur of 6 makes passes of 4 and 3, which together span 6 rows. A pass of 1 would
		// change nothing.
		for (int iPart : {iWidth / 2 + 1, (iWidth + 1) / 2})
			if (iPart > 1)
				BlurRows(aMask, w, h, iPart);
	};
	rows(fBlurY, w, h);
	if (fBlurX < 1)
		return;
	Turn(aMask, w, h);
	rows(fBlurX, h, w);
	Turn(aMask, h, w);
}

void ApplyFilters(Pixels& pixels, const Filters& filters, double fScaleX, double fScaleY)
{
	int w = pixels.width(), h = pixels.height();
	if (w == 0 || h == 0)
		return;
	std::vector<uint8_t> aMask(size_t(w) * h);
	for (const Filter& filter : filters) {
		double fAngle = filter.angle * std::numbers::pi / 180;
		int dx = static_cast<int>(std::lround(std::cos(fAngle) * filter.distance * fScaleX));
		int dy = static_cast<int>(std::lround(std::sin(fAngle) * filter.distance * fScaleY));
		for (int y = 0; y < h; ++y)
			for (int x = 0; x < w; ++x) {
				int sx = x - dx, sy = y - dy;
				bool bInside = sx >= 0 && sy >= 0 && sx < w && sy < h;
				aMask[size_t(y) * w + x] = bInside ? pixels.data()[size_t(sy) * w + sx] >> 24 : 0;
			}
		Blur(aMask, w, h, filter.blurX * fScaleX, filter.blurY * fScaleY);
		uint32_t aStrength[256];
		bool bOutline = filter.strength >= 4; // meant to be crisp, so its faint rim is cut
		for (int i = 0; i < 256; ++i) {
			double f = i * filter.strength / 255;
			// At a strength of 4, mask values up to 20 vanish and those from 60 are full.
			f = std::clamp(bOutline ? 1.6 * f - 0.5 : f, 0.0, 1.0);
			aStrength[i] = static_cast<uint32_t>(255 * f * std::clamp(filter.alpha, 0.0, 1.0));
		}
		for (size_t i = 0; i < aMask.size(); ++i) {
			uint32_t& uiPixel = pixels.data()[i];
			// Only the part that the pixel leaves uncovered: on an alpha of 155 at most 100 is
			// added, so no byte overflows into the next.
			uint32_t uiAlpha = aStrength[aMask[i]] * (255 - (uiPixel >> 24)) / 255;
			auto part = [&](int iShift) { return (filter.colour >> iShift & 255) * uiAlpha / 255 << iShift; };
			if (uiAlpha > 0)
				uiPixel += uiAlpha << 24 | part(16) | part(8) | part(0);
		}
	}
}
