#pragma once

// What the service hears of the player at once, without waiting for a save.
class PlayerReports
{
public:
	// For those who look after the game.
	static void FortuneSpent(int32_t iCoinsBefore, int32_t iCoins);
	static void CoinsUsed(int32_t iCoins, const std::string& sReason);
	static void ClockFoundWrong();
	static void GiftTimeRefused(double fTime);

	// False when it can't go out now: a neighbour's house lets no such request through.
	static bool SendJewelChange(int32_t iBalance, int32_t iDelta, const std::string& sReason);
	// The visit energy left for the neighbour whose house is shown.
	static void SaveVisitEnergy(int32_t iLeft, double fLastUse);
};
