#include "platform/display/Places.h"

#include <limits>

using namespace display;

std::optional<Rectangle> Places::Take(double fWidth, double fHeight)
{
	std::optional<Rectangle> best;
	double fBest = std::numeric_limits<double>::max();
	for (const Rectangle& free : m_aFree) {
		double fRight = free.width - fWidth, fBelow = free.height - fHeight;
		if (fRight < 0 || fBelow < 0 || std::min(fRight, fBelow) >= fBest)
			continue;
		fBest = std::min(fRight, fBelow);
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
	std::vector<Rectangle> aLeft;
	for (const Rectangle& free : m_aFree) {
		if (free.intersection(taken).isEmpty()) {
			aLeft.push_back(free);
			continue;
		}
		for (const Rectangle& strip :
			 {Rectangle{free.x, free.y, taken.x - free.x, free.height},
			  Rectangle{taken.right(), free.y, free.right() - taken.right(), free.height},
			  Rectangle{free.x, free.y, free.width, taken.y - free.y},
			  Rectangle{free.x, taken.bottom(), free.width, free.bottom() - taken.bottom()}})
			if (!strip.isEmpty())
				aLeft.push_back(strip);
	}
	m_aFree.clear();
	for (size_t i = 0; i < aLeft.size(); ++i) {
		bool bNeeded = true;
		for (size_t j = 0; j < aLeft.size() && bNeeded; ++j)
			bNeeded = i == j || !Holds(aLeft[j], aLeft[i]) || (i < j && Holds(aLeft[i], aLeft[j]));
		if (bNeeded)
			m_aFree.push_back(aLeft[i]);
	}
}
