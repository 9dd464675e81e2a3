#pragma once

#include <optional>
#include <vector>

#include "platform/display/Geometry.h"

namespace display {
// Finds room for pictures of all sizes on one sheet. It remembers the largest free rectangles, which may
// overlap, and puts each picture where it leaves the narrowest strip.
class Places
{
public:
	Places(double fWidth, double fHeight) : m_aFree{{0, 0, fWidth, fHeight}} {}

	std::optional<Rectangle> Take(double fWidth, double fHeight);

private:
	void Cut(const Rectangle& taken);
	std::vector<Rectangle> m_aFree;
};
} // namespace display
