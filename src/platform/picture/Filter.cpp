#include "platform/picture/Filter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "platform/picture/Pixels.h"

double Reach(const Filters& filters)
{
	double fReach = 0;
	for (const Filter& filter : filters)
		fReach += std::max(filter.blurX, filter.blurY) / 2 + std::abs(filter.distance) + 1;
	return fReach;
}

// The mean of iWidth neighbours for every one of n values that lie iStep apart.
static void Blur(const uint8_t* pFrom, uint8_t* pTo, int n, int iStep, int iWidth)
{
	int iBefore = (iWidth - 1) / 2, iAfter = iWidth - 1 - iBefore, iSum = 0;
	for (int i = 0; i < std::min(iAfter, n); ++i)
		iSum += pFrom[i * iStep];
	for (int i = 0; i < n; ++i) {
		if (i + iAfter < n)
			iSum += pFrom[(i + iAfter) * iStep];
		pTo[i * iStep] = static_cast<uint8_t>((iSum + iWidth / 2) / iWidth);
		if (i >= iBefore)
			iSum -= pFrom[(i - iBefore) * iStep];
	}
}

// Two passes of half the width each make corners round.
static void Blur(std::vector<uint8_t>& aMask, int w, int h, double fBlurX, double fBlurY)
{
	std::vector<uint8_t> aNext(aMask.size());
	for (bool bAcross : {true, false}) {
		int iWidth = static_cast<int>(std::lround(bAcross ? fBlurX : fBlurY));
		for (int iPart : {iWidth / 2 + 1, (iWidth + 1) / 2}) {
			if (iPart <= 1)
				continue;
			for (int i = 0; i < (bAcross ? h : w); ++i)
				Blur(&aMask[i * (bAcross ? w : 1)], &aNext[i * (bAcross ? w : 1)], bAcross ? w : h,
					 bAcross ? 1 : w, iPart);
			aMask.swap(aNext);
		}
	}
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
			f = std::clamp(bOutline ? 1.6 * f - 0.5 : f, 0.0, 1.0);
			aStrength[i] = static_cast<uint32_t>(255 * f * std::clamp(filter.alpha, 0.0, 1.0));
		}
		for (size_t i = 0; i < aMask.size(); ++i) {
			uint32_t& uiPixel = pixels.data()[i];
			uint32_t uiAlpha = aStrength[aMask[i]] * (255 - (uiPixel >> 24)) / 255;
			auto part = [&](int iShift) { return (filter.colour >> iShift & 255) * uiAlpha / 255 << iShift; };
			if (uiAlpha > 0)
				uiPixel += uiAlpha << 24 | part(16) | part(8) | part(0);
		}
	}
}
