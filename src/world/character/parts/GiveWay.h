#pragma once

#include "platform/display/Node.h"

// What floats above those who stand together: the nearest keep their places on the screen, and what would lie
// across one of them fades until there is room again.
class GiveWay
{
public:
	// From the nearest to the farthest.
	void Place(display::Node& node, const display::Rectangle& onScreen)
	{
		constexpr double kfStep = 0.2; // a frame
		const bool bFree = std::ranges::none_of(
			m_aTaken, [&](const display::Rectangle& taken) { return Overlap(taken, onScreen); });
		if (bFree)
			m_aTaken.push_back(onScreen);
		const double fAlpha = std::clamp(node.alpha() + (bFree ? kfStep : -kfStep), 0.0, 1.0);
		if (fAlpha != node.alpha())
			node.setAlpha(fAlpha);
	}
	void Clear() { m_aTaken.clear(); }

private:
	static bool Overlap(const display::Rectangle& a, const display::Rectangle& b)
	{
		return a.x < b.right() && b.x < a.right() && a.y < b.bottom() && b.y < a.bottom();
	}

	std::vector<display::Rectangle> m_aTaken; // kept, so that a frame allocates nothing
};
