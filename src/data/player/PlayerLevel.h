#pragma once

// The player's level and the experience gathered towards the next.
class PlayerLevel
{
public:
	// From 0; the player sees one more.
	int32_t GetLevel() const { return m_iLevel; }
	// Whether the player has reached a level, counted as the player sees it.
	bool CheckLevel(int32_t iRequiredLevel) const { return m_iLevel + 1 >= iRequiredLevel; }
	void AddXP(int32_t iXP);
	// One level at most, so that each is celebrated: the level-up box asks again as it closes.
	bool CheckLevelUp();

	int32_t m_iLevel = 0;
	int32_t m_iXP = 0; // within this level

protected:
	void RefreshLevelMeter() const;
};
