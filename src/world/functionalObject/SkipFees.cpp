/*
 * Turns the seconds left on a job into a price in jewels, cutting them to whole hours or whole
 * minutes first.
 */
#include "world/functionalObject/SkipFees.h"

#include "data/config/GameConfig.h"
#include "engine/utility/ConversionConstants.h"
#include "platform/base/Number.h"

static int HourlyFee(double fSecondsLeft, int iFactor)
{
	// 9000 seconds at factor 3 are 2 whole hours, so 2 * 2 * 3 = 12.
	return std::max(ClampToInt32(int64_t(fSecondsLeft / 3600) * 2 * iFactor), 2);
}

int SkipFees::ByTheHour(double fSecondsLeft) { return HourlyFee(fSecondsLeft, 1); }

int SkipFees::ByTheDay(double fSecondsLeft)
{
	const int iMinutes = int(fSecondsLeft / 60);
	return std::max(int(iMinutes * ConversionConstants::TIME_TO_JEWEL_RATIO), 1) *
		   GameConfig::JEWEL_MULTIPLIER;
}

// A price that the service doesn't name reads as 0, which must not make skipping free.
int SkipFees::AsTheServiceSays(double fSecondsLeft)
{
	// The cap is applied last, so it also beats the minimum of 2.
	const int iFee = HourlyFee(fSecondsLeft, std::max(GameConfig::GetJewelPrice("prod_multiplier"), 1));
	const int iCap = GameConfig::GetJewelPrice("prod_cap");
	return iCap > 0 ? std::min(iFee, iCap) : iFee;
}
