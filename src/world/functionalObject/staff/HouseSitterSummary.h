#pragma once

#include "world/functionalObject/staff/SitterSpell.h"

class FunctionalObjectManager;

// The side of the working objects' manager through which the house sitter accounts for the days that the
// player was away, hands over what was collected, and leaves when the paid time is over.
class HouseSitterSummary
{
public:
	// In this order: before the catch-up, after it, when the new day is noticed, when the screen is free.
	void CalcButlerDaysActive(int iDaysAway);
	// Until it is handed over, in the inventory: it leaves the banks with the same save.
	void KeepMissedRent();
	void CalcButler(int iDaysAway);
	// With nothing to tell it is over at once.
	void ShowButler(std::function<void()> onFinished);
	// A day that begins while he speaks has an account of its own, and he doesn't leave before that.
	bool AccountsForToday() const;

	// A day of the absence, counted from 0, is covered when it is below this.
	int GetButlerDaysActive() const { return m_Spell.iDaysCovered; }
	int GetButlerMissedDays() const { return m_iExtraDays; }

protected:
	explicit HouseSitterSummary(FunctionalObjectManager& manager) : m_Manager(manager) {}

private:
	std::string Summary() const;
	void Say(const std::string& sText, void (HouseSitterSummary::*pThen)());
	void PayOut();
	void Leave();

	FunctionalObjectManager& m_Manager;
	SitterSpell m_Spell;
	int32_t m_iDay = 0; // of play, for which he accounts
	std::function<void()> m_OnFinished;
	int32_t m_iButlerMissedXP = 0, m_iButlerMissedCoins = 0, m_iButlerMissedRent = 0, m_iExtraDays = 0;
};
