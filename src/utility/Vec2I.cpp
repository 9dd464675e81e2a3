/*
 * Wraps a double into 32 bits: 4294967301 gives 5, NaN and infinity 0.
 */
#include "utility/Vec2I.h"

#include <cmath>

int32_t ToInt32(double fValue)
{
	if (!std::isfinite(fValue))
		return 0;
	double fWrapped = std::fmod(std::trunc(fValue), 4294967296.0);
	return static_cast<int32_t>(static_cast<uint32_t>(static_cast<int64_t>(fWrapped)));
}
