#pragma once

#include <cstdint>
#include <string>

// How a text looks. Without a font name it shows in the default font; the alignment is "left", "center",
// "right" or empty for none.
struct TextFormat
{
	std::string font{};
	double size = 12;
	uint32_t colour = 0;
	bool bold = false, italic = false, underline = false;
	std::string align{};
	double leading = 0; // more room between the lines; below 0 less

	bool operator==(const TextFormat&) const = default;
};
