#pragma once

#include "engine/utility/Vec2F.h"

// Finds today's birthdays and fills the house with balloons.
// Not built yet: no birthday is celebrated.
class BirthdayManager : public Single<BirthdayManager>
{
public:
	void Update(double fSeconds) {}
	bool CheckForTouches(const Vec2F& vPoint) { return false; }
};
