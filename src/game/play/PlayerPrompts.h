#pragma once

// Knows when to ask the player something: to accept the terms, to rate the game, to name the house.
class PlayerPrompts : public Single<PlayerPrompts>
{
public:
	static bool ShouldShowTerms();

	// Counts an entry into play.
	void Init();
	// Called at rewarding moments; true when this one is the moment to ask for a rating.
	bool ShowRateApp();
	bool ShouldShowRateApp(bool bClear = false);
	void PostPoneRateApp();
	// For good. bTrack: the player declined, as opposed to having rated.
	void DisabledRateApp(bool bTrack);

	// The house has no name of its own yet.
	void ShowRenameHouse() { m_bShowRenameHouse = true; }
	bool ShouldShowRenameHouse(bool bClear = false);

private:
	int32_t m_iTimesPlayed = 0, m_iDaysPlayed = 0, m_iNextRateDay = 0;
	bool m_bRateDisabled = false, m_bShowRateApp = false, m_bShowRenameHouse = false;
};
