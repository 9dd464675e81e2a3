#pragma once

#include "platform/base/ValueFwd.h"

// Counts what the player does towards the achievements.
// Not built yet: none is earned; their saved records stay as they are.
class AchievementManager : public Single<AchievementManager>
{
public:
	static constexpr uint32_t ACTION_AVATAR_ITEM_BOUGHT = 16;
	static constexpr uint32_t ACTION_CLEANED_DIRT = 4, ACTION_STAT_CHANGED = 65536, ACTION_LEVEL_UP = 262144,
							  ACTION_LOGGED_IN = 1024, ACTION_PURCHASE_SECOND_HOME = 1441792;
	static constexpr uint32_t ACTION_ROOM_ALTERED = 32, ACTION_DANCED = 256, ACTION_POWER_NAP = 4096,
							  ACTION_REST_BONUS = 8192, ACTION_FURNITURE_INTERACTION = 524288;

	static constexpr uint32_t ACTION_OBJECT_UPGRADE = 131072, ACTION_CROP_GROWN = 512;

	static constexpr uint32_t ACTION_ADDED_PERSON = 1;

	void InitFromServerData(const Value& achievements) {}
	void PostLoadInit() {}
	static constexpr uint32_t ACTION_SHARED = 8, ACTION_QUEST_COMPLETED = 64, ACTION_ODD_JOB_COMPLETED = 128;
	void ReportAction(uint32_t uiAction, int iCount = 0) {}
	void ReportAction(uint32_t uiAction, const Value& details) {}
	void Update(double fSeconds) {}
};
