#pragma once

#include <string>
#include <string_view>
#include <vector>

// From the bytes of a family tree file, whatever wrote them, to texts that are safe to show and to save.
namespace GedcomText {
// Sound UTF-8 without a byte-order mark. What is no UTF-8 is taken for Latin-1, as old programs write it.
std::string Decode(std::string_view sBytes);
// Without their ends, and without the empty ones.
std::vector<std::string_view> SplitLines(std::string_view sText);
std::string_view WithoutTrailingBlanks(std::string_view sText);
// Without control characters, and cut to a length that a door's sign can hold.
std::string AsName(std::string_view sText);
} // namespace GedcomText
