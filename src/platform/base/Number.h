#pragma once

#include <cstdint>
#include <string_view>

// The number that a text spells, whatever the device's locale; 0 when it spells none.
double ToNumber(std::string_view sText);

// A real as the 32-bit integer that it is stored as: the fraction cut off, the rest modulo 2^32.
int32_t ToInt32(double fValue);

// For sums that must not turn round at the end of the range: a fortune stays a fortune.
int32_t ClampToInt32(int64_t iValue);

// For whole things that hold so many each: neither is below 0.
constexpr int32_t DivideRoundingUp(int32_t iAmount, int32_t iBy)
{
	return iAmount / iBy + (iAmount % iBy != 0);
}
