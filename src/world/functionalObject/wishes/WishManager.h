#pragma once

#include "world/functionalObject/wishes/Wish.h"

// The keeper of the well's three wishes. The well is switched off: no room has it, nobody wishes, and what
// the game reports here counts for nothing.
class WishManager : public Single<WishManager>, public WishConstants
{
public:
	static constexpr int kiHourlyWish = HOURLY_WISH, kiDailyWish = DAILY_WISH, kiWeeklyWish = WEEKLY_WISH;

	void Setup() {}
	void Update(double fSeconds) {}
	void UpdateWishProgress(int iTrigger, int iAmount) {}

	Wish* GetWish(int iKind) const
	{
		if (iKind < 0 || iKind >= kiNumWishKinds)
			Trace("ERROR: WISH MANAGER - GETWISH(INT)");
		return nullptr;
	}
};
