#pragma once

#include "goals/achievements/AchievementRule.h"

// One achievement: its rule, and how far the player has come with it.
class AchievementDefBase
{
public:
	// Saved. One that is met is ready until its popup has been shown.
	static constexpr uint32_t STATE_LOCKED = 0, STATE_READY_TO_UNLOCK = 1, STATE_UNLOCKED = 2;

	explicit AchievementDefBase(const AchievementRule& rule);

	std::string GetType() const { return std::string("AchievementDef") + m_Rule.pName; }
	std::string GetTitle() const;
	std::string GetDescription() const { return m_Rule.pDescription; }
	// Of the "hud" sheet.
	std::string GetIconName() const { return "achievementDefault" + std::to_string(m_iIconNumber); }
	uint32_t GetTarget() const;
	uint32_t GetState() const { return state; }
	void SetState(uint32_t uiState) { state = uiState; }
	bool IsUnlocked() const { return state == STATE_UNLOCKED; }
	// From 0 to 1.
	double progressPercentage() const;

	// True when its record should be saved now.
	bool ReportAction(uint32_t uiAction, const Value& details);
	// The scan.
	void Refresh();
	void PostLoadInit();
	// Applies the rule to a report, or to the house.
	void Measure(const Value& details);
	// It is ready if that meets the target.
	void SetProgress(uint32_t uiProgress);

	// Taking it counts as having saved it.
	Value GetAsServerDataObject();
	void InitFromServerDataObject(const Value& record);

	uint32_t progress = 0;
	bool dirty = false;

private:
	uint32_t Achieved() const;
	bool IsSaveDue() const;

	const AchievementRule& m_Rule;
	uint32_t state = STATE_LOCKED;
	int m_iIconNumber;
	int m_iUnsavedChanges = 0;
	double m_fSavedAt, m_fCountedTo; // on the running clock
};
