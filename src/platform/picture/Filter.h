#pragma once

#include <cstdint>
#include <vector>

class Pixels;

// A glow around a text or a drawing, or its shadow. A strong glow with a small blur is an outline.
struct Filter
{
	uint32_t colour = 0;
	double alpha = 1, blurX = 6, blurY = 6, strength = 2;
	double distance = 0, angle = 0; // where the shadow falls, in degrees: 90 is straight down

	static Filter Glow(uint32_t uiColour, double fAlpha = 1, double fBlurX = 6, double fBlurY = 6,
					   double fStrength = 2)
	{
		return {uiColour, fAlpha, fBlurX, fBlurY, fStrength, 0, 0};
	}
	static Filter DropShadow(double fDistance = 4, double fAngle = 45, uint32_t uiColour = 0,
							 double fAlpha = 1, double fBlurX = 4, double fBlurY = 4, double fStrength = 1)
	{
		return {uiColour, fAlpha, fBlurX, fBlurY, fStrength, fDistance, fAngle};
	}
	bool operator==(const Filter&) const = default;
};

using Filters = std::vector<Filter>;

// How far they reach beyond what they are applied to.
double Reach(const Filters& filters);
// One after the other, each behind what is there; the scales say how many pixels a point has.
void ApplyFilters(Pixels& pixels, const Filters& filters, double fScaleX, double fScaleY);
