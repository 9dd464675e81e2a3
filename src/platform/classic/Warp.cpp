/*
 * Draws a picture over triangles in perspective. Warp visits the pixels around each triangle,
 * works out how much each corner counts at a pixel's centre, and turns these shares into a place
 * on the picture, where Sample reads the colour. A second pass adds a border of two pixels, but
 * only where the target is still 0, so what a caller leaves in the target beforehand holds the
 * border back.
 */
#include "platform/classic/Warp.h"

#include <algorithm>
#include <cmath>

using namespace classic;

static uint32_t Texel(const Pixels& picture, double x, double y, bool bRepeat)
{
	int w = picture.width(), h = picture.height();
	auto place = [&](double f, int n) {
		int i = static_cast<int>(std::floor(f));
		// The remainder of a negative number is negative in C++, hence the second n: place -1 of 4
		// becomes 3.
		return bRepeat ? (i % n + n) % n : std::clamp(i, 0, n - 1);
	};
	return picture.data()[size_t(place(y, h)) * w + place(x, w)];
}

static uint32_t Blend(uint32_t a, uint32_t b, double f)
{
	auto part = [&](int iShift) {
		double fFrom = a >> iShift & 255, fTo = b >> iShift & 255;
		return static_cast<uint32_t>(fFrom + (fTo - fFrom) * f + 0.5) << iShift;
	};
	return part(24) | part(16) | part(8) | part(0);
}

static uint32_t Sample(const Pixels& picture, double x, double y, bool bRepeat, bool bSmooth)
{
	if (!bSmooth)
		return Texel(picture, x, y, bRepeat);
	// Texel centres lie at halves: 2.5 gives texel 2 alone, 3.0 an even mix of texels 2 and 3.
	x -= 0.5, y -= 0.5;
	double fx = x - std::floor(x), fy = y - std::floor(y);
	return Blend(Blend(Texel(picture, x, y, bRepeat), Texel(picture, x + 1, y, bRepeat), fx),
				 Blend(Texel(picture, x, y + 1, bRepeat), Texel(picture, x + 1, y + 1, bRepeat), fx), fy);
}

// First what lies inside each triangle, then a border around it where no other triangle has drawn.
void classic::Warp(Pixels& target, const std::vector<WarpCorner>& aCorners, const Pixels& picture,
				   bool bRepeat, bool bSmooth)
{
	for (double fBorder : {0.0, 2.0})
		for (size_t i = 0; i + 2 < aCorners.size(); i += 3) {
			const WarpCorner &a = aCorners[i], &b = aCorners[i + 1], &c = aCorners[i + 2];
			// Twice the area, with a sign for the winding. The shares below divide by it, so the
			// sign cancels out and either winding works.
			double fArea = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
			if (std::abs(fArea) < 1e-6)
				continue;
			auto length = [](const WarpCorner& p, const WarpCorner& q) {
				return std::hypot(p.x - q.x, p.y - q.y);
			};
			// How much of a corner's share one pixel beyond the opposite edge is.
			double fA = fBorder * length(b, c) / std::abs(fArea),
				   fB = fBorder * length(a, c) / std::abs(fArea),
				   fC = fBorder * length(a, b) / std::abs(fArea);
			auto from = [&](double f, int n) {
				return std::clamp(static_cast<int>(std::floor(f - fBorder)), 0, n);
			};
			auto to = [&](double f, int n) {
				return std::clamp(static_cast<int>(std::ceil(f + fBorder)), 0, n);
			};
			int x0 = from(std::min({a.x, b.x, c.x}), target.width()),
				x1 = to(std::max({a.x, b.x, c.x}), target.width());
			int y0 = from(std::min({a.y, b.y, c.y}), target.height());
			int y1 = to(std::max({a.y, b.y, c.y}), target.height());
			for (int y = y0; y < y1; ++y)
				for (int x = x0; x < x1; ++x) {
					double px = x + 0.5 - a.x, py = y + 0.5 - a.y;
					double fb = (px * (c.y - a.y) - (c.x - a.x) * py) / fArea;
					double fc = ((b.x - a.x) * py - px * (b.y - a.y)) / fArea, fa = 1 - fb - fc;
					uint32_t& uiPixel = target.data()[size_t(y) * target.width() + x];
					// Inside, all shares are 0 or more. With an edge of length 10 and an fArea of
					// 100, the opposite corner is 10 pixels away, and a border of 2 lets its share
					// fall to -0.2.
					if (fa < -fA || fb < -fB || fc < -fC || (fBorder > 0 && uiPixel != 0))
						continue;
					// Beyond the edges the nearness can reach 0 or less, where the division below
					// has no meaning.
					double t = fa * a.t + fb * b.t + fc * c.t;
					if (t <= 0)
						continue;
					// Weighting by nearness gives the perspective. Halfway between u 0 with t 1
					// and u 1 with t 3, u is 0.75 and not 0.5.
					double u = (fa * a.u * a.t + fb * b.u * b.t + fc * c.u * c.t) / t;
					double v = (fa * a.v * a.t + fb * b.v * b.t + fc * c.v * c.t) / t;
					uiPixel = Sample(picture, u * picture.width(), v * picture.height(), bRepeat, bSmooth);
				}
		}
}
