#pragma once

#include "game/play/GameSide.h"

// Notices a new day: the dust settles, the house sitter reports and the daily reward is paid.
class GameDailyCheck : GameSide
{
public:
	using GameSide::GameSide;

	void CheckDailyReward(double fSeconds);
	// The house sitter has said all there was to say.
	void FinishButler();
	void ShowWelcomeDialogue();

protected:
	void CheckDayIn(double fSeconds) { m_dailyRewardTimer = fSeconds; }
	// What was due belongs to the house that has been left.
	void ForgetDay();

	bool m_bShowCrossPromotionalAward = false;

private:
	void CheckDay();
	void BeginDay(int iDaysAway);
	void Welcome();

	double m_dailyRewardTimer = 0;
	bool m_bShowWelcome = false, m_bShowButlerWelcome = false, m_bButlerDone = false;
	bool m_bCapConsecutiveDays = false;
};
