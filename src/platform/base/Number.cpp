/*
 * Converts texts and wide numbers to the game's number types without ever failing.
 */
#include "platform/base/Number.h"

#include <charconv>
#include <cmath>

double ToNumber(std::string_view sText)
{
	while (!sText.empty() && std::isspace(static_cast<unsigned char>(sText.front())))
		sText.remove_prefix(1);
	while (!sText.empty() && std::isspace(static_cast<unsigned char>(sText.back())))
		sText.remove_suffix(1);
	// from_chars accepts a minus sign but no plus.
	if (sText.starts_with('+'))
		sText.remove_prefix(1);
	double fValue = 0;
	auto [pEnd, eError] = std::from_chars(sText.data(), sText.data() + sText.size(), fValue);
	// The whole text must be used up: "12px" gives 0, not 12.
	return eError == std::errc() && pEnd == sText.data() + sText.size() && std::isfinite(fValue) ? fValue : 0;
}

int32_t ToInt32(double fValue)
{
	if (!std::isfinite(fValue))
		return 0;
	// The remainder fits an int64_t, whose low 32 bits are then kept: 3000000000 becomes
	// -1294967296, and -1 stays -1.
	double fWrapped = std::fmod(std::trunc(fValue), 4294967296.0);
	return static_cast<int32_t>(static_cast<uint32_t>(static_cast<int64_t>(fWrapped)));
}

int32_t ClampToInt32(int64_t iValue) { return int32_t(std::clamp<int64_t>(iValue, INT32_MIN, INT32_MAX)); }
