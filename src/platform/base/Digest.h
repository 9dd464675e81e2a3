#pragma once

#include <string>
#include <string_view>

// As 64 lower-case hexadecimal digits.
std::string Sha256(std::string_view sBytes);
// So many decimal digits that nobody can foretell, however the game's dice were seeded.
std::string SecretDigits(int iCount);
