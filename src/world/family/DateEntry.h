#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/base/Date.h"

// Three inputs for a day, a month and a year, with their label.
// Not built yet: it shows nothing and stays blank.
class DateEntry : public Sprite
{
public:
	DateEntry(const std::string& sLabel, int iOffsetX, int iOffsetY) {}

	std::optional<Date> GetDate() const { return {}; }
	void SetDate(const std::optional<Date>& date) {}
	bool IsDateBlank() const { return true; }
	void Invalidate() {}
	void Tick(double fSeconds) {}
};
