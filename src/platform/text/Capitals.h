#pragma once

#include <string>

// In capital letters, of any alphabet.
std::string ToUpperCase(const std::string& sText);
