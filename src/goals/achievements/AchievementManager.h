#pragma once

#include "platform/base/ValueFwd.h"

class AchievementDefBase;

// Counts what the player does towards the achievements (AchievementRules.cpp lists them), congratulates on
// those that are met, and has their records saved.
class AchievementManager : public Single<AchievementManager>
{
public:
	// What can be reported, and the members of its details.
	static constexpr uint32_t ACTION_NONE = 0, ACTION_ADDED_PERSON = 1, ACTION_REMOVED_PERSON = 2;
	static constexpr uint32_t ACTION_CLEANED_DIRT = 4;		  // cleanedRubbish
	static constexpr uint32_t ACTION_SHARED = 8;			  // shareType
	static constexpr uint32_t ACTION_AVATAR_ITEM_BOUGHT = 16; // category
	static constexpr uint32_t ACTION_ROOM_ALTERED = 32;		  // description
	static constexpr uint32_t ACTION_QUEST_COMPLETED = 64, ACTION_ODD_JOB_COMPLETED = 128;
	static constexpr uint32_t ACTION_DANCED = 256;	   // danceObject: "Radio", "Party" or "Fireplace"
	static constexpr uint32_t ACTION_CROP_GROWN = 512; // cropID
	static constexpr uint32_t ACTION_LOGGED_IN = 1024; // consecutiveDays
	static constexpr uint32_t ACTION_ADDED_NEIGHBOUR = 2048, ACTION_POWER_NAP = 4096,
							  ACTION_REST_BONUS = 8192, ACTION_PHOTO_TAKEN = 16384,
							  ACTION_CAUGHT_MOUSE = 32768;
	static constexpr uint32_t ACTION_STAT_CHANGED = 65536; // statType, amountChanged, source
	static constexpr uint32_t ACTION_OBJECT_UPGRADE = 131072, ACTION_LEVEL_UP = 262144;
	static constexpr uint32_t ACTION_FURNITURE_INTERACTION = 524288; // description, premiumCost
	// It holds the bits of an upgrade and of a new level. No harm: all who hear it count anew.
	static constexpr uint32_t ACTION_PURCHASE_SECOND_HOME = 1441792;

	AchievementManager();
	~AchievementManager() override;

	void InitFromServerData(const Value& records);
	void PostLoadInit();
	void ReportAction(uint32_t uiAction);
	void ReportAction(uint32_t uiAction, const Value& details);
	// The player has posted something of that kind: "avatar", "camera", "levelUp" …
	void ReportShared(const std::string& sType);
	void Update(double fSeconds);

	// In the order of the scrapbook.
	int GetAchievementCount() const;
	AchievementDefBase* GetAchievementDef(int iPosition) const;
	// As many as the house was loaded with.
	int achievementsUnlockedCount() const { return completeAchievementsCount; }

private:
	void Scan();
	void UnlockAchievement(int iPosition);
	void SaveToServer();

	std::vector<std::unique_ptr<AchievementDefBase>> achievementDefs;
	double unlockCheckTimer = 0;
	int completeAchievementsCount = 0;
};
