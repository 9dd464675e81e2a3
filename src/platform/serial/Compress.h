#pragma once

#include <optional>
#include <string>
#include <string_view>

// zlib, as the game's caches and saved files are packed.
std::string Deflate(std::string_view sBytes);
// Nothing for what is broken or cut, or grows beyond the limit.
std::optional<std::string> Inflate(std::string_view sBytes, size_t iLimit = 64 << 20);
