#pragma once

#include <span>

#include "platform/base/ValueFwd.h"

class AchievementDefBase;

// What an achievement asks for, and how the way there is measured.
struct AchievementRule
{
	enum Kind
	{
		Sum,	   // of what each report is worth
		Reading,   // of the house as it is now, so it can fall again
		Condition, // it holds or it doesn't, and there is no progress to show
		Checklist, // a report names one of so many things, by its bit; -1 is none
		PlayTime,  // in milliseconds
	};

	const char *pName, *pTitle, *pDescription; // the record's type is "AchievementDef" and the name
	Kind eKind = Sum;
	uint32_t uiTarget = 1; // 0: as many as there are crops
	uint32_t uiActions = 0;
	std::function<int(const Value& details)> measure = {}; // a report is worth 1 if not said
	// Catches up with a house that has just been loaded, while the achievement is locked.
	std::function<void(AchievementDefBase&)> atLoad = {};
	bool bScanned = false;			// every few seconds, reported or not
	const char* pAfterMr = nullptr; // the title addresses the house's owner
	int iReportsPerSave = 1;

	static std::span<const AchievementRule> All();
};
