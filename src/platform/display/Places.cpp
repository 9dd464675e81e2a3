/*
 * Hands out places on a sheet. Take chooses a free rectangle and uses its upper left corner, and
 * Cut then removes that area from all free rectangles it touches. Places are not given back.
 */
#include "platform/display/Places.h"

#include <algorithm>

using namespace display;

std::optional<Rectangle> Places::Take(double fWidth, double fHeight)
{
	std::optional<Rectangle> best;
	std::pair<double, double> bestLeft;
	for (const Rectangle& free : m_aFree) {
		double fRight = free.width - fWidth, fBelow = free.height - fHeight;
		std::pair<double, double> left = std::minmax(fRight, fBelow);
		// For a 30 by 20 picture, 100 by 25 leaves (5, 70) and beats 40 by 40 with (10, 20). A
		// negative value means it does not fit.
		if (left.first < 0 || (best && left >= bestLeft))
			continue;
		bestLeft = left;
		best = Rectangle{free.x, free.y, fWidth, fHeight};
	}
	if (best)
		Cut(*best);
	return best;
}

static bool Holds(const Rectangle& outer, const Rectangle& inner)
{
	return inner.x >= outer.x && inner.y >= outer.y && inner.right() <= outer.right() &&
		   inner.bottom() <= outer.bottom();
}

void Places::Cut(const Rectangle& taken)
{
	std::vector<Rectangle> aLeft, aStrips;
	for (const Rectangle& free : m_aFree) {
		if (free.intersection(taken).isEmpty()) {
			aLeft.push_back(free);
			continue;
		}
		// Strips keep their full length and may overlap: 30 by 20 taken from 100 by 100 leaves 70
		// by 100 and 100 by 80.
		for (const Rectangle& strip :
			 {Rectangle{free.x, free.y, taken.x - free.x, free.height},
			  Rectangle{taken.right(), free.y, free.right() - taken.right(), free.height},
			  Rectangle{free.x, free.y, free.width, taken.y - free.y},
			  Rectangle{free.x, taken.bottom(), free.width, free.bottom() - taken.bottom()}})
			if (!strip.isEmpty())
				aStrips.push_back(strip);
	}
	// Only a new strip can lie within another free rectangle.
	for (auto strip = aStrips.begin(); strip != aStrips.end(); ++strip) {
		auto holdsIt = [&](const Rectangle& other) { return Holds(other, *strip); };
		// Comparing only with later strips lets one of two equal strips survive.
		if (std::ranges::none_of(aLeft, holdsIt) && std::none_of(strip + 1, aStrips.end(), holdsIt))
			aLeft.push_back(*strip);
	}
	m_aFree = std::move(aLeft);
}
